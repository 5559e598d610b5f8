import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {STACK_OPTIONS, screenLayout} from './createStack';
import {flows} from './flows';
import {choosePresentation} from './presentation';
import {RootScreens} from './registry';
import {TabsNavigator} from './TabsNavigator';

const Stack = createNativeStackNavigator();

/** Outermost stack: the tabs, and the flows and screens that cover them. */
export const AppNavigator = () => (
  <Stack.Navigator
    initialRouteName="Main"
    screenLayout={screenLayout}
    screenOptions={props => ({
      ...STACK_OPTIONS,
      headerShown: false,
      presentation: choosePresentation(props),
    })}
  >
    <Stack.Screen name="Main" component={TabsNavigator} />
    {Object.entries({...flows, ...RootScreens}).map(([name, route]) => (
      <Stack.Screen key={name} name={name} {...route} />
    ))}
  </Stack.Navigator>
);
