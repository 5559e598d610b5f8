import type {BannerRecord} from 'App/api/records/banner';
import type {
  FilterPageRecord,
  OfferType,
  PromotionRecord,
  VolumeDiscountRecord,
} from 'App/api/records/catalog';
import type {CatalogFilter} from 'App/api/records/filters';
import type {GiftDiscount} from 'App/api/records/gift';
import type {
  Breadcrumb,
  ComparisonList,
  Item,
  ItemDelivery,
  ItemDeliveryView,
  ItemModifier,
  ItemViewCount,
  ProductLink,
  RecommendationStrip,
} from 'App/api/records/item';
import type {
  BadgeDescriptor,
  CategoryChip,
  FilterSelection,
  ItemListMeta,
  ListSource,
  SearchSuggest,
} from 'App/api/records/itemList';
import type {SortComponent} from 'App/api/records/list';
import type {ItemQuestion, QuestionForm} from 'App/api/records/question';
import type {
  EvaluationItem,
  ItemReview,
  PhotoReview,
  ReviewPermission,
} from 'App/api/records/review';
import type {SearchHintsData, SearchRecommendation} from 'App/api/records/search';
import {Constants} from 'App/config/Constants';
import type {Creators, HandlersOf} from 'App/store/actions';
import type {PagedList} from 'App/store/pagedList';
import type {Query} from 'App/store/query';
import type {ReviewDraft} from './reviews';

export type Id = number | string;

/** Lists of banners by page type, page id and place id. */
export type Banners = Record<string, Record<string, Record<string, BannerRecord[]>>>;

/** Keys of the user's own lists. They are stored in the same objects as other lists. */
export const USER_REVIEWS = 'userReview';
export const USER_QUESTIONS = 'userQuestions';
export const WISH_LIST = 'wishList';

/** Key of the list of all favourites, of a collection, or of a search in either. */
export const toWishListKey = (collectionId?: number, isSearch?: boolean) =>
  [WISH_LIST, collectionId, isSearch && 'search'].filter(Boolean).join('-');

export const toComparisonKey = (listId: Id) => `comparison-${listId}`;

export type PagedItems = PagedList<Item> & {
  meta?: ItemListMeta;
  /** Parameters of the requests for the list's items and filters. */
  source?: ListSource;
  /** Query that the server has used instead of the user's. */
  suggest?: SearchSuggest;
  /**
   * Filters that the server has selected automatically. The list contains the items that match
   * them.
   */
  preferred?: FilterSelection;
  /** Banner above the search results. */
  banner?: BannerRecord;
  categoryChips?: CategoryChip[];
  /** Link to a page that opens instead of search results. */
  redirectTo?: string;
};

export type PagedPromotions = PagedList<PromotionRecord>;

export type ItemPageState = {
  isLoading?: boolean;
  /** Whether the item has loaded completely. */
  isLoaded?: boolean;
  /**
   * Currency in which the item's prices have loaded. The user may have selected another one since.
   */
  currencySign?: string;
  hasFailed?: boolean;
  /** Whether the server doesn't have this item. */
  isMissing?: boolean;
};

/** Delivery terms of an item. `scope` is the city, currency and day for which they are valid. */
type ItemDeliveryState = {scope: string; terms?: ItemDeliveryView; hasFailed?: boolean};

/**
 * Recommended items by type. `scope` is the city, currency and day for which their prices are
 * valid.
 */
export type ItemRecommendations = {scope: string; strips: Record<string, RecommendationStrip>};

/**
 * Data of the catalogue's screens. Unless a comment says otherwise, objects are keyed by item id or
 * by list id. The id of a list is usually its route key.
 */
export type CatalogState = {
  /** Also contains comparisons and the results of photo searches. */
  itemLists: Record<string, PagedItems>;
  categoryId?: Id | null;
  personalRecommendations: Query<Item[]>;
  /** Appearance of badges, by their type. */
  typeBadges?: Record<string, BadgeDescriptor>;

  filters: Record<string, Query<CatalogFilter[]>>;
  /** The user's selection of filters. Same as `appliedFilters` until the user changes it. */
  draftFilters: Record<string, FilterSelection | null | undefined>;
  appliedFilters: Record<string, FilterSelection | null | undefined>;
  /** Predefined combinations of filters. */
  filterPages: Record<string, FilterPageRecord[]>;
  /** Predefined combination of filters that is applied. */
  filterPage: Record<string, Partial<FilterPageRecord> | null>;
  /** Number of items that match the draft filters. */
  filterMetas?: Record<string, {count?: number} | undefined>;

  sorts: SortComponent[];
  /** Whether the sort options are loading for the first time. Lists wait for them. */
  areSortsPending?: boolean;

  /** Data of items. If an item page has just opened, this is only the data from the card. */
  items: Record<string, Item>;
  itemPages: Record<string, ItemPageState | undefined>;
  /**
   * Ids of the item and the variants that an item page has shown, by the page's route key. Their
   * data is removed when the page closes.
   */
  openItems: Record<string, Id[]>;
  /** View counters, by the item's sid. */
  counters: Record<string, ItemViewCount>;
  /** Recommendations for an item, by its sid. */
  itemRecommendations: Record<string, ItemRecommendations>;
  /** Whether the recommendations for an item have failed to load, by its sid. */
  failedRecommendations: Record<string, boolean>;
  /** Id of the variant that will replace an item, by the item's id. */
  loadingVariants: Record<string, Id>;
  /**
   * Whether the variants of an item have failed to load and are therefore missing in
   * `itemModifierGroup`.
   */
  failedItemModifiers: Record<string, boolean>;
  itemsViewDelivery: Record<string, ItemDeliveryState | undefined>;
  /** The user's permission to write about an item, by the item's sid. */
  itemOrdered: Record<string, ReviewPermission>;
  /** Incremented when the waiting list changes outside its own page, so that the page reloads. */
  waitingListRevision: number;
  /** Breadcrumbs of an item, by its id, or by its sid if the id is unknown. */
  breadcrumbs?: Record<string, Breadcrumb[]>;
  itemModifierGroup?: Record<string, ItemModifier[] | undefined>;
  productLinks?: Record<string, ProductLink[]>;

  /** Reviews by the item's id. The user's own reviews are under `USER_REVIEWS`. */
  reviews: Record<string, PagedList<ItemReview>>;
  photosReviews: Record<string, PagedList<PhotoReview>>;
  /** Reviews that the server hasn't received completely, by the item's id. */
  reviewDrafts: Record<string, ReviewDraft | undefined>;
  /** Questions that the server hasn't received, by the item's id. */
  questionDrafts: Record<string, QuestionForm | undefined>;
  /** Purchased items that the home page asks the user to rate. */
  itemsForEvaluation?: EvaluationItem[] | null;
  /** Purchased items that the profile asks the user to rate. */
  itemsForWidgetEvaluation?: EvaluationItem[];

  /** Reviews and answers for which the user's like or dislike is still being sent. */
  reacting: Record<string, true>;

  /** Lists with the questions about an item, or with the user's own questions, by list id. */
  questions: Record<string, PagedList<ItemQuestion>>;

  /** Text in the search field. The query of a list of results is in its route params instead. */
  q: string;
  searchHint: Query<SearchHintsData>;
  /** Recommendations for an empty search field. */
  searchRecommendations: Query<SearchRecommendation[]>;

  /** Tabs with promotions. */
  offers: OfferType[] | null;
  hasOffersFailed: boolean;
  /** Details of promotions, by their id. */
  offer: Record<string, Partial<VolumeDiscountRecord>>;
  giftsDiscount: GiftDiscount[] | null;
  volumeDiscounts: VolumeDiscountRecord[] | null;
  /** Promotions by the type of their tab. */
  promoExtraPages: Record<string, PagedPromotions>;

  /**
   * Delivery dates by list id and item id. `isStale` marks dates from an earlier day until they
   * reload.
   */
  itemsDelivery: Record<string, Record<string, ItemDelivery & {isStale?: boolean}>>;

  banners: Banners;
  /** Id of the city that a page's banners are for, by page type and page id. */
  bannerCities: Record<string, Record<string, number | undefined>>;
  bannersRequestsCount: number;
  fetchingBanners: boolean;

  comparisonLists: Query<ComparisonList[]>;
  /**
   * Contains the ids of items that are being added or removed, and the keys (`toComparisonKey`) of
   * lists that are being removed.
   */
  comparing: Record<string, true>;
};

/**
 * Sort options for pickup points, because the server doesn't provide any. `asc` and `desc` are
 * swapped, which has no effect: each option has only the direction that its `default` names.
 */
export const PICKUP_SORT: SortComponent = {
  component: Constants.sortType.pickup,
  param: 'sort',
  default: 'cost',
  items: [
    {
      name: 'cost',
      label: 'По стоимости (По возрастанию)',
      desc: {label: 'По возрастанию', value: 'cost'},
      default: 'desc',
    },
    {
      name: '-cost',
      label: 'По стоимости (По убыванию)',
      asc: {label: 'По убыванию', value: '-cost'},
      default: 'asc',
    },
    {
      name: 'min_delivery_date',
      label: 'По дате (По возрастанию)',
      desc: {label: 'По возрастанию', value: 'min_delivery_date'},
      default: 'desc',
    },
    {
      name: '-min_delivery_date',
      label: 'По дате (По убыванию)',
      asc: {label: 'По убыванию', value: '-min_delivery_date'},
      default: 'asc',
    },
  ],
};

export const INITIAL_STATE: CatalogState = {
  itemLists: {},
  categoryId: null,
  personalRecommendations: {},

  filters: {},
  draftFilters: {},
  appliedFilters: {},
  filterPages: {},
  filterPage: {},

  sorts: [PICKUP_SORT],

  items: {},
  itemPages: {},
  openItems: {},
  counters: {},
  itemRecommendations: {},
  failedRecommendations: {},
  loadingVariants: {},
  failedItemModifiers: {},
  itemsViewDelivery: {},
  itemOrdered: {},
  waitingListRevision: 0,

  reviews: {},
  photosReviews: {},
  reviewDrafts: {},
  questionDrafts: {},

  reacting: {},

  questions: {},

  q: '',
  searchHint: {},
  searchRecommendations: {},

  offers: null,
  hasOffersFailed: false,
  offer: {},
  giftsDiscount: null,
  volumeDiscounts: null,
  promoExtraPages: {},

  itemsDelivery: {},

  banners: {},
  bannerCities: {},
  bannersRequestsCount: 0,
  fetchingBanners: false,

  comparisonLists: {},
  comparing: {},
};

export type CatalogHandlers<Actions extends Creators> = HandlersOf<CatalogState, Actions>;
