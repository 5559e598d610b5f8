import {AppConfig} from 'App/config/AppConfig';
import AsyncStorage from '@react-native-async-storage/async-storage';
import {omit} from 'es-toolkit/object/omit';
import {omitBy} from 'es-toolkit/object/omitBy';
import {isPlainObject} from 'es-toolkit/predicate/isPlainObject';
import {createTransform, type PersistConfig} from 'redux-persist';
import {INITIAL_STATE as onboarding} from './onboarding';
import type {RootState} from './rootReducer';
import {INITIAL_STATE as settings} from './settings';
import {type UserState, INITIAL_STATE as user} from './user';

const KEY = 'primary';
const RECORD_KEY = `persist:${KEY}`;
const VERSION_KEY = 'reducerVersion';
const {reducerVersions} = AppConfig;

/** The slices that outlive a restart, as they are on a new device. */
const INITIAL_SLICES = {user, settings, onboarding};
type StoredState = Pick<RootState, keyof typeof INITIAL_SLICES>;

const parse = (text: unknown): Record<string, unknown> => {
  try {
    const value = JSON.parse(String(text));
    return isPlainObject(value) ? value : {};
  } catch {
    return {};
  }
};

/** A field that holds another kind of value than the app expects is damaged. */
const isKept = (initial: unknown, stored: unknown) =>
  initial == null ||
  (typeof initial === typeof stored &&
    stored !== null &&
    Array.isArray(initial) === Array.isArray(stored));

/** What was under way ended with the app: nobody would ever switch its busy flag off. */
const isBusyFlag = (field: string) => /fetching/i.test(field);

/** The stored fields over the initial ones, so that a damaged or an older record costs only what it lacks. */
const restoreSlice = <Slice extends object>(initial: Slice, text: unknown): Slice => ({
  ...initial,
  ...Object.fromEntries(
    Object.entries(parse(text)).filter(
      ([field, stored]) => !isBusyFlag(field) && isKept(initial[field as keyof Slice], stored),
    ),
  ),
});

const ignoreFailure = () => undefined;

/** Reads what the last run stored. What an unknown version stored is dropped. */
export const getStoredState = async (): Promise<StoredState | undefined> => {
  const current = reducerVersions.clearUserRedux;
  const [version, text] = await Promise.all([
    AsyncStorage.getItem(VERSION_KEY).catch(() => current),
    AsyncStorage.getItem(RECORD_KEY),
  ]);
  const isKnown = Object.values<string | null>(reducerVersions).includes(version);
  if (!isKnown) {
    await AsyncStorage.removeItem(RECORD_KEY).catch(ignoreFailure);
  }
  if (version !== current) {
    await AsyncStorage.setItem(VERSION_KEY, current).catch(ignoreFailure);
  }
  if (!isKnown) {
    return undefined;
  }
  const record = parse(text);
  return {
    user: restoreSlice(user, record.user),
    settings: restoreSlice(settings, record.settings),
    onboarding: restoreSlice(onboarding, record.onboarding),
  };
};

/** Passwords and access tokens stay in memory. */
const withoutSecrets = ({loginForm: _typed, ...state}: UserState) => ({
  ...state,
  user: state.user?.sberbank_auth
    ? {...state.user, sberbank_auth: omit(state.user.sberbank_auth, ['token'])}
    : state.user,
  socialUser:
    state.socialUser && omitBy(state.socialUser, (_value, field) => /token/i.test(String(field))),
});

export const persistConfig: PersistConfig<RootState> = {
  key: KEY,
  storage: AsyncStorage,
  // A slow device is waited for: starting without the stored state would write over it.
  timeout: 0,
  whitelist: Object.keys(INITIAL_SLICES),
  transforms: [createTransform(withoutSecrets, null, {whitelist: ['user']})],
  getStoredState: getStoredState as PersistConfig<RootState>['getStoredState'],
  // Whatever an early action changed, the stored slice wins: else a user would be signed out.
  stateReconciler: (stored: object, _before, state) => ({...state, ...stored}),
};
