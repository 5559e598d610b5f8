import type {Item} from 'App/api/records/item';
import {PressableText} from 'App/components/ui/text/PressableText';
import type {TextProps} from 'react-native';

type NameLinkProps = Pick<TextProps, 'onPress' | 'numberOfLines' | 'style'> & {item: Item};

/** Name of an item in a row. For screen readers, it is the link that opens the item. */
export const NameLink = ({item, ...textProps}: NameLinkProps) => (
  <PressableText {...textProps} accessibilityRole="link" testID="itemName">
    {item.name}
  </PressableText>
);
