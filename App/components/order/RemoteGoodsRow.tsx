import type {CartItem} from 'App/api/records/cart';
import {Markup} from 'App/components/items/Markup';
import {RatingAndComments} from 'App/components/items/RatingAndComments';
import {ItemsLeftColumn} from 'App/components/items/row/ItemsLeftColumn';
import {rowStyles} from 'App/components/items/row/rowStyles';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getDescriptionItem} from 'App/helpers/item/itemDescription';
import {getItemRating} from 'App/helpers/item/ratings';
import {selectItemWeightAndVolumeMarkup} from 'App/store/catalog/delivery';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

/** Item in the cart that a partner ships. */
export const RemoteGoodsRow = ({item, testID}: {item: CartItem; testID?: string}) => {
  const {listId} = usePressOrigin();
  const markup = useAppSelector(state => selectItemWeightAndVolumeMarkup(state, item.id, listId));
  const styles = useStyles();
  const {average, reviewsCount} = getItemRating(item);
  // "Ромашка; 20 см; " → "Ромашка; 20 см."
  const description = getDescriptionItem(item).replace(/; $/, '.');
  return (
    <>
      <View style={rowStyles.row} testID={testID}>
        <View style={rowStyles.photoColumn}>
          <ItemsLeftColumn item={item} isSinglePhoto />
        </View>
        <View style={[rowStyles.textColumn, styles.texts]}>
          <FText style={styles.name} numberOfLines={2} testID="itemName">
            {item.name}
          </FText>
          {!!reviewsCount && (
            <RatingAndComments
              averageRating={average}
              commentsCount={reviewsCount}
              containerStyles={styles.rating}
            />
          )}
          {!!description && <FText style={styles.quiet}>{description}</FText>}
          <Markup markup={markup} />
          <FText style={styles.quiet} testID={`sid-${item.sid}`}>{`Артикул: ${item.sid}`}</FText>
          {!!item.qty && <FText style={styles.name}>{`${item.qty} шт.`}</FText>}
        </View>
      </View>
      <Separator />
    </>
  );
};

const useStyles = themed(theme => ({
  texts: {rowGap: 6},
  rating: {marginBottom: 0},
  name: {...Fonts.type.bold14, color: theme.text},
  quiet: {...Fonts.type.base12, color: theme.textSecondary},
}));
