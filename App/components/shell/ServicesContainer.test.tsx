import type {OnboardingEntry} from 'App/api/records/app';
import {renderInApp} from 'App/components/renderInApp';
import {FText} from 'App/components/ui/text/FText';
import {useNavBarBackground} from 'App/helpers/hooks/navBar';
import {setInstance} from 'App/navigation/navigationHandle';
import {categoryActions} from 'App/store/category';
import {onboardingActions} from 'App/store/onboarding';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {startBindings} from 'App/workers/start/startBindings';
import {startTestStore} from 'App/workers/testStore';
import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';
import {act, screen} from '@testing-library/react-native';
import {AppState, type AppStateStatus} from 'react-native';
import {ServicesContainer} from './ServicesContainer';
import {getServicesInstance} from './servicesHandle';

const stopListening = jest.fn();
const onNetworkChange = jest.fn<void, [Partial<NetInfoState>]>();
const onAppStateChange = jest.fn<void, [AppStateStatus]>();

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(NetInfo.addEventListener).mockImplementation(listener => {
    onNetworkChange.mockImplementation(state => listener(state as NetInfoState));
    return stopListening;
  });
  jest.spyOn(AppState, 'addEventListener').mockImplementation((event, listener) => {
    if (event === 'change') {
      onAppStateChange.mockImplementation(listener);
      return {remove: jest.fn()} as never;
    }
    // As in browsers, other events have no subscription.
    return undefined as never;
  });
  AppState.currentState = 'active';
  openScreen('Catalog');
});
afterEach(() => {
  setInstance(undefined);
  jest.useRealTimers();
});

const openScreen = (name: string) => setInstance({getCurrentRoute: () => ({name})} as never);

const Bar = () => <FText testID="bar">{useNavBarBackground().navBar}</FText>;

const start = (...before: {type: string}[]) => {
  const app = startTestStore({}, ...startBindings);
  for (const action of before) {
    app.store.dispatch(action);
  }
  app.actions.length = 0;
  const services = (
    <>
      <ServicesContainer />
      <Bar />
    </>
  );
  const view = renderInApp(services, {store: app.store});
  const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
  return {...app, ...view, wait, state: () => app.store.getState()};
};

test.each([
  {
    who: 'a guest',
    before: [],
    expectedTypes: ['APP_RETURNED', 'WISH_LIST_CHANGED', 'CART_REQUEST'],
  },
  {
    who: 'a signed-in user',
    before: [userActions.userSuccess({id: 1})],
    expectedTypes: [
      'APP_RETURNED',
      'USER_REQUEST',
      'GET_BONUS_BALANCE_REQUEST',
      'HOME_BLOCKS_REQUEST',
      'CHECK_PUSH_PERMISSION',
      'WISH_LIST_CHANGED',
      'CART_REQUEST',
    ],
  },
])('when $who returns to the app, their data reloads', async ({before, expectedTypes}) => {
  const {types, wait} = start(categoryActions.homeBlocksFailure(), ...before);
  onAppStateChange('background');
  onAppStateChange('active');
  await wait(200);
  expect(types()).toEqual(expectedTypes);
});

describe('onboarding', () => {
  const welcome: OnboardingEntry = {
    id: 'greeting',
    screen: 'Catalog',
    showUserType: 'all',
    pages: [{title: 'Здравствуйте'}],
  };
  const forItems: OnboardingEntry = {...welcome, id: 'items', screen: 'ItemView'};
  const lists = [
    onboardingActions.setOnboarding([welcome], 'new-user'),
    onboardingActions.setOnboarding([forItems], 'common'),
  ];
  const endSplash = stuffActions.splashLoading(true);

  test('the welcome pages appear only once, after the splash screen', async () => {
    const {store, state, wait, unmount} = start(...lists);
    await wait(0);
    expect(state().onboarding.onBoarding.visible).toBe(false);
    act(() => void store.dispatch(endSplash));
    await wait(0);
    expect(state().onboarding.onBoarding).toMatchObject({visible: true, params: {id: 'greeting'}});
    expect(state().onboarding.seenOnboardings).toEqual({'new-user': ['greeting']});

    unmount();
    const again = start(
      ...lists,
      endSplash,
      onboardingActions.setSeenOnboardings({id: 'greeting', type: 'new-user'}),
    );
    await again.wait(0);
    expect(again.state().onboarding.onBoarding.visible).toBe(false);
  });

  test('welcome pages that load late are still shown', async () => {
    const {store, state, wait} = start(endSplash);
    await wait(0);
    act(() => void store.dispatch(lists[0] as never));
    await wait(0);
    expect(state().onboarding.onBoarding.params.id).toBe('greeting');
  });

  test('if a link has opened a screen, the onboarding of this screen appears after the splash screen', async () => {
    const {store, state, wait} = start(lists[1] as never);
    openScreen('ItemView');
    act(() => void store.dispatch(endSplash));
    await wait(0);
    expect(state().onboarding.onBoarding.params.id).toBe('items');
  });

  test.each<[string, OnboardingEntry['showUserType'], boolean]>([
    ['a guest sees an onboarding for everybody', 'all', true],
    ['a guest sees an onboarding for guests', 'notAuth', true],
    ['a guest doesn’t see an onboarding for signed-in users', 'auth', false],
  ])('%s', async (_name, showUserType, isShown) => {
    const entry = {...forItems, showUserType};
    const {state, wait} = start(endSplash, onboardingActions.setOnboarding([entry], 'common'));
    act(() => getServicesInstance()?.checkOnBoarding('ItemView'));
    await wait(0);
    expect(state().onboarding.onBoarding.visible).toBe(isShown);
  });

  test('an onboarding with stripes changes the colour of the system bar only while it is visible', async () => {
    const striped = {...welcome, params: {withStripes: true}};
    const {store, wait} = start(endSplash, onboardingActions.setOnboarding([striped], 'new-user'));
    await wait(0);
    expect(screen.getByTestId('bar')).toHaveTextContent('light');
    act(() => void store.dispatch(onboardingActions.hideOnBoardingModal()));
    expect(screen.getByTestId('bar')).toHaveTextContent('auto');
  });

  test('only the onboarding lists that are missing or have a new version are requested', () => {
    const manifest = {
      onboardingsUri: '/lists/',
      onboardings: {known: '1', changed: '2', missing: '1', off: '0'},
    };
    const {actions} = start(
      stuffActions.getManifestSuccess(manifest),
      onboardingActions.setOnboardingVersions({versionName: 'known', versionValue: '1'}),
      onboardingActions.setOnboarding([], 'known'),
      onboardingActions.setOnboardingVersions({versionName: 'changed', versionValue: '1'}),
      onboardingActions.setOnboarding([], 'changed'),
      onboardingActions.setOnboardingVersions({versionName: 'missing', versionValue: '1'}),
      // The response contained an error instead of a list.
      onboardingActions.setOnboarding({detail: 'Сбой'} as never, 'missing'),
    );
    const requests = actions.filter(({type}) => type === 'CUSTOM_REQUEST');
    expect(requests.map(({uri}) => uri)).toEqual(['/lists/changed/', '/lists/missing/']);
  });
});
