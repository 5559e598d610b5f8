/*
 * Draws a row with a photo, a name and an item count for two kinds of records that keep these
 * values under different field names. The row settles those differences first and renders from the
 * resulting values. A press hands the same record back to the parent, which decides what happens
 * next, so the row holds no state of its own.
 */
import type {WishCollection} from 'App/api/records/wish';
import {Trash} from 'App/components/icons/actions';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {pluralize} from 'App/helpers/text/plurals';
import {described} from 'App/platform/described';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

/** A collection of favourites, or a category of compared items. */
export type CollectionRecord = WishCollection & {count?: number; photoUrl?: string};

type CollectionRowProps = {
  item: CollectionRecord;
  onPress: (item: CollectionRecord) => void;
  /** If set, the row has a delete button. */
  onPressIcon?: (item: CollectionRecord) => void;
};

/**
 * The delete button sits beside the pressable link and not inside it, so a press on it calls
 * `onPressIcon` without also calling `onPress`.
 */
export const CollectionRow = ({item, onPress, onPressIcon}: CollectionRowProps) => {
  // Collections have `photos` and `items_count`, compared categories have `photoUrl` and `count`.
  const {name = '', photos, photoUrl} = item;
  // `||` also skips an empty string, so a record whose first photo is empty still uses `photoUrl`.
  // With neither, the source below becomes the default image.
  const photo = photos?.[0] || photoUrl;
  const styles = useStyles();
  // A missing or zero `items_count` falls through to `count`, and then to 0, so the label always
  // has a number.
  const count = item.items_count || item.count || 0;
  // Russian needs three forms, for example 1 товар, 2 товара, 5 товаров.
  const size = `${count} ${pluralize(count, 'товар', 'товара', 'товаров')}`;
  return (
    <View style={styles.row}>
      <TouchableOpacity
        style={styles.link}
        activeOpacity={1}
        onPress={() => onPress(item)}
        accessibilityRole="button"
        accessibilityLabel={`Переход в список товаров ${name}`}
        {...described(size)}
        testID={`collectionRow-${name}`}
      >
        <ImageWithErrorHandler
          source={{uri: photo || Constants.defaultImage}}
          style={styles.photo}
          // Show the placeholder if the list has no photos.
          withoutStub={!!photo}
        />
        <View style={styles.texts}>
          <FText style={styles.name} numberOfLines={1}>
            {name}
          </FText>
          <FText style={styles.count} numberOfLines={1} testID={`collectionCount-${name}`}>
            {size}
          </FText>
        </View>
      </TouchableOpacity>
      {onPressIcon && (
        <TouchableOpacity
          onPress={() => onPressIcon(item)}
          hitSlop={Metrics.hitSlopCloseButton}
          accessibilityRole="button"
          accessibilityLabel={`Удалить список товаров ${name}`}
        >
          <Trash color={Colors.grey38} />
        </TouchableOpacity>
      )}
    </View>
  );
};

/**
 * `flex: 1` gives the link the width that the delete button leaves, and `height: '100%'` makes the
 * full 80 of the row pressable.
 */
const useStyles = themed(theme => ({
  row: {height: 80, flexDirection: 'row', alignItems: 'center', paddingHorizontal: LAYOUT_INDENT},
  link: {flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center'},
  photo: {width: 48, height: 48},
  texts: {flex: 1, marginHorizontal: 16},
  name: {...Fonts.type.bold16, color: theme.text},
  count: {...Fonts.type.base14, color: theme.textMuted},
}));
