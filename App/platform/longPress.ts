import type {TextProps} from 'react-native';

export const longPress = (onLongPress: () => void): TextProps => ({onLongPress});
