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

/** Lists by page type, page id and place id. */
export type Banners = Record<string, Record<string, Record<string, BannerRecord[]>>>;

/** Keys of the user's own lists, which stand in the same maps as the other lists. */
export const USER_REVIEWS = 'userReview';
export const USER_QUESTIONS = 'userQuestions';
export const WISH_LIST = 'wishList';

/** The whole wish list, one of the user's own lists in it, or what a search finds there. */
export const toWishListKey = (collectionId?: number, isSearch?: boolean) =>
  [WISH_LIST, collectionId, isSearch && 'search'].filter(Boolean).join('-');

export const toComparisonKey = (listId: Id) => `comparison-${listId}`;

/** A list of goods, and what its answer told besides them. */
export type PagedItems = PagedList<Item> & {
  meta?: ItemListMeta;
  /** The parameters by which its goods are asked for, and its filters, too. */
  source?: ListSource;
  /** The query that the server searched for in place of the buyer's. */
  suggest?: SearchSuggest;
  /** What the server has chosen by itself of the list's filters: its items are those of this choice. */
  preferred?: FilterSelection;
  /** Among the results of a search. */
  banner?: BannerRecord;
  categoryChips?: CategoryChip[];
  /** The page of the shop that answers the query in place of goods. */
  redirectTo?: string;
};

export type PagedPromotions = PagedList<PromotionRecord>;

/** How far an item's own page has come. */
export type ItemPageState = {
  isLoading?: boolean;
  /** All of it is there, with amounts in the currency of this sign. */
  isLoaded?: boolean;
  currencySign?: string;
  hasFailed?: boolean;
  /** The server doesn't know the item. */
  isMissing?: boolean;
};

/** Terms count only where they were asked for: in one city and one currency. */
type ItemDeliveryState = {scope: string; terms?: ItemDeliveryView; hasFailed?: boolean};

/** The goods that go with an item, by kind, at the prices of the place that they were asked for. */
export type ItemRecommendations = {scope: string; strips: Record<string, RecommendationStrip>};

/**
 * What the catalogue's screens have loaded. Maps of lists are keyed by the list's id, mostly the key
 * of the route that shows it; maps of items by the item's id, where nothing else is said.
 */
export type CatalogState = {
  /** Those of comparisons and of the search by photo too. */
  itemLists: Record<string, PagedItems>;
  categoryId?: Id | null;
  personalRecommendations: Query<Item[]>;
  /** By the badge's type. */
  typeBadges?: Record<string, BadgeDescriptor>;

  filters: Record<string, Query<CatalogFilter[]>>;
  /** What is being chosen, and what the list shows: the same while nobody chooses. */
  draftFilters: Record<string, FilterSelection | null | undefined>;
  appliedFilters: Record<string, FilterSelection | null | undefined>;
  /** Ready choices of filters, and the one in force. */
  filterPages: Record<string, FilterPageRecord[]>;
  filterPage: Record<string, Partial<FilterPageRecord> | null>;
  /** How many items the choice leaves. */
  filterMetas?: Record<string, {count?: number} | undefined>;

  sorts: SortComponent[];
  /** They are on their way, and haven't failed before: lists wait for them. */
  areSortsPending?: boolean;

  /** All that is known of an item: of a page that was just opened no more than the card shows. */
  items: Record<string, Item>;
  itemPages: Record<string, ItemPageState | undefined>;
  /** By the key of an open item page: the item and the variants that it has shown. */
  openItems: Record<string, Id[]>;
  /** By the item's sid. */
  counters: Record<string, ItemViewCount>;
  /** By the item's sid and the kind of recommendation. */
  itemRecommendations: Record<string, ItemRecommendations>;
  /** By the item's sid. */
  failedRecommendations: Record<string, boolean>;
  /** By the item: the variant that is to take its place. */
  loadingVariants: Record<string, Id>;
  /** By the item: its variants failed to load, so that `itemModifierGroup` lacks them. */
  failedItemModifiers: Record<string, boolean>;
  itemsViewDelivery: Record<string, ItemDeliveryState | undefined>;
  /** By the item's sid. */
  itemOrdered: Record<string, ReviewPermission>;
  /** Counts the changes of the user's waiting list, except those made on its own page. */
  waitingListRevision: number;
  /** By the item's id, or by its sid. */
  breadcrumbs?: Record<string, Breadcrumb[]>;
  itemModifierGroup?: Record<string, ItemModifier[] | undefined>;
  productLinks?: Record<string, ProductLink[]>;

  /** By the item's id; the user's own under `USER_REVIEWS`. */
  reviews: Record<string, PagedList<ItemReview>>;
  photosReviews: Record<string, PagedList<PhotoReview>>;
  /** By the item's id: those that haven't arrived yet. */
  reviewDrafts: Record<string, ReviewDraft | undefined>;
  /** By the item's id: questions that were typed and not sent. */
  questionDrafts: Record<string, QuestionForm | undefined>;
  /** Bought items that wait for stars: in the home page's dialog and in the profile. */
  itemsForEvaluation?: EvaluationItem[] | null;
  itemsForWidgetEvaluation?: EvaluationItem[];

  /** Texts whose reaction is on its way to the server. */
  reacting: Record<string, true>;

  /** By the list's id: what was asked about an item, or by the user. */
  questions: Record<string, PagedList<ItemQuestion>>;

  /** What stands in the search field. What was searched for stands in the route of its results. */
  q: string;
  searchHint: Query<SearchHintsData>;
  /** For the empty search field. */
  searchRecommendations: Query<SearchRecommendation[]>;

  /** The tabs of the promotions. */
  offers: OfferType[] | null;
  hasOffersFailed: boolean;
  /** What promotions say of themselves, by their id. */
  offer: Record<string, Partial<VolumeDiscountRecord>>;
  giftsDiscount: GiftDiscount[] | null;
  volumeDiscounts: VolumeDiscountRecord[] | null;
  /** By the tab's type. */
  promoExtraPages: Record<string, PagedPromotions>;

  /** By the list's and the item's id. What was promised on another day is outdated until the next answer. */
  itemsDelivery: Record<string, Record<string, ItemDelivery & {isStale?: boolean}>>;

  banners: Banners;
  /** By page type and page id: the city that its banners are for. */
  bannerCities: Record<string, Record<string, number | undefined>>;
  /** Requests under way. */
  bannersRequestsCount: number;
  fetchingBanners: boolean;

  comparisonLists: Query<ComparisonList[]>;
  /** What is being added to the comparison or removed: an item by its id, a whole list by its key. */
  comparing: Record<string, true>;
};

/** The server doesn't know the ways to sort pickup points. Rising values stand under "desc". */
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

/** How the catalogue answers to one domain's actions. */
export type CatalogHandlers<Actions extends Creators> = HandlersOf<CatalogState, Actions>;
