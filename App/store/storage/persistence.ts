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
/** After so many crashes in a row, what is stored may be the reason. */
const TOLERATED_CRASHES = 2;

/** The slices that outlive a restart, as they are on a new device. */
const INITIAL_SLICES = {user, settings, onboarding};
type StoredState = Pick<RootState, keyof typeof INITIAL_SLICES>;

/** One record for all tabs of a browser; a phone runs the app once. */
const storage = Platform.OS === 'web' ? createTabStorage() : deviceStorage;

const isObject = (value: unknown) => typeof value === 'object';

/** What still comes back when the app keeps crashing: who uses it, where, and in which colours. */
const keepEssentials = ({user: person, settings: own}: StoredState): StoredState => ({
  user: {
    ...user,
    ...pick(person, ['cityId', 'currency', 'ivuUid']),
    // Its plain fields alone; the start asks for the others.
    user: person.user && (omitBy(person.user, isObject) as UserState['user']),
  },
  settings: {...settings, customColorScheme: own.customColorScheme},
  onboarding,
});

const ignoreFailure = () => undefined;

/** Reads what the last run stored. What an unknown version stored is dropped. */
export const getStoredState = async (): Promise<StoredState | undefined> => {
  const current = reducerVersions.clearUserRedux;
  const [version, text] = await Promise.all([
    deviceStorage.getItem(VERSION_KEY).catch(() => current),
    storage.getItem(RECORD_KEY),
  ]);
  const isKnown = Object.values<string | null>(reducerVersions).includes(version);
  if (!isKnown) {
    await deviceStorage.removeItem(RECORD_KEY).catch(ignoreFailure);
  }
  if (version !== current) {
    await deviceStorage.setItem(VERSION_KEY, current).catch(ignoreFailure);
  }
  if (!isKnown) {
    return undefined;
  }
  const record = parse(text);
  const state = {
    user: restoreSlice(user, parse(record.user)),
    settings: restoreSlice(settings, parse(record.settings)),
    onboarding: restoreSlice(onboarding, parse(record.onboarding)),
  };
  return (await getCrashCount()) < TOLERATED_CRASHES ? state : keepEssentials(state);
};

/** Access tokens stay in memory, and so do the codes with which orders are collected. */
const withoutSecrets = (state: UserState) => ({
  ...state,
  profileData: state.profileData.map(({items, ...block}) => ({
    ...block,
    ...(Array.isArray(items) && {items: items.map(item => omit(item, ['pin_code']))}),
  })),
  user: state.user?.sberbank_auth
    ? {...state.user, sberbank_auth: omit(state.user.sberbank_auth, ['token'])}
    : state.user,
  socialUser:
    state.socialUser && omitBy(state.socialUser, (_value, field) => /token/i.test(String(field))),
});

export const persistConfig: PersistConfig<RootState> = {
  key: KEY,
  storage,
  // A slow device is waited for: starting without the stored state would write over it.
  timeout: 0,
  whitelist: Object.keys(INITIAL_SLICES),
  transforms: [createTransform(withoutSecrets, null, {whitelist: ['user']})],
  getStoredState: getStoredState as PersistConfig<RootState>['getStoredState'],
  // Whatever an early action changed, the stored slice wins: else a user would be signed out.
  stateReconciler: (stored: object, _before, state) => ({...state, ...stored}),
};
