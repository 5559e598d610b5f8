import {Dimensions} from 'react-native';

/** Returns the size of the app's window. */
export const getScreenSize = () => Dimensions.get('window');
