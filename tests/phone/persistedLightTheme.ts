import AsyncStorage from '@react-native-async-storage/async-storage';
import {Appearance} from 'react-native';

/** A dark phone whose buyer has chosen a light app, and no network at its start. To be imported before the app, which starts with its import. */

jest.spyOn(Appearance, 'getColorScheme').mockReturnValue('dark');
AsyncStorage.multiSet([
  ['reducerVersion', '32.0'],
  ['persist:primary', JSON.stringify({settings: JSON.stringify({customColorScheme: 'light'})})],
]);
Object.assign(globalThis, {
  sampleAnswers: {getManifest: {ok: false, problem: 'NETWORK_ERROR'}},
});
