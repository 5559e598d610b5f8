import type {Item} from 'App/api/records/item';
import {TouchableContainer} from 'App/components/ui/layout/TouchableContainer';
import {described} from 'App/platform/described';
import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {useCardSummary} from './useCardSummary';

type ItemCardProps = {
  item: Item;
  /** Name of the card for screen readers. */
  label?: string;
  onPress: () => void;
  onLongPress?: () => void;
  disabled?: boolean;
  /**
   * Undefined unless the user is selecting items. While they are, a press anywhere on the card
   * selects the item, even on a badge or price.
   */
  isSelected?: boolean;
  /** Photo and texts, from top to bottom. */
  children: ReactNode;
  /** Elements over the photo's upper corners. Each uses a style of `cornerStyles`. */
  marks?: ReactNode;
  /** Elements at the bottom, aligned with those of the neighbouring cards. */
  controls?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/**
 * Frame of an item card. The buttons in `marks` and `controls` are beside the item's link, because
 * screen readers couldn't reach them inside the link.
 */
export const ItemCard = (props: ItemCardProps) => {
  const isBeingChosen = props.isSelected !== undefined;
  const summary = useCardSummary(props.item);
  return (
    <View style={[styles.card, props.style]}>
      <TouchableContainer
        style={[styles.link, isBeingChosen && styles.oneTarget]}
        activeOpacity={1}
        onPress={props.onPress}
        onLongPress={props.onLongPress}
        disabled={props.disabled}
        accessibilityRole={isBeingChosen ? 'checkbox' : 'link'}
        aria-checked={props.isSelected}
        accessibilityLabel={props.label}
        {...described(summary)}
        testID={props.testID}
      >
        {props.children}
        {/* VoiceOver presses the middle of a card. This small view covers any badge there that
            would open something else. */}
        <View style={styles.whole}>
          <View style={styles.middle} />
        </View>
      </TouchableContainer>
      {props.marks}
      {props.controls}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {flexGrow: 1},
  link: {flexGrow: 1, paddingBottom: 12},
  oneTarget: {pointerEvents: 'box-only'},
  whole: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  middle: {width: 4, height: 4},
});

export const cornerStyles = StyleSheet.create({
  left: {position: 'absolute', top: 4, left: 4},
  right: {position: 'absolute', top: 4, right: 4},
});
