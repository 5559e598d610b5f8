/*
 * Reads the window size anew on each call, so rotation is reflected.
 */
import {Dimensions} from 'react-native';

export const getScreenSize = () => Dimensions.get('window');
