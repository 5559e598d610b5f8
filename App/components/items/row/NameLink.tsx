import type {Item} from 'App/api/records/item';
import {PressableText} from 'App/components/ui/text/PressableText';
import type {TextProps} from 'react-native';

type NameLinkProps = Pick<TextProps, 'onPress' | 'numberOfLines' | 'style'> & {item: Item};

/** The name of an item in a row, by which screen readers open it. */
export const NameLink = ({item, ...textProps}: NameLinkProps) => (
  <PressableText {...textProps} accessibilityRole="link" testID="itemName">
    {item.name}
  </PressableText>
);
