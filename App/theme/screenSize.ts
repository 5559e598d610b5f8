import {Dimensions} from 'react-native';

/** The size that the app is drawn in. */
export const getScreenSize = () => Dimensions.get('window');
