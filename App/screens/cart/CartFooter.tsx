import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {cartActions} from 'App/store/cart';
import {View} from 'react-native';
import {WishItemsBlock} from './WishItemsBlock';

/** What else the buyer may want: his wishes, then recommendations. */
export const CartFooter = () => {
  const dispatch = useAppDispatch();
  return (
    <View testID="cartFooter">
      <WishItemsBlock />
      <RelatedItemsBlock
        type={Constants.recommendationTypes._cart.id}
        isList
        isTrippleColumns={deviceConfig.isTablet}
        withLoader
        onUpdateItemInCart={() => dispatch(cartActions.getCartNoticesRequest())}
      />
    </View>
  );
};
