import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {selectCurrencyName} from 'App/store/user';
import {useRef} from 'react';
import {View} from 'react-native';
import {WishItemsBlock} from './WishItemsBlock';

/** Prices in another currency need other recommendations. */
const useCurrentRecommendations = () => {
  const dispatch = useAppDispatch();
  const currency = useAppSelector(selectCurrencyName);
  const shownCurrency = useRef(currency);
  useWhenInSight(() => {
    if (shownCurrency.current !== currency) {
      shownCurrency.current = currency;
      dispatch(catalogActions.personalRecommendationsRequest());
    }
  }, currency);
};

/** What else the buyer may want: his wishes, then recommendations. */
export const CartFooter = () => {
  const dispatch = useAppDispatch();
  useCurrentRecommendations();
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
