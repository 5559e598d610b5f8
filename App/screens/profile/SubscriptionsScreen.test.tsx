import {renderInApp} from 'App/components/renderInApp';
import {userActions} from 'App/store/user';
import {notificationBindings} from 'App/workers/notificationBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import SubscriptionsScreen from './SubscriptionsScreen';

const news = {
  category: 'Новости',
  mindbox_id: 'news',
  is_active: true,
  transport: {id: 'push', name: 'Push'},
};

test('the subscriptions load after a retry, and push subscriptions can be changed only while push notifications are allowed', async () => {
  let getMindboxCategories: jest.Mock = mockClientError();
  const changeMindboxSubscription = mockSuccess({...news, is_active: false});
  const {store} = startTestStore(
    {getMindboxCategories: () => getMindboxCategories(), changeMindboxSubscription},
    ...notificationBindings,
  );
  store.dispatch(userActions.userSuccess({id: 7}));
  renderInApp(<SubscriptionsScreen />, {store});
  await act(flushPromises);
  getMindboxCategories = mockSuccess({categories: [news]});
  fireEvent.press(await screen.findByText('Обновить'));

  const getSwitch = () => screen.getByRole('switch', {name: 'Новости. Push'});
  await screen.findByText('Новости');
  expect(getSwitch().props.disabled).toBe(true);
  expect(getSwitch()).not.toBeChecked();
  screen.getByText('Перейти');

  act(() => void store.dispatch(userActions.pushPermissionSuccess(true)));
  expect(getSwitch()).toBeChecked();
  expect(screen.queryByText('Перейти')).toBeNull();
  fireEvent(getSwitch(), 'valueChange', false);
  await act(flushPromises);
  expect(getSwitch()).not.toBeChecked();
  expect(changeMindboxSubscription).toHaveBeenCalledWith({
    mindbox_id: 'news',
    is_active: false,
    transport: 'push',
  });
});
