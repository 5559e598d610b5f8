import {secureStorage} from 'App/platform/secureStorage';
import AsyncStorage from '@react-native-async-storage/async-storage';

/** What the last run has left to a start without a network. To be imported before the app, which starts with its import. */

const user = {id: 7, name: 'Анна'};
AsyncStorage.multiSet([
  ['reducerVersion', '32.0'],
  ['persist:primary', JSON.stringify({user: JSON.stringify({user})})],
]);
secureStorage.set('pickup_code', JSON.stringify({pinCode: '0947', userId: user.id}));
Object.assign(globalThis, {
  sampleAnswers: {getManifest: {ok: false, problem: 'NETWORK_ERROR'}},
});
