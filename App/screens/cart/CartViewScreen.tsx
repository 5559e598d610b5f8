import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {MutableConstants} from 'App/config/MutableConstants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {selectIsSessionLost} from 'App/store/order/draftUpdate';
import {selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {CartFooter} from './CartFooter';
import {CartList} from './CartList';
import {CheckoutBar} from './CheckoutBar';
import {OrderInfoModal} from './OrderInfoModal';
import {useCart} from './useCart';
import {useHeavyCartWarning} from './useHeavyCartWarning';
import {useMergedCartNotice} from './useMergedCartNotice';

type CartState = 'loading' | 'failed' | 'empty' | 'filled';

const useCartState = (): CartState =>
  useAppSelector(({cart}) => {
    const {itemList, unavailableList, meta, info} = cart;
    if (itemList.length || unavailableList.length) {
      return 'filled';
    }
    if (cart.failedPage !== null || cart.unavailableLoad === 'failed') {
      return 'failed';
    }
    // Check `currentPage`, because `totalCount` may be set before the rows are loaded.
    const areRowsLoaded = meta?.currentPage !== undefined;
    return areRowsLoaded && !meta.totalCount && !info.notAvailableItemsCount ? 'empty' : 'loading';
  });

/**
 * Whether a part of the content above the rows is loaded. `loadCount` says how often it has loaded
 * so far. Responses for an empty cart don't count.
 */
const useHasLoaded = (loadCount: number, isEmpty: boolean) => {
  const [emptyCartCount, setEmptyCartCount] = useState(0);
  if (isEmpty && emptyCartCount !== loadCount) {
    setEmptyCartCount(loadCount);
  }
  return loadCount !== emptyCartCount;
};

/**
 * Delays the rows until the notices and the gift promotion above them are loaded, but not for long.
 * If these were added after the rows, they would push the rows away.
 */
const useRowDelay = (state: CartState) => {
  const noticeLoadCount = useAppSelector(({cart}) => cart.noticeLoadCount);
  const promotionLoadCount = useAppSelector(({gift}) => gift.promotionLoadCount);
  // Ignore responses for an empty cart, because they don't apply to items that are added later.
  const isEmpty = state === 'empty';
  const areNoticesLoaded = useHasLoaded(noticeLoadCount, isEmpty);
  const isPromotionLoaded = useHasLoaded(promotionLoadCount, isEmpty);
  const [areRowsShown, areNoticesInTime, isPromotionInTime] = useWaitForParts(
    state === 'filled',
    areNoticesLoaded,
    isPromotionLoaded,
  );
  return {areRowsShown, isTopLoaded: areNoticesInTime && isPromotionInTime};
};

const signIn = () => getInstance()?.navigate('SignScreens', {screen: 'Login'});

const CartContent = ({cart}: {cart: ReturnType<typeof useCart>}) => {
  const state = useCartState();
  const {areRowsShown, isTopLoaded} = useRowDelay(state);
  const isSessionLost = useAppSelector(selectIsSessionLost);
  const hasSum = useAppSelector(({cart: {info}}) => !!info.cart_summary_blocks?.cartTotalSum);
  if (state === 'failed') {
    return <RetryButton onPress={cart.refresh} withoutNavBar />;
  }
  if (state === 'empty') {
    return (
      <EmptyData
        type="cart"
        // After a lost session, the user gets their cart back by signing in again.
        handleLoginPress={isSessionLost ? signIn : undefined}
        footer={<CartFooter />}
      />
    );
  }
  if (state === 'loading' || !areRowsShown) {
    return <SkeletonLoader screen={skeletonLayouts.cartViewScreen} />;
  }
  return (
    <>
      <View style={[ApplicationStyles.flex, {overflow: 'hidden'}]}>
        <CartList cart={cart} isTopLoaded={isTopLoaded} />
        {hasSum && <OrderInfoModal />}
      </View>
      <CheckoutBar />
    </>
  );
};

const CartViewScreen = ({navigation, route}: ScreenProps<'Cart'>) => {
  const {top} = useSafeAreaInsets();
  // Set this before any request starts: the sagas store the item statuses under the screen's key.
  useEffect(() => {
    MutableConstants.screens.cart = route.key;
  }, [route.key]);
  const cart = useCart();
  const userId = useAppSelector(selectUserID);
  useHeavyCartWarning();
  useMergedCartNotice();

  // The tab bar calls `refreshCart` if the user presses the cart's tab again.
  const refresh = useEffectEvent(cart.refresh);
  useEffect(() => {
    navigation.setParams({refreshCart: () => refresh()});
  }, [navigation]);

  return (
    <Page style={{paddingTop: top}} testID="cartScreen">
      {/* Remount for another user. Otherwise, the differences from the guest's cart would be
          reported as news. */}
      <CartContent key={userId} cart={cart} />
    </Page>
  );
};

export default CartViewScreen;
