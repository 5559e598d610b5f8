import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {AddToCart} from 'App/components/cart/AddToCart';
import {Modifiers} from 'App/components/icons/lists';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {hasSeveralPictures} from 'App/helpers/item/photos';
import {hasWholesale} from 'App/helpers/item/prices';
import {getOtherVariantsCount} from 'App/helpers/item/variants';
import {pluralize} from 'App/helpers/text/plurals';
import {selectStock} from 'App/store/itemStatus';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {HIDDEN_BADGES, hasBadges} from './badgeLabels';
import {CompareToggle} from './CompareToggle';
import {CardBadges, CardHeart, CardName, CardPrices, CardRating} from './card/cardParts';
import {cornerStyles, ItemCard} from './card/ItemCard';
import {ItemGallery} from './card/ItemGallery';
import {ItemPhoto} from './card/ItemPhoto';
import {useOpenItem} from './card/useOpenItem';
import {ItemBlur} from './ItemBlur';
import {MoreButton} from './MoreButton';
import {SplitInfoBar} from './SplitInfoBar';
import {RemainingStock, StockLine, WaitingListLink} from './stockParts';
import {useRestriction} from './useRestriction';

type ItemSelection = {
  isSelected: (item: Item) => boolean;
  toggle: (item: Item) => void;
};

export type ItemCardsProps = {
  item: Item;
  index: number;
  /** Shows photos in portrait format. */
  isStretched?: boolean;
  /** Reserves a line for badges if another card in the row has some. */
  withBadges?: boolean;
  /** Reserves a line for the photo dots if another card in the row has some. */
  withDots?: boolean;
  /** Reserves a line for the wholesale price if another card in the row has one. */
  withWholesale?: boolean;
  isWishList?: boolean;
  /** The card is in a list of similar items. */
  isAnalog?: boolean;
  isSearch?: boolean;
  /** Doesn't show in which quantities the item is sold. */
  hideRules?: boolean;
  selection?: ItemSelection;
  onLongPress?: (item: Item) => void;
  onShowModalActions?: (item: Item) => void;
  onPressAnalogs?: (item: Item) => void;
  testID?: string;
};

/**
 * Card in a list with several items per row. If the user may not see the item yet, the card only
 * shows why.
 */
export const ItemCards = (props: ItemCardsProps) => {
  const restriction = useRestriction(props.item);
  return restriction ? (
    <ItemBlur item={props.item} restriction={restriction} isCards isStretched={props.isStretched} />
  ) : (
    <Card {...props} />
  );
};

type PhotoButtonsProps = Pick<
  ItemCardsProps,
  'item' | 'isAnalog' | 'selection' | 'onShowModalActions'
>;

/** Buttons on the photo. While the user selects items, there is only a check box. */
const PhotoButtons = (props: PhotoButtonsProps) => {
  const {item, isAnalog, selection, onShowModalActions} = props;
  if (selection) {
    return <ItemCheckBox isSelected={selection.isSelected(item)} style={cornerStyles.left} />;
  }
  return (
    <>
      <CardHeart item={item} />
      {isAnalog && <CompareToggle item={item} style={cornerStyles.right} />}
      {onShowModalActions && (
        <MoreButton isOnPhoto style={cornerStyles.right} onPress={() => onShowModalActions(item)} />
      )}
    </>
  );
};

type PurchaseControlsProps = Pick<ItemCardsProps, 'item' | 'isWishList' | 'onPressAnalogs'> & {
  /** Position in the list, starting at 1. */
  position: number;
  stock: ReturnType<typeof selectStock>;
  /** Shows in which quantities the item is sold. */
  hasRule: boolean;
  disabled: boolean;
};

const PurchaseControls = (props: PurchaseControlsProps) => {
  const {item, isWishList, position, stock, hasRule, disabled} = props;
  const styles = useStyles();
  const isInStock = stock === 'inStock';
  const isSoldOut = stock === 'soldOut';
  const hasCartButton = isInStock || (isWishList && isSoldOut);
  return (
    <>
      {isSoldOut && <WaitingListLink item={item} disabled={disabled} />}
      {isWishList && isInStock && (
        <AnaloguesLink onPress={() => props.onPressAnalogs?.(item)} disabled={disabled} />
      )}
      {hasCartButton && (
        <>
          <RemainingStock item={item} />
          <AddToCart
            key={item.id}
            item={item}
            position={isWishList ? undefined : position}
            isCard
            widthRules={hasRule}
            // Offers similar items if a sold-out favourite can't be delivered.
            switchToAnalog={!isInStock}
            disabled={disabled}
            style={[styles.cart, !hasRule && styles.last]}
            testID={`itemViewAddToCart-${item.sid}`}
          />
        </>
      )}
    </>
  );
};

/**
 * Card of an item that the user may see. A press opens the item, or selects it if there is a
 * `selection`.
 */
const Card = (props: ItemCardsProps) => {
  const styles = useStyles();
  const {item, index, isWishList, isAnalog, isSearch, isStretched, selection} = props;
  const {
    withDots = hasSeveralPictures(item),
    withBadges = hasBadges(item, HIDDEN_BADGES),
    withWholesale = hasWholesale(item),
  } = props;
  const openItem = useOpenItem();
  const stock = useAppSelector(state => selectStock(state, item.id));
  const isInStock = stock === 'inStock';
  const hasSinglePhoto = isWishList || isAnalog || isSearch;
  const position = index + 1;

  const press = () => {
    if (selection) {
      selection.toggle(item);
      return;
    }
    openItem(item, position);
    if (isSearch) {
      IvuAnalytics.searchHint('productsHint', String(position), item.name ?? '');
    }
  };

  return (
    <ItemCard
      item={item}
      label={`Товар ${item.name ?? ''}`}
      onPress={press}
      isSelected={selection?.isSelected(item)}
      onLongPress={props.onLongPress && (() => props.onLongPress?.(item))}
      marks={
        <PhotoButtons
          item={item}
          isAnalog={isAnalog}
          selection={selection}
          onShowModalActions={props.onShowModalActions}
        />
      }
      controls={
        <PurchaseControls
          item={item}
          isWishList={isWishList}
          position={position}
          stock={stock}
          hasRule={!isAnalog && !props.hideRules}
          disabled={!!selection}
          onPressAnalogs={props.onPressAnalogs}
        />
      }
      testID={props.testID}
    >
      {hasSinglePhoto ? (
        <ItemPhoto item={item} isStretched={isStretched} isDimmed={!isInStock} />
      ) : (
        <ItemGallery
          item={item}
          listType="cards"
          isStretched={isStretched}
          isDimmed={!isInStock}
          withDots={withDots}
        />
      )}
      {isInStock ? (
        <>
          {withBadges && <CardBadges item={item} hideTypes={HIDDEN_BADGES} hasSecondLine />}
          <CardPrices item={item} hasSpaceForBoth={withWholesale} testID="itemPrice" />
        </>
      ) : (
        <StockLine stock={stock} />
      )}
      {!isWishList && !isAnalog && <SplitInfoBar style={styles.strip} />}
      <CardName item={item} testID="itemName" />
      {isInStock && <CardRating item={item} withLowRatings />}
      <OtherVariants item={item} />
    </ItemCard>
  );
};

const OtherVariants = ({item}: {item: Item}) => {
  const styles = useStyles();
  const count = getOtherVariantsCount(item);
  return (
    count > 0 && (
      <View style={styles.variants}>
        <Modifiers />
        <FText style={styles.quiet}>
          {`+${count} ${pluralize(count, 'вариант', 'варианта', 'вариантов')}`}
        </FText>
      </View>
    )
  );
};

const AnaloguesLink = (props: {onPress: () => void; disabled: boolean}) => {
  const styles = useStyles();
  return (
    <TouchableOpacity
      {...props}
      style={[styles.link, props.disabled && styles.disabled]}
      accessibilityRole="button"
    >
      <FText style={styles.linkText}>Аналоги товара</FText>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  cart: {width: '100%'},
  // Without the quantity rule, the card needs its own distance from the next row.
  last: {marginBottom: 12},
  strip: {marginTop: 8},
  variants: {flexDirection: 'row', alignItems: 'center', columnGap: 4, marginTop: 8},
  quiet: {...Fonts.type.base12, color: theme.textMuted},
  link: {marginBottom: 8},
  disabled: {opacity: 0.4},
  linkText: {...Fonts.type.bold14, color: theme.accent},
}));
