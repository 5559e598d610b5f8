import {withoutKeys} from 'App/helpers/collections';
import {changeEntries} from 'App/store/pagedList';
import {resetSlice} from 'App/store/signOut';
import {mapValues} from 'es-toolkit/object/mapValues';
import {resetSorts} from './sorts';
import {
  type CatalogState,
  INITIAL_STATE,
  toComparisonKey,
  USER_QUESTIONS,
  USER_REVIEWS,
  WISH_LIST,
} from './state';

/**
 * Keeps the reviews of items for open pages. Removes the list of the user's own reviews, and the
 * user's reactions.
 */
const toPublicReviews = (reviews: CatalogState['reviews']): CatalogState['reviews'] =>
  mapValues(withoutKeys(reviews, USER_REVIEWS), pages =>
    changeEntries(pages, entries => entries.map(({userReaction: _own, ...review}) => review)),
  );

/** Keeps the questions about items, without the marks for the user's own questions and likes. */
const toPublicQuestions = (questions: CatalogState['questions']): CatalogState['questions'] =>
  mapValues(questions, pages =>
    changeEntries(pages, entries =>
      entries.map(question => ({
        ...question,
        isUser: false,
        answers: question.answers?.map(answer => ({
          ...answer,
          reactions: {...answer.reactions, isUserLiked: false},
        })),
      })),
    ),
  );

const OWN_LISTS = [WISH_LIST, toComparisonKey('')];

/** Removes the user's own lists: favourites and comparisons. */
const withoutOwn = <Value>(byList: Record<string, Value>) =>
  withoutKeys(
    byList,
    ...Object.keys(byList).filter(key => OWN_LISTS.some(own => key.startsWith(own))),
  );

/**
 * Fields that stay after a sign-out: public data with the state of its requests, and the current
 * filters and search text.
 */
// biome-ignore format: grouped by subject.
const KEPT_AFTER_SIGN_OUT: (keyof CatalogState)[] = [
  'itemLists', 'categoryId', 'typeBadges', 'sorts', 'areSortsPending',
  'filters', 'draftFilters', 'appliedFilters',
  'filterPages', 'filterPage', 'filterMetas',
  'items', 'itemPages', 'openItems', 'counters', 'breadcrumbs', 'productLinks',
  'itemRecommendations', 'failedRecommendations', 'itemModifierGroup', 'loadingVariants',
  'failedItemModifiers', 'itemsViewDelivery',
  'reviews', 'photosReviews', 'questions',
  'q', 'searchHint', 'searchRecommendations',
  'offers', 'offer', 'giftsDiscount', 'volumeDiscounts',
  'promoExtraPages', 'hasOffersFailed', 'itemsDelivery',
  'banners', 'bannerCities', 'bannersRequestsCount', 'fetchingBanners',
];

export const clearUserData = (state: CatalogState): CatalogState => ({
  ...resetSlice(state, INITIAL_STATE, KEPT_AFTER_SIGN_OUT),
  sorts: resetSorts(state.sorts),
  itemLists: withoutOwn(state.itemLists),
  filters: withoutOwn(state.filters),
  draftFilters: withoutOwn(state.draftFilters),
  appliedFilters: withoutOwn(state.appliedFilters),
  reviews: toPublicReviews(state.reviews),
  questions: toPublicQuestions(withoutKeys(state.questions, USER_QUESTIONS)),
});
