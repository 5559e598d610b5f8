import type {Item} from 'App/api/records/item';
import {FText} from 'App/components/ui/text/FText';
import {Platform, type TextProps, TouchableOpacity} from 'react-native';

type NameLinkProps = Pick<TextProps, 'onPress' | 'numberOfLines' | 'style'> & {item: Item};

/** The name of an item in a row, by which screen readers open it. */
export const NameLink = ({item: {name}, onPress, ...textProps}: NameLinkProps) => {
  const link = {onPress, accessibilityRole: 'link'} as const;
  // VoiceOver presses a text where it lay before the list was scrolled, and a button where it lies.
  const isButton = Platform.OS === 'ios' && !!onPress;
  const text = (
    <FText {...textProps} {...(!isButton && link)} testID="itemName">
      {name}
    </FText>
  );
  return isButton ? (
    <TouchableOpacity {...link} accessibilityLabel={name}>
      {text}
    </TouchableOpacity>
  ) : (
    text
  );
};
