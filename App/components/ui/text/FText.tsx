import {Text, type TextProps} from 'react-native';

/** Default component for text. Its size doesn't depend on the system's font size. */
export const FText = (props: TextProps) => (
  <Text ellipsizeMode="tail" {...props} allowFontScaling={false} />
);
