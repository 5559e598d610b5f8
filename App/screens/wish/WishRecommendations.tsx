import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';

/** Under the wish list. What gets a heart here belongs to no list on screen, which loads again. */
export const WishRecommendations = () => (
  <PressOriginProvider wishList={undefined}>
    <RelatedItemsBlock type={Constants.recommendationTypes._cart.id} isList isWishList />
  </PressOriginProvider>
);
