import type {TextProps} from 'react-native';

/** What a text takes to answer a long press. */
export const longPress = (onLongPress: () => void): TextProps => ({onLongPress});
