import {secureStorage} from 'App/platform/secureStorage';
import AsyncStorage from '@react-native-async-storage/async-storage';

/**
 * A user and their pickup code, stored by the last run, and no network. Import this file before the
 * app, which starts when it is imported.
 */

const user = {id: 7, name: 'Анна'};
AsyncStorage.multiSet([
  ['reducerVersion', '32.0'],
  ['persist:primary', JSON.stringify({user: JSON.stringify({user})})],
]);
secureStorage.set('pickup_code', JSON.stringify({pinCode: '0947', userId: user.id}));
Object.assign(globalThis, {
  sampleAnswers: {getManifest: {ok: false, problem: 'NETWORK_ERROR'}},
});
