import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {blockBindings} from 'App/workers/blocks';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {userBindings} from 'App/workers/user/userBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import LoginScreen from './LoginScreen';

test('if the server sends an empty login form, the user can load it again', async () => {
  const getLoginData = mockSuccess({items: []});
  const {store} = startTestStore({getLoginData}, ...userBindings, ...blockBindings);
  const props = {navigation: {getParent: jest.fn()}, route: {params: {}}} as unknown;
  renderInApp(<LoginScreen {...(props as ScreenProps<'Login'>)} />, {store});
  await act(flushPromises);
  fireEvent.press(screen.getByText('Обновить'));
  await act(flushPromises);
  expect(getLoginData).toHaveBeenCalledTimes(2);
});
