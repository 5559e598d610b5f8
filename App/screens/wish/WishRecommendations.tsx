import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';

type WishRecommendationsProps = {
  /**
   * Whether the list above has several pages. Then adding an item here doesn't reload the list,
   * because all its pages would load again.
   */
  isListLong?: boolean;
};

/** Any `wishList`, even an empty one, prevents the reload of the favourites. */
const WITHOUT_RELOAD = {};

export const WishRecommendations = ({isListLong}: WishRecommendationsProps) => (
  <PressOriginProvider wishList={isListLong ? WITHOUT_RELOAD : undefined}>
    <RelatedItemsBlock type={Constants.recommendationTypes._cart.id} isList isWishList />
  </PressOriginProvider>
);
