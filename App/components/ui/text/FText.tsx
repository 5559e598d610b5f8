import {Text, type TextProps} from 'react-native';

/** All text of the app. It keeps the size that the design gives it. */
export const FText = (props: TextProps) => (
  <Text ellipsizeMode="tail" {...props} allowFontScaling={false} />
);
