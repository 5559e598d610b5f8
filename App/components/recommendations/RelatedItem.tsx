import type {Item} from 'App/api/records/item';
import {Calculator} from 'App/components/cart/Calculator';
import {HIDDEN_BADGES} from 'App/components/items/badgeLabels';
import {CompareToggle} from 'App/components/items/CompareToggle';
import {
  CardBadges,
  CardHeart,
  CardName,
  CardPrices,
  CardRating,
} from 'App/components/items/card/cardParts';
import {cornerStyles, ItemCard} from 'App/components/items/card/ItemCard';
import {ItemPhoto} from 'App/components/items/card/ItemPhoto';
import {useOpenItem} from 'App/components/items/card/useOpenItem';
import {Price} from 'App/components/items/Price';
import {usePriceSign} from 'App/components/items/usePriceSign';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {isForAdults} from 'App/helpers/item/ageLimit';
import {getItemPrice} from 'App/helpers/item/prices';
import {getInstance} from 'App/navigation/navigationHandle';
import {itemInStockSelector, selectItemStatus} from 'App/store/itemStatus';
import {selectUserID, selectUserIsAdult, userActions} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type StyleProp, TouchableOpacity, View, type ViewStyle} from 'react-native';

/** Width of a card in a carousel. */
export const platformSizeRelated = deviceConfig.isTablet ? 196 : 160;

export type RelatedItemLook = {
  /** Shows the price that applies to the user, retail or wholesale. */
  isCard?: boolean;
  /** Like `isCard`, with the heart on the left. */
  isBlockCatalog?: boolean;
  isStretched?: boolean;
  withBadges?: boolean;
  useRatingBlock?: boolean;
  withCompare?: boolean;
  hideWish?: boolean;
};

type RelatedItemProps = RelatedItemLook & {
  relatedItem: Item;
  /** Position in the carousel, starting at 1. */
  position: number;
  /** Category that the item's page reports to analytics. */
  categoryId?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export const RelatedItem = (props: RelatedItemProps) => {
  const styles = useStyles();
  const {relatedItem: item, position, withCompare, isBlockCatalog} = props;
  const openItem = useOpenItem(props.categoryId);
  // Photos of items for adults are hidden until the user confirms their age.
  const isVeiled = !useAppSelector(selectUserIsAdult) && isForAdults(item);
  const isInStock = useAppSelector(state => itemInStockSelector(selectItemStatus(state, item.id)));
  const isCard = !!(props.isCard || isBlockCatalog);

  const renderMarks = () => {
    const isHeartLeft = withCompare || isBlockCatalog;
    return (
      <>
        {!props.hideWish && (
          <CardHeart item={item} style={isHeartLeft ? cornerStyles.left : cornerStyles.right} />
        )}
        {withCompare && <CompareToggle item={item} style={cornerStyles.right} />}
      </>
    );
  };
  const renderControls = () => {
    if (isVeiled) {
      return <AgeConfirmation />;
    }
    return (
      isInStock && (
        <Calculator
          item={item}
          hasButton
          buttonType="primaryS"
          stepperSize="S"
          testID={`itemViewAddToCart-${item.sid}`}
          isCard={isCard}
          position={position}
        />
      )
    );
  };

  return (
    <ItemCard
      item={item}
      label={`Товар ${item.name ?? ''}`}
      onPress={() => openItem(item, position, item.algo)}
      disabled={isVeiled}
      marks={!isVeiled && renderMarks()}
      controls={renderControls()}
      style={[styles.card, props.style]}
      testID={props.testID}
    >
      <ItemPhoto item={item} isStretched={props.isStretched} isVeiled={isVeiled} />
      {!isVeiled && props.withBadges && <CardBadges item={item} hideTypes={HIDDEN_BADGES} />}
      {isCard ? <CardPrices item={item} isOnlyIfSold /> : <PriceLine item={item} />}
      <CardName item={item} testID="itemName" />
      {props.useRatingBlock && <CardRating item={item} />}
    </ItemCard>
  );
};

const PriceLine = ({item}: {item: Item}) => {
  const styles = useStyles();
  const status = useAppSelector(state => selectItemStatus(state, item.id));
  const sign = usePriceSign(item.id);
  const {price, maxPrice} = getItemPrice(item, status);
  return (
    <View style={styles.price}>
      {!!price && status.is_available_in_settlement && (
        <Price
          price={price}
          oldPrice={maxPrice}
          currencySign={sign}
          isHorizontal
          maxSize={platformSizeRelated}
        />
      )}
    </View>
  );
};

const AgeConfirmation = () => {
  const {dispatch, getState} = useAppStore();
  const styles = useStyles();
  const confirm = () => {
    const userId = selectUserID(getState());
    if (userId) {
      dispatch(userActions.setIsMatureRequest(userId));
    } else {
      getInstance()?.navigate('SignScreens', {screen: 'Login', params: {pageType: 'auth'}});
    }
  };
  return (
    <TouchableOpacity onPress={confirm} accessibilityRole="button">
      <FText style={styles.confirm}>Подтвердить</FText>
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  card: {flexGrow: 0, width: platformSizeRelated, marginRight: 16},
  price: {minHeight: 20, marginTop: 8},
  confirm: {...Fonts.type.bold14, color: theme.accent},
}));
