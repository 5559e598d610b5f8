import type {ProfileBlock} from 'App/api/records/user';
import {AppConfig} from 'App/config/AppConfig';
import {deviceStorage} from 'App/platform/deviceStorage';
import {INITIAL_STATE as onboarding} from 'App/store/onboarding';
import type {RootState} from 'App/store/rootReducer';
import {INITIAL_STATE as settings} from 'App/store/settings';
import {type UserState, INITIAL_STATE as user} from 'App/store/user';
import {omit} from 'es-toolkit/object/omit';
import {omitBy} from 'es-toolkit/object/omitBy';
import {pick} from 'es-toolkit/object/pick';
import {Platform} from 'react-native';
import {createTransform, type PersistConfig} from 'redux-persist';
import {getCrashCount} from './crashCount';
import {restoreSlice} from './restoreSlice';
import {createTabStorage, parse} from './tabStorage';

const KEY = 'primary';
const RECORD_KEY = `persist:${KEY}`;
const VERSION_KEY = 'reducerVersion';
const {reducerVersions} = AppConfig;
/**
 * After this many crashes in a row, restore only essential data: the stored state may be the cause.
 */
const CRASH_LIMIT = 2;

/** Initial state of the slices that are persisted. */
const INITIAL_SLICES = {user, settings, onboarding};
type StoredState = Pick<RootState, keyof typeof INITIAL_SLICES>;

/** Browser tabs share one record, so their changes must be merged. Phones have no tabs. */
const storage = Platform.OS === 'web' ? createTabStorage() : deviceStorage;

const isObject = (value: unknown) => typeof value === 'object';

/** Keeps only essential data, because the rest may be the reason why the app keeps crashing. */
const keepEssentials = ({
  user: storedUser,
  settings: storedSettings,
}: StoredState): StoredState => ({
  user: {
    ...user,
    ...pick(storedUser, ['cityId', 'currency', 'ivuUid']),
    // Keep only the plain fields of the user's record. The others reload at startup.
    user: storedUser.user && (omitBy(storedUser.user, isObject) as UserState['user']),
  },
  settings: {...settings, customColorScheme: storedSettings.customColorScheme},
  onboarding,
});

const ignoreFailure = () => undefined;

const CURRENT_VERSION = reducerVersions.clearUserRedux;

/**
 * Deletes the stored state if its version is unknown, and stores the current version. Returns
 * whether the state can be restored.
 */
const updateVersion = async (version: string | null) => {
  const isKnown = Object.values<string | null>(reducerVersions).includes(version);
  // Delete an unknown state before storing the current version. In the reverse order, the next
  // start would restore that state if the app closed between the two steps.
  if (!isKnown) {
    await deviceStorage.removeItem(RECORD_KEY).catch(ignoreFailure);
  }
  if (version !== CURRENT_VERSION) {
    await deviceStorage.setItem(VERSION_KEY, CURRENT_VERSION).catch(ignoreFailure);
  }
  return isKnown;
};

/** Reads the state of the last run. A state with an unknown version is deleted. */
const getStoredState = async (): Promise<StoredState | undefined> => {
  const [version, text] = await Promise.all([
    // If the version can't be read, try to restore the state anyway.
    deviceStorage.getItem(VERSION_KEY).catch(() => CURRENT_VERSION),
    storage.getItem(RECORD_KEY),
  ]);
  const canBeRestored = await updateVersion(version);
  if (!canBeRestored) {
    return undefined;
  }
  const record = parse(text);
  const state = {
    user: restoreSlice(user, parse(record.user)),
    settings: restoreSlice(settings, parse(record.settings)),
    onboarding: restoreSlice(onboarding, parse(record.onboarding)),
  };
  return (await getCrashCount()) < CRASH_LIMIT ? state : keepEssentials(state);
};

const withoutPins = ({items, ...block}: ProfileBlock) =>
  Array.isArray(items) ? {...block, items: items.map(item => omit(item, ['pin_code']))} : block;

const isToken = (_value: unknown, field: PropertyKey) => /token/i.test(String(field));

/** Removes access tokens and the PINs for collecting orders, so that they aren't stored. */
const withoutSecrets = ({profileData, user: account, socialUser, ...state}: UserState) => ({
  ...state,
  profileData: profileData.map(withoutPins),
  user: account?.sberbank_auth
    ? {...account, sberbank_auth: omit(account.sberbank_auth, ['token'])}
    : account,
  socialUser: socialUser && omitBy(socialUser, isToken),
});

export const persistConfig: PersistConfig<RootState> = {
  key: KEY,
  storage,
  // Wait for slow devices. Otherwise, the app would start without the stored state and overwrite
  // it.
  timeout: 0,
  whitelist: Object.keys(INITIAL_SLICES),
  transforms: [createTransform(withoutSecrets, null, {whitelist: ['user']})],
  getStoredState: getStoredState as PersistConfig<RootState>['getStoredState'],
  // Restore the stored state even if early actions have changed the same slices. By default,
  // `redux-persist` skips these slices, and the user could be signed out.
  stateReconciler: (stored: object, _before, state) => ({...state, ...stored}),
};
