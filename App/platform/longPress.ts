import type {TextProps} from 'react-native';

/** Props of a `Text` that handles long presses. */
export const longPress = (onLongPress: () => void): TextProps => ({onLongPress});
