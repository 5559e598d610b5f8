import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';

type WishRecommendationsProps = {
  /**
   * Whether the list above has several pages. If so, it doesn't reload each time the user adds an
   * item here.
   */
  isListLong?: boolean;
};

/** With a `wishList`, adding an item doesn't reload the favourites. */
const WITHOUT_RELOAD = {};

/** Recommended items below the favourites. */
export const WishRecommendations = ({isListLong}: WishRecommendationsProps) => (
  <PressOriginProvider wishList={isListLong ? WITHOUT_RELOAD : undefined}>
    <RelatedItemsBlock type={Constants.recommendationTypes._cart.id} isList isWishList />
  </PressOriginProvider>
);
