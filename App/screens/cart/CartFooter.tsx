import {useLastKnown} from 'App/components/forms/useLastKnown';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import {cartActions} from 'App/store/cart';
import {selectUserID} from 'App/store/user';
import {View} from 'react-native';
import {WishItemsBlock} from './WishItemsBlock';

/**
 * The user's favourites, then recommendations. If the favourites load late, they come after the
 * recommendations, so that nothing moves.
 */
export const CartFooter = () => {
  const dispatch = useAppDispatch();
  const hasRecommendations = useAppSelector(({catalog}) => !!catalog.personalRecommendations.data);
  const areWishesLoaded = useAppSelector(
    state => !selectUserID(state) || !!state.wish.itemList.cart,
  );
  const [isReady, areWishesInTime] = useWaitForParts(hasRecommendations, areWishesLoaded);
  // Late favourites stay below the recommendations, because moving them up later would shift the
  // recommendations.
  const areWishesBelow = useLastKnown(isReady && !areWishesInTime);
  const wishes = <WishItemsBlock key="wishes" />;
  const recommendations = (
    <RelatedItemsBlock
      key="recommendations"
      isWaiting={hasRecommendations && !isReady}
      type={Constants.recommendationTypes._cart.id}
      isList
      isTrippleColumns={deviceConfig.isTablet}
      withLoader
      onUpdateItemInCart={() => dispatch(cartActions.getCartNoticesRequest())}
    />
  );
  return (
    <View testID="cartFooter">
      {areWishesBelow ? [recommendations, wishes] : [wishes, recommendations]}
    </View>
  );
};
