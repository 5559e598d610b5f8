import type {ProfileBlock} from 'App/api/records/user';
import {press, renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import type {ScreenProps} from 'App/navigation/screen';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {profilePageBindings} from 'App/workers/user/profilePage';
import {act, screen} from '@testing-library/react-native';
import {AppState, RefreshControl} from 'react-native';
import ProfileScreen from './ProfileScreen';

afterEach(() => jest.useRealTimers());

const getPage = (label: string): ProfileBlock[] => [
  {component: 'Person', props: {id: 'PersonalData', title: 'Анна'}},
  {component: 'Unheard', props: {}},
  {component: 'RowBlock', items: [{label}]},
];

const show = (
  getUserProfileData: ReturnType<typeof mockSuccess>,
  cachedBlocks?: ProfileBlock[],
) => {
  const {store, types} = startTestStore({getUserProfileData} as never, ...profilePageBindings);
  store.dispatch(userActions.userSuccess({id: 7, name: 'Анна'}));
  if (cachedBlocks) {
    store.dispatch(userActions.profileDataSuccess(cachedBlocks));
  }
  const setParams = jest.fn();
  const navigation = {setParams} as unknown as ScreenProps<'Profile'>['navigation'];
  const route = {key: 'Profile', name: 'Profile'} as ScreenProps<'Profile'>['route'];
  renderInApp(<ProfileScreen navigation={navigation} route={route} />, {store});
  const settle = () => act(() => new Promise(resolve => setTimeout(resolve, 50)));
  return {store, types, settle, getRefresh: () => setParams.mock.lastCall?.[0].refreshProfile};
};

test('the cached profile stays visible until the new one loads', async () => {
  const getUserProfileData = mockSuccess(getPage('Заказы'));
  const {settle} = show(getUserProfileData, getPage('Прежние заказы'));
  screen.getByText('Прежние заказы');
  await settle();
  screen.getByText('Заказы');
  expect(getUserProfileData).toHaveBeenCalledTimes(1);
});

test('when a guest signs in, the profile page for guests disappears immediately', async () => {
  const {store, settle} = show(mockSuccess(getPage('Заказы')));
  act(() => {
    store.dispatch(userActions.logoutSuccess());
    store.dispatch(userActions.profileDataSuccess(getPage('Войдите')));
  });
  screen.getByText('Войдите');
  act(() => void store.dispatch(userActions.userSuccess({id: 7, name: 'Анна'})));
  expect(screen.queryByText('Войдите')).toBeNull();
  await settle();
  screen.getByText('Заказы');
});

test('if the profile fails to reload, the old one stays, and pressing the tab again retries', async () => {
  const getUserProfileData = mockClientError();
  const {settle, getRefresh} = show(getUserProfileData as never, getPage('Заказы'));
  await settle();
  screen.getByText('Заказы');
  await act(async () => getRefresh()());
  await settle();
  screen.getByText('Заказы');
  expect(getUserProfileData).toHaveBeenCalledTimes(2);
});

test('without a cached profile, a failed or empty response shows a retry button, and the app doesn’t retry automatically', async () => {
  const getUserProfileData = mockClientError();
  const {settle} = show(getUserProfileData as never);
  await settle();
  getUserProfileData.mockImplementation(mockSuccess([]) as never);
  await press('Обновить');
  await settle();
  screen.getByText('Обновить');
  expect(getUserProfileData).toHaveBeenCalledTimes(2);
});

test('the profile appears even if the user’s header has no title or subtitle', async () => {
  const person = {component: 'Person', props: {id: 'PersonalData', title: null, subtitle: null}};
  const {settle} = show(mockSuccess([person as never, ...getPage('Заказы').slice(1)]));
  await settle();
  screen.getByText('Заказы');
});

test('the profile reloads after the user’s name has changed', async () => {
  const getUserProfileData = mockSuccess(getPage('Заказы'));
  const {store, settle} = show(getUserProfileData);
  await settle();
  await act(async () => void store.dispatch(userActions.updateUserData({name: 'Анна Ильина'})));
  await settle();
  expect(getUserProfileData).toHaveBeenCalledTimes(2);
});

test('when the user returns to the app, the profile reloads only if an order was unpaid', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const unpaid = {component: 'ActualOrderList', items: [{order_id: 5, need_pay: true}]};
  const getUserProfileData = mockSuccess([...getPage('Заказы'), unpaid as ProfileBlock]);
  const {settle} = show(getUserProfileData);
  await settle();
  getUserProfileData.mockImplementation(mockSuccess(getPage('Заказы')));
  const comeBack = () =>
    act(async () => {
      for (const [, onChange] of listen.mock.calls) {
        onChange('active');
      }
    });
  await comeBack();
  await settle();
  await comeBack();
  expect(getUserProfileData).toHaveBeenCalledTimes(2);
});

const company = {id: 7, name: 'Анна', person_type: Constants.personTypes.legalEntity.id};

test('if the profile of a company has no credit block, it appears without waiting for the bank’s sign-in link', async () => {
  jest.useFakeTimers();
  const {store} = show(mockSuccess(getPage('Заказы')));
  act(() => void store.dispatch(userActions.userSuccess(company)));
  await act(() => jest.advanceTimersByTimeAsync(50));
  screen.getByText('Заказы');
});

test.each([
  {
    name: 'waits a moment for the bank’s sign-in link',
    after: 1400,
    isVisible: false,
    requestCount: 1,
  },
  {
    name: 'appears without the bank’s sign-in link after 1.5 seconds',
    after: 1600,
    isVisible: true,
    requestCount: 1,
  },
  {
    name: 'appears without waiting if the user has signed in through the bank',
    type: 'sber',
    after: 50,
    isVisible: true,
    requestCount: 0,
  },
])('a profile with a credit block $name', async ({type, after, isVisible, requestCount}) => {
  jest.useFakeTimers();
  const credit = {component: 'BalanceBlock', items: [{component: 'SberCredit'}]} as ProfileBlock;
  const {store, types} = show(mockSuccess([...getPage('Заказы'), credit]));
  act(() => {
    store.dispatch(userActions.socialUserSuccess({type}));
    store.dispatch(userActions.userSuccess(company));
  });
  await act(() => jest.advanceTimersByTimeAsync(after));
  expect(!!screen.queryByText('Заказы')).toBe(isVisible);
  const networks = [{id: 10, const: 'sberid', url: '/oauth/'}];
  act(() => void store.dispatch(stuffActions.getSocialNetworksSuccess(networks)));
  screen.getByText(type ? 'О покупках в рассрочку' : 'Войти по СберБизнес ID');
  expect(types().filter(name => name === 'GET_SOCIAL_NETWORKS_REQUEST')).toHaveLength(requestCount);
});

test('a counterparty that loads late appears in the profile only after a pull-to-refresh', async () => {
  jest.useFakeTimers();
  const {store} = show(mockSuccess([...getPage('Заказы'), {component: 'CounterpartyBlock'}]));
  await act(() => jest.advanceTimersByTimeAsync(1600));
  screen.getByText('Заказы');
  const active = {id: 7, name: 'Анна'};
  const find = () => screen.queryByLabelText('Контрагент: Анна');
  act(() => void store.dispatch(userActions.getActiveCounterpartySuccess(active, {items: []})));
  expect(find()).toBeNull();
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(find()).not.toBeNull();
});
