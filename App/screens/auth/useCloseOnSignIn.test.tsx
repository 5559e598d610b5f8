import {press, renderInApp} from 'App/components/renderInApp';
import {Button} from 'App/components/ui/buttons/Button';
import type {ScreenNavigation} from 'App/navigation/screen';
import {userActions} from 'App/store/user';
import type {NavigationProp, ParamListBase} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {screen} from '@testing-library/react-native';
import {useCloseOnSignIn} from './useCloseOnSignIn';

const Root = createNativeStackNavigator();
const Flow = createNativeStackNavigator();
type Props = {navigation: NavigationProp<ParamListBase>};

const Main = ({navigation}: Props) => (
  <Button title="Войти" onPress={() => navigation.navigate('Sign')} />
);
const Login = ({navigation}: Props) => {
  useCloseOnSignIn(navigation as unknown as ScreenNavigation, {});
  return <Button title="Заказ по ссылке" onPress={() => navigation.navigate('Order')} />;
};
const Sign = () => (
  <Flow.Navigator>
    <Flow.Screen name="Login" component={Login} />
  </Flow.Navigator>
);
const Order = ({navigation}: Props) => <Button title="Назад" onPress={navigation.goBack} />;

test('after the sign-in, the login page closes, but a page that a link has opened over it stays open', async () => {
  const {dispatch} = renderInApp(
    <Root.Navigator>
      <Root.Screen name="Main" component={Main} />
      <Root.Screen name="Sign" component={Sign} />
      <Root.Screen name="Order" component={Order} />
    </Root.Navigator>,
  );
  await press('Войти', 'Заказ по ссылке');
  dispatch(userActions.userSuccess({id: 1}));
  await press('Назад');
  expect(screen.queryByText('Заказ по ссылке', {includeHiddenElements: true})).toBeNull();
  screen.getByText('Войти');
});
