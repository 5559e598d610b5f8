import AsyncStorage from '@react-native-async-storage/async-storage';
import {Appearance} from 'react-native';

/**
 * A phone in dark mode without a network. The user has chosen light mode in the app. Import this
 * file before the app, which starts when it is imported.
 */

jest.spyOn(Appearance, 'getColorScheme').mockReturnValue('dark');
AsyncStorage.multiSet([
  ['reducerVersion', '32.0'],
  ['persist:primary', JSON.stringify({settings: JSON.stringify({customColorScheme: 'light'})})],
]);
Object.assign(globalThis, {
  sampleAnswers: {getManifest: {ok: false, problem: 'NETWORK_ERROR'}},
});
