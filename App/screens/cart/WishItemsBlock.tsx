import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {ArrowTickRight} from 'App/components/icons';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectUserID} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

/** With fewer favourites, the block is hidden. */
const MIN_COUNT = 4;
/** From this many items on, the block links to the full list. */
const MANY = 20;

const updateItems = (items: readonly Item[], latestItems: readonly Item[]) =>
  items.map(item => latestItems.find(({id}) => id === item.id) ?? item);

/**
 * Returns the favourites that the user had when they opened the cart. If they remove one while the
 * cart is open, it stays visible until the next visit.
 */
const useShownWishes = () => {
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const userId = useAppSelector(selectUserID);
  const wishes = useAppSelector(({wish}) => wish.itemList.cart);
  const [shownItems, setShownItems] = useState<readonly Item[]>(Constants.array);
  const [lastWishes, setLastWishes] = useState<typeof wishes>();
  const [isNewVisit, setIsNewVisit] = useState(true);
  const hasNewList = wishes && wishes !== lastWishes;
  if (hasNewList) {
    setLastWishes(wishes);
    // On a new visit, show the whole list. During a visit, only update the data of the shown items,
    // for example their prices.
    setShownItems(isNewVisit ? wishes : updateItems(shownItems, wishes));
    setIsNewVisit(false);
  }
  useEffect(() => {
    if (isFocused && userId) {
      setIsNewVisit(true);
      dispatch(wishActions.smallWishListRequest());
    }
  }, [isFocused, userId, dispatch]);
  return userId ? shownItems : (Constants.array as readonly Item[]);
};

export const WishItemsBlock = () => {
  const total = useAppSelector(({wish}) => wish.meta?.cart?.totalCount ?? 0);
  const items = useShownWishes();
  const styles = useStyles();
  if (total < MIN_COUNT || !items.length) {
    return null;
  }
  const openWishes = () => {
    getInstance()?.navigate('TabWish', {
      screen: 'WishList',
      params: {popToTop: true},
    });
    IvuAnalytics.moreFromWishList();
  };
  return (
    <View testID="wishItemsBlock">
      <View style={styles.heading}>
        <FText style={styles.title} accessibilityRole="header">
          Ваше избранное
        </FText>
        {total >= MANY && (
          <TouchableOpacity
            style={styles.more}
            onPress={openWishes}
            accessibilityRole="button"
            testID="moreWish"
          >
            <FText style={styles.moreText}>Ещё</FText>
            <ArrowTickRight width={5} height={10} color={styles.moreText.color} />
          </TouchableOpacity>
        )}
      </View>
      <RelatedItemsBlock
        items={items}
        isWishList
        withCompare
        rsId="cart_wishlist"
        algo="wishlist"
        isTrippleColumns={deviceConfig.isTablet}
      />
      <Separator />
    </View>
  );
};

const useStyles = themed(theme => ({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: LAYOUT_INDENT,
    marginTop: 24,
    marginBottom: 16,
  },
  title: {...Fonts.type.bold20, color: theme.text},
  more: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  moreText: {...Fonts.type.bold14, color: theme.accent},
}));
