/*
 * Checks how the state is written to storage and read back at the next start. The tests prepare a
 * record, either by writing it directly or by dispatching actions, then start the app and look at
 * its state. A restart is simply another call of `start`, which creates a new store on the same
 * storage. What one run has written therefore carries over within a test, and the storage is
 * cleared before each test.
 */
import {createStore} from 'App/store/createStore';
import {deferredSlices} from 'App/store/deferredSlices';
import {rootReducer} from 'App/store/rootReducer';
import {settingsActions} from 'App/store/settings';
import {userActions} from 'App/store/user';
import AsyncStorage from '@react-native-async-storage/async-storage';
import {waitFor} from '@testing-library/react-native';
import {takeEvery} from 'typed-redux-saga';
import {countCrash} from './crashCount';

const getWritten = () => AsyncStorage.getItem('persist:primary');

/**
 * Starts the app and waits until it has stored its first state. Otherwise, the write could happen
 * during the next run.
 */
const start = async () => {
  // Forget earlier writes, such as those of `save` or a previous run. Otherwise, the wait below
  // could end before this run has stored anything.
  jest.mocked(AsyncStorage.setItem).mockClear();
  const started = jest.fn();
  const root = () => takeEvery('STARTUP_APPLICATION', started);
  const store = createStore(root, async () => ({slices: deferredSlices, root}));
  await waitFor(() =>
    expect(AsyncStorage.setItem).toHaveBeenCalledWith('persist:primary', expect.anything()),
  );
  expect(started).toHaveBeenCalledTimes(1);
  return store;
};

/**
 * Encodes twice, because each slice is a JSON string inside the JSON record. For example, a slice
 * `user` with the id 7 becomes a field `user` that holds the text {"id":7}.
 */
const stored = (slices: Record<string, unknown>) => ({
  'persist:primary': JSON.stringify(
    Object.fromEntries(
      Object.entries(slices).map(([name, slice]) => [name, JSON.stringify(slice)]),
    ),
  ),
});

const save = async (slices: Record<string, unknown>) => {
  await AsyncStorage.setItem('reducerVersion', '32.0');
  await AsyncStorage.setItem('persist:primary', stored(slices)['persist:primary']);
};

/**
 * `searchHistory` has the wrong type, so it is dropped. `fetchingProfileData` is dropped because
 * of its name, whatever its value is.
 */
const anna = {
  user: {id: 7, name: 'Анна'},
  searchHistory: 'damaged',
  shelf: 'kept',
  fetchingProfileData: {loadedKey: '7'},
};

describe('persisted state', () => {
  beforeEach(() => AsyncStorage.clear());

  test.each([
    {
      name: 'a persisted state of the current version is restored',
      version: '32.0',
      entries: stored({user: anna}),
      id: 7,
    },
    {
      name: 'a persisted state of an accepted older version is restored',
      version: '30.0',
      entries: stored({user: anna}),
      id: 7,
    },
    {
      name: 'a persisted state of an unknown version is ignored',
      version: '28.0',
      entries: stored({user: anna}),
      id: undefined,
    },
    {
      name: 'a persisted state without a version is ignored',
      version: undefined,
      entries: stored({user: anna}),
      id: undefined,
    },
    {
      name: 'a damaged persisted state is ignored',
      version: '32.0',
      entries: {'persist:primary': '{"us'},
      id: undefined,
    },
    {name: 'the app starts without a persisted state', version: '30.0', entries: {}, id: undefined},
  ])('$name', async ({version, entries, id}) => {
    for (const [key, value] of Object.entries({...entries, reducerVersion: version})) {
      await AsyncStorage.setItem(key, String(value));
    }
    const {user} = (await start()).getState();
    expect(user.user?.id).toBe(id);
    expect(user.searchHistory).toEqual([]);
    expect(user.fetchingProfileData).toEqual({});
    // An accepted older version is replaced too: 30.0 becomes 32.0 during the start.
    expect(await AsyncStorage.getItem('reducerVersion')).toBe('32.0');
  });

  test('if a persisted state is damaged, only the damaged fields are lost, even if they are nested', async () => {
    // Nulls are removed before the types are checked, so `welcome` shrinks to its one real entry
    // and `sale` disappears. `seenOnboardings` is an object as expected, but its entry is a string
    // instead of an array, so the whole field is lost.
    const onboarding = {
      onBoarding: {pages: [], visible: true, params: null},
      onboardingPages: {welcome: [null, {id: 'hello', pages: null}], sale: null},
      onboardingVersions: 'damaged',
      seenOnboardings: {welcome: 'damaged'},
    };
    await save({onboarding, settings: {servers: [null], splashType: 'may'}});
    const {onboarding: restored, settings} = (await start()).getState();
    expect(restored).toEqual({
      ...rootReducer(undefined, {type: 'INITIAL'}).onboarding,
      onboardingPages: {welcome: [{id: 'hello'}]},
    });
    expect(settings).toMatchObject({servers: [], splashType: 'may'});
  });

  test('after repeated crashes, only essential data is restored, and the user stays signed in', async () => {
    const user = {...anna, cityId: 3, user: {id: 7, name: 'Анна', settlement: {id: 'damaged'}}};
    await save({user, settings: {customColorScheme: 'dark', splashType: 'may'}});
    // The first crash makes the count 1, which is below the limit of 2, so everything is restored.
    // The second one reaches the limit, and `splashType` falls back to its initial value.
    await countCrash();
    expect((await start()).getState().settings.splashType).toBe('may');
    await countCrash();
    const state = (await start()).getState();
    expect(state.user).toMatchObject({user: {id: 7, name: 'Анна'}, cityId: 3});
    // Nested objects of the user's record are left out after repeated crashes, while plain fields
    // such as `name` stay.
    expect(state.user.user).not.toHaveProperty('settlement');
    expect(state.settings).toMatchObject({customColorScheme: 'dark', splashType: 'default'});
  });

  test('the Redux state is restored after a restart, but without tokens and codes', async () => {
    await AsyncStorage.setItem('reducerVersion', '32.0');
    const {dispatch} = await start();
    dispatch(userActions.userSuccess({id: 7, sberbank_auth: {token: 'secret'}}));
    dispatch(userActions.socialUserSuccess({type: 'tinkoff', access_token: 'secret'}));
    const order = {title: 'Заказ', pin_code: 'secret'};
    dispatch(userActions.profileDataSuccess([{component: 'ActualOrderList', items: [order]}]));
    dispatch(settingsActions.setCustomColorScheme('dark'));
    // Wait until both the user and the settings are in the record. An earlier check for secrets
    // could pass just because nothing had been written yet.
    await waitFor(async () => expect(await getWritten()).toMatch(/tinkoff.*dark/));

    expect(await getWritten()).not.toContain('secret');
    const {user, settings} = (await start()).getState();
    expect(user).toMatchObject({user: {id: 7}, socialUser: {type: 'tinkoff'}});
    // Only the code is removed from the order, so its title is still there after the restart.
    expect(user.profileData[0]?.items).toEqual([{title: 'Заказ'}]);
    expect(settings.customColorScheme).toBe('dark');
  });
});
