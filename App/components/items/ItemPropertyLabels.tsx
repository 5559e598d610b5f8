import type {Item} from 'App/api/records/item';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {serverUrlSelector} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {type BadgePress, getBadgeLabels, getBadges} from './badgeLabels';
import {PropertyLabel} from './PropertyLabel';

type ItemPropertyLabelsProps = {
  item: Item;
  hideTypes?: readonly string[];
  /** For the item's own page: shows all badges in full. */
  isItemView?: boolean;
  /** A press on a countdown opens the offer. */
  withNavigation?: boolean;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<ViewStyle>;
};

export const ItemPropertyLabels = (props: ItemPropertyLabelsProps) => {
  const {item, hideTypes, isItemView} = props;
  const dispatch = useAppDispatch();
  const serverUrl = useAppSelector(serverUrlSelector);
  // Compare by value: each page of a list sends the same descriptions again, as new objects.
  const descriptors = useAppSelector(
    ({catalog}) => getBadges(item).map(({type = ''}) => catalog.typeBadges?.[type]),
    isEqual,
  );
  const labels = getBadgeLabels(item, descriptors, {hideTypes, isItemView});
  if (!labels.length) {
    return null;
  }

  const openOffer = () => {
    const {id: offerId, title} = item.offer ?? {};
    if (props.withNavigation) {
      const params = {title, offerId, pageType: 'offers', isItemList: true};
      getInstance()?.navigate('Category', params);
    }
  };
  const handlePress = (press: BadgePress) => {
    switch (press.kind) {
      case 'link':
        return dispatch(stuffActions.openUrl(press.link));
      case 'offer':
        return openOffer();
      case 'textWithLinks':
        return dispatch(
          stuffActions.showSwipeModal('TextWithLinks', {
            titleModal: press.title,
            text: press.text,
          }),
        );
      default:
        return dispatch(
          stuffActions.showSwipeModal('Text', {titleModal: press.title, text: press.text}),
        );
    }
  };

  return (
    <View style={[styles.row, !isItemView && styles.twoLines, props.style]}>
      {labels.map(({press, link, ...label}, index) => (
        <PropertyLabel
          // biome-ignore lint/suspicious/noArrayIndexKey: an item can have two badges of a type
          key={index}
          {...label}
          navLink={link}
          serverUrl={serverUrl}
          onPress={press && (() => handlePress(press))}
          style={[styles.label, isItemView && styles.airyLabel, props.labelStyle]}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    columnGap: 4,
    width: '100%',
  },
  twoLines: {maxHeight: 48, overflow: 'hidden'},
  label: {marginBottom: 4},
  airyLabel: {marginTop: 4},
});
