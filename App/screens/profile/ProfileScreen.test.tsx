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

const show = (getUserProfileData: ReturnType<typeof mockSuccess>, known?: ProfileBlock[]) => {
  const {store, types} = startTestStore({getUserProfileData} as never, ...profilePageBindings);
  store.dispatch(userActions.userSuccess({id: 7, name: 'Анна'}));
  if (known) {
    store.dispatch(userActions.profileDataSuccess(known));
  }
  const setParams = jest.fn();
  const navigation = {setParams} as unknown as ScreenProps<'Profile'>['navigation'];
  const route = {key: 'Profile', name: 'Profile'} as ScreenProps<'Profile'>['route'];
  renderInApp(<ProfileScreen navigation={navigation} route={route} />, {store});
  const settle = () => act(() => new Promise(resolve => setTimeout(resolve, 50)));
  return {store, types, settle, getRefresh: () => setParams.mock.lastCall?.[0].refreshProfile};
};

test('the profile of last time stands until the new one comes', async () => {
  const getUserProfileData = mockSuccess(getPage('Заказы'));
  const {settle} = show(getUserProfileData, getPage('Прежние заказы'));
  screen.getByText('Прежние заказы');
  await settle();
  screen.getByText('Заказы');
  expect(getUserProfileData).toHaveBeenCalledTimes(1);
});

test('whoever signs in doesn’t see the page that asked him to', async () => {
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

test('a failure leaves it there, and a second press on the tab asks once more', async () => {
  const getUserProfileData = mockClientError();
  const {settle, getRefresh} = show(getUserProfileData as never, getPage('Заказы'));
  await settle();
  screen.getByText('Заказы');
  await act(async () => getRefresh()());
  await settle();
  screen.getByText('Заказы');
  expect(getUserProfileData).toHaveBeenCalledTimes(2);
});

test('without any it offers to try again; an empty answer isn’t asked for over and over', async () => {
  const getUserProfileData = mockClientError();
  const {settle} = show(getUserProfileData as never);
  await settle();
  getUserProfileData.mockImplementation(mockSuccess([]) as never);
  await press('Обновить');
  await settle();
  screen.getByText('Обновить');
  expect(getUserProfileData).toHaveBeenCalledTimes(2);
});

test('who has neither a name nor an address has a profile all the same', async () => {
  const person = {component: 'Person', props: {id: 'PersonalData', title: null, subtitle: null}};
  const {settle} = show(mockSuccess([person as never, ...getPage('Заказы').slice(1)]));
  await settle();
  screen.getByText('Заказы');
});

test('another name of the user brings the profile anew', async () => {
  const getUserProfileData = mockSuccess(getPage('Заказы'));
  const {store, settle} = show(getUserProfileData);
  await settle();
  await act(async () => void store.dispatch(userActions.updateUserData({name: 'Анна Ильина'})));
  await settle();
  expect(getUserProfileData).toHaveBeenCalledTimes(2);
});

test('whoever comes back to the app sees whether his order was paid meanwhile', async () => {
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

test('the profile of a company without credit waits for no bank', async () => {
  jest.useFakeTimers();
  const {store} = show(mockSuccess(getPage('Заказы')));
  act(() => void store.dispatch(userActions.userSuccess(company)));
  await act(() => jest.advanceTimersByTimeAsync(50));
  screen.getByText('Заказы');
});

test.each([
  {what: 'waits a moment for the way into its bank', after: 1400, isDrawn: false, asks: 1},
  {what: 'waits no longer, nor asks again', after: 1600, isDrawn: true, asks: 1},
  {what: 'asks for none where it is signed in', type: 'sber', after: 50, isDrawn: true, asks: 0},
])('the profile of a company $what', async ({type, after, isDrawn, asks}) => {
  jest.useFakeTimers();
  const credit = {component: 'BalanceBlock', items: [{component: 'SberCredit'}]} as ProfileBlock;
  const {store, types} = show(mockSuccess([...getPage('Заказы'), credit]));
  act(() => {
    store.dispatch(userActions.socialUserSuccess({type}));
    store.dispatch(userActions.userSuccess(company));
  });
  await act(() => jest.advanceTimersByTimeAsync(after));
  expect(!!screen.queryByText('Заказы')).toBe(isDrawn);
  const networks = [{id: 10, const: 'sberid', url: '/oauth/'}];
  act(() => void store.dispatch(stuffActions.getSocialNetworksSuccess(networks)));
  screen.getByText(type ? 'О покупках в рассрочку' : 'Войти по СберБизнес ID');
  expect(types().filter(name => name === 'GET_SOCIAL_NETWORKS_REQUEST')).toHaveLength(asks);
});

test('whom he buys for stands above what is his: if that comes late, it waits until he pulls the page', async () => {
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
