import type {ComparisonItem} from 'App/api/records/item';
import {Cart, CloseIcon} from 'App/components/icons';
import {CardHeart, CardName, CardPrices} from 'App/components/items/card/cardParts';
import {cornerStyles, ItemCard} from 'App/components/items/card/ItemCard';
import {ItemPhoto} from 'App/components/items/card/ItemPhoto';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {MoreButton} from 'App/components/items/MoreButton';
import {StockLine} from 'App/components/items/stockParts';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {selectIsComparisonChanging} from 'App/store/catalog/comparison';
import {selectStock} from 'App/store/itemStatus';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {useAddComparedToCart} from './useAddComparedToCart';
import {useUnavailableItemMenu} from './useUnavailableItemMenu';

type ComparisonItemCardProps = {
  item: ComparisonItem;
  /** Position among the `count` compared items, starting at 0. */
  index: number;
  count: number;
  categoryId: number;
  isStretched?: boolean;
  testID?: string;
};

/** Space above the photo. */
export const CARD_TOP = 12;

export const ComparisonItemCard = (props: ComparisonItemCardProps) => {
  const {item, index, count, categoryId, isStretched, testID} = props;
  const {id: itemId, sid: itemSid} = item;
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const openItem = useOpenItem(categoryId);
  const buy = useAddComparedToCart();
  const showActions = useUnavailableItemMenu(item, categoryId);
  const stock = useAppSelector(state => selectStock(state, itemId));
  // The item is already in the comparison, so a pending change can only be its removal.
  const isBeingRemoved = useAppSelector(state => selectIsComparisonChanging(state, itemId));
  const isInStock = stock === 'inStock';
  const position = index + 1;
  return (
    <View style={[styles.card, isBeingRemoved && styles.leaving]}>
      <ItemCard
        item={item}
        label={`Товар ${item.name ?? ''}`}
        onPress={() => openItem(item, position)}
        marks={
          isInStock ? (
            <CardHeart item={item} isInRow style={cornerStyles.right} />
          ) : (
            <MoreButton isOnPhoto style={cornerStyles.right} onPress={showActions} />
          )
        }
        testID={testID}
      >
        <ItemPhoto item={item} isStretched={isStretched} isDimmed={!isInStock} />
        {isInStock ? <CardPrices item={item} testID="itemPrice" /> : <StockLine stock={stock} />}
        <CardName item={item} testID="itemName" />
      </ItemCard>
      <View style={styles.footer}>
        <FText style={styles.position}>{`${position} из ${count}`}</FText>
        {isInStock && (
          <TouchableOpacity
            hitSlop={Metrics.hitSlopCloseButton}
            onPress={() => buy(item, position)}
            accessibilityRole="button"
            accessibilityLabel="Добавить в корзину"
            testID="addToCart"
          >
            <Cart color={styles.icon.color} />
          </TouchableOpacity>
        )}
      </View>
      <TouchableOpacity
        style={styles.remove}
        onPress={() =>
          dispatch(catalogActions.removeItemFromCompare({itemId, categoryId, itemSid}))
        }
        accessibilityRole="button"
        accessibilityLabel="Убрать товар из списка"
        testID="removeFromCompareButton"
      >
        <CloseIcon size={16} color={styles.position.color} />
        <FText style={styles.position}>Убрать товар</FText>
      </TouchableOpacity>
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {paddingHorizontal: 16, paddingTop: CARD_TOP},
  leaving: {opacity: 0.4, pointerEvents: 'none'},
  footer: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  icon: {color: theme.text},
  position: {...Fonts.type.base14, color: theme.textMuted},
  remove: {flexDirection: 'row', alignItems: 'center', columnGap: 4, height: 44},
}));
