import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {AddToCart} from 'App/components/cart/AddToCart';
import {Modifiers} from 'App/components/icons/lists';
import {ItemCheckBox} from 'App/components/ui/buttons/ItemCheckBox';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {hasSeveralPictures} from 'App/helpers/item/photos';
import {hasWholesale} from 'App/helpers/item/prices';
import {getOtherVariantsCount} from 'App/helpers/item/variants';
import {pluralize} from 'App/helpers/text/plurals';
import {selectStock} from 'App/store/itemStatus';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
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

/** Items of a list that can be chosen, several at once. */
type ItemSelection = {
  isSelected: (item: Item) => boolean;
  toggle: (item: Item) => void;
};

export type ItemCardsProps = {
  item: Item;
  /** Its place in the list, from 0. */
  index: number;
  /** Photos are higher than wide. */
  isStretched?: boolean;
  /** Keeps a line for badges, when a neighbour has some. */
  withBadges?: boolean;
  /** Keeps a line for the dots of photos, when a neighbour has some. */
  withDots?: boolean;
  /** Keeps a line for a wholesale price, when a neighbour has one. */
  withWholesale?: boolean;
  isWishList?: boolean;
  /** Among the items that could take another one's place. */
  isAnalog?: boolean;
  isSearch?: boolean;
  /** Says nothing of the numbers in which the item is sold. */
  hideRules?: boolean;
  selection?: ItemSelection;
  onLongPress?: (item: Item) => void;
  /** Offers more than the card has room for. */
  onShowModalActions?: (item: Item) => void;
  onPressAnalogs?: (item: Item) => void;
  testID?: string;
};

/** An item of a list whose items stand side by side. */
export const ItemCards = (props: ItemCardsProps) => {
  const restriction = useRestriction(props.item);
  return restriction ? (
    <ItemBlur item={props.item} restriction={restriction} isCards isStretched={props.isStretched} />
  ) : (
    <Card {...props} />
  );
};

const Card = (props: ItemCardsProps) => {
  const {item, index, isWishList, isAnalog, isSearch, isStretched, selection} = props;
  const {
    withDots = hasSeveralPictures(item),
    withBadges = hasBadges(item, HIDDEN_BADGES),
    withWholesale = hasWholesale(item),
  } = props;
  const openItem = useOpenItem();
  const stock = useAppSelector(state => selectStock(state, item.id));
  const isInStock = stock === 'inStock';
  const isStill = isWishList || isAnalog || isSearch;
  const hasRule = !isAnalog && !props.hideRules;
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
        selection ? (
          <ItemCheckBox isSelected={selection.isSelected(item)} style={cornerStyles.left} />
        ) : (
          <>
            <CardHeart item={item} />
            {isAnalog && <CompareToggle item={item} style={cornerStyles.right} />}
            {props.onShowModalActions && (
              <MoreButton
                isOnPhoto
                style={cornerStyles.right}
                onPress={() => props.onShowModalActions?.(item)}
              />
            )}
          </>
        )
      }
      controls={
        <>
          {stock === 'soldOut' && <WaitingListLink item={item} disabled={!!selection} />}
          {isWishList && isInStock && (
            <AnaloguesLink onPress={() => props.onPressAnalogs?.(item)} disabled={!!selection} />
          )}
          {(isInStock || (isWishList && stock === 'soldOut')) && (
            <>
              <RemainingStock item={item} />
              <AddToCart
                key={item.id}
                item={item}
                position={isWishList ? undefined : position}
                isCard
                widthRules={hasRule}
                switchToAnalog={!isInStock}
                disabled={!!selection}
                style={[styles.cart, !hasRule && styles.last]}
                testID={`itemViewAddToCart-${item.sid}`}
              />
            </>
          )}
        </>
      }
      testID={props.testID}
    >
      {isStill ? (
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
          <CardPrices item={item} isPair={withWholesale} testID="itemPrice" />
        </>
      ) : (
        <StockLine stock={stock} />
      )}
      {!isWishList && !isAnalog && <SplitInfoBar style={styles.strip} />}
      <CardName item={item} testID="itemName" />
      {isInStock && <CardRating item={item} isAny />}
      <OtherVariants item={item} />
    </ItemCard>
  );
};

const OtherVariants = ({item}: {item: Item}) => {
  const isDarkMode = useIsDarkMode();
  const count = getOtherVariantsCount(item);
  return (
    count > 0 && (
      <View style={styles.variants}>
        <Modifiers />
        <FText style={[styles.quiet, isDarkMode && styles.darkQuiet]}>
          {`+${count} ${pluralize(count, 'вариант', 'варианта', 'вариантов')}`}
        </FText>
      </View>
    )
  );
};

const AnaloguesLink = (props: {onPress: () => void; disabled: boolean}) => (
  <TouchableOpacity
    {...props}
    style={[styles.link, props.disabled && styles.disabled]}
    accessibilityRole="button"
  >
    <FText style={[styles.linkText, useIsDarkMode() && styles.darkLink]}>Аналоги товара</FText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  cart: {width: '100%'},
  // The rule would keep the next line of cards away.
  last: {marginBottom: 12},
  strip: {marginTop: 8},
  variants: {flexDirection: 'row', alignItems: 'center', columnGap: 4, marginTop: 8},
  quiet: {...Fonts.type.base12, color: Colors.grey38},
  darkQuiet: {color: Colors.darkSecondary},
  link: {marginBottom: 8},
  disabled: {opacity: 0.4},
  linkText: {...Fonts.type.bold14, color: Colors.taviBlue},
  darkLink: {color: Colors.lightBlueSky},
});
