import type {Item} from 'App/api/records/item';
import {FText} from 'App/components/ui/text/FText';
import {Platform, type TextProps, TouchableOpacity} from 'react-native';

type NameLinkProps = Pick<TextProps, 'onPress' | 'numberOfLines' | 'style'> & {item: Item};

const isIOS = Platform.OS === 'ios';

/** The name of an item in a row, by which screen readers open it. */
export const NameLink = ({item: {name}, onPress, ...textProps}: NameLinkProps) => {
  const link = {onPress, accessibilityRole: 'link'} as const;
  const text = (
    <FText {...textProps} {...(!isIOS && link)} testID="itemName">
      {name}
    </FText>
  );
  // VoiceOver presses a text where it lay before the list was scrolled, and a button where it lies.
  return isIOS ? (
    <TouchableOpacity {...link} accessibilityLabel={name}>
      {text}
    </TouchableOpacity>
  ) : (
    text
  );
};
