import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {selectBuyer, selectCurrencyName} from 'App/store/user';
import {useRef} from 'react';
import {View} from 'react-native';
import {WishItemsBlock} from './WishItemsBlock';

/** Other prices need other recommendations. */
const useCurrentRecommendations = () => {
  const dispatch = useAppDispatch();
  const currency = useAppSelector(selectCurrencyName);
  const buyer = useAppSelector(selectBuyer);
  const terms = `${currency} ${buyer}`;
  const shownTerms = useRef(terms);
  useWhenInSight(() => {
    if (shownTerms.current !== terms) {
      shownTerms.current = terms;
      dispatch(catalogActions.personalRecommendationsRequest());
    }
  }, terms);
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
