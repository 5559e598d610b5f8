import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useTogether} from 'App/helpers/hooks/useTogether';
import {cartActions} from 'App/store/cart';
import {selectUserID} from 'App/store/user';
import {View} from 'react-native';
import {WishItemsBlock} from './WishItemsBlock';

/** What else the buyer may want: his wishes, then recommendations. */
export const CartFooter = () => {
  const dispatch = useAppDispatch();
  const hasRecommendations = useAppSelector(({catalog}) => !!catalog.personalRecommendations.data);
  const areWishesKnown = useAppSelector(
    state => !selectUserID(state) || !!state.wish.itemList.cart,
  );
  const [isDrawn, isInTime] = useTogether(hasRecommendations, areWishesKnown);
  return (
    <View testID="cartFooter">
      <WishItemsBlock isInTime={isInTime} />
      <RelatedItemsBlock
        isWaiting={hasRecommendations && !isDrawn}
        type={Constants.recommendationTypes._cart.id}
        isList
        isTrippleColumns={deviceConfig.isTablet}
        withLoader
        onUpdateItemInCart={() => dispatch(cartActions.getCartNoticesRequest())}
      />
    </View>
  );
};
