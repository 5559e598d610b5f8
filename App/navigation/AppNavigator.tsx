import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {STACK_OPTIONS, screenLayout} from './createStack';
import {flows} from './flows';
import {choosePresentation} from './presentation';
import {RootScreens} from './registry';
import {TabsNavigator} from './TabsNavigator';

const Stack = createNativeStackNavigator();

/** The outermost stack: the tabs, and what covers them. */
export const AppNavigator = () => (
  <Stack.Navigator
    initialRouteName="Main"
    screenLayout={screenLayout}
    screenOptions={place => ({
      ...STACK_OPTIONS,
      headerShown: false,
      presentation: choosePresentation(place),
    })}
  >
    <Stack.Screen name="Main" component={TabsNavigator} />
    {Object.entries({...flows, ...RootScreens}).map(([name, route]) => (
      <Stack.Screen key={name} name={name} {...route} />
    ))}
  </Stack.Navigator>
);
