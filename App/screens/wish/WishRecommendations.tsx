import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';

type WishRecommendationsProps = {
  /** The list above is too long to load again whenever something gets a heart here. */
  isListLong?: boolean;
};

const IN_NO_COLLECTION = {};

/** Under the wish list. */
export const WishRecommendations = ({isListLong}: WishRecommendationsProps) => (
  <PressOriginProvider wishList={isListLong ? IN_NO_COLLECTION : undefined}>
    <RelatedItemsBlock type={Constants.recommendationTypes._cart.id} isList isWishList />
  </PressOriginProvider>
);
