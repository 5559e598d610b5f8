import type {BannerRecord} from './banner';
import type {PageMeta} from './cart';
import type {CatalogFilter} from './filters';
import type {Item, ItemBadge} from './item';

/**
 * Selected filters by their key: ids of values, the two ends of a range, or `true` for a toggle.
 */
export type FilterSelection = Record<string, unknown>;

export type ItemListRequestParams = {
  itemListID?: string;
  page?: number;
  perPage?: number;
  sort?: string;
  selectedFilters?: FilterSelection | null;
  /** Filters to use if `selectedFilters` is missing. */
  f?: FilterSelection | null;
  q?: string;
  categoryId?: number | string | null;
  treeId?: number | string;
  treeCategoryId?: number | string;
  trademarkId?: number | string;
  offerId?: number | string;
  seriesId?: number | string;
  attrId?: number | string;
  volumeDiscountId?: number | string;
  giftDiscountId?: number | string;
  prioritySids?: string;
  isPreferredCategory?: boolean;
  /** Whether the category was selected in the chips. Only for analytics. */
  isChips?: boolean;
  /** Part of the catalogue, such as new items, bestsellers or items on sale. */
  slice?: string;
  /** Load the user's wish list, or only the collection `collectionId`. */
  isWish?: boolean;
  collectionId?: number;
  filterPageId?: number;
  /**
   * `sid` of an item for which to load similar items. `accessoriesOf` loads its accessories
   * instead.
   */
  similarTo?: number | string;
  accessoriesOf?: number | string;
  /** Search query that found nothing. Loads recommendations instead. */
  recommendedFor?: string;
  /**
   * Ids of items that were found in another way, for example by a photo. The list keeps their
   * order.
   */
  foundIds?: readonly number[];
  /** Barcode on the box of an order. Loads the items in the box. */
  boxBarcode?: string;
  /** Id of a comparison category. Loads the items that the user compares there. */
  comparisonId?: number;
  /**
   * Load only these items of an order. Items in the cart get the prices of the cart, because only
   * these include the discounts.
   */
  sids?: number[];
  /** Selected ready-made filter of each list, keyed by the list's id. */
  filterPage?: Record<string, {id?: number} | null | undefined>;
  settlementId?: number;
  currency?: string;
};

/**
 * Defines where the items of a list come from, such as a category, a trademark or a search query.
 */
export type ListSource = Omit<
  ItemListRequestParams,
  'itemListID' | 'page' | 'sort' | 'selectedFilters' | 'filterPage' | 'settlementId' | 'currency'
>;

export type ItemListMeta = PageMeta & {
  totalCountWithoutFilters?: number;
  /** "vertical-rectangle" means that photos are higher than wide. */
  mainImageShape?: string;
  badges?: BadgeDescriptors;
};

/** How all badges of a type look, and the text that appears when the user presses one. */
export type BadgeDescriptor = ItemBadge & {title?: string};

/** Some services send a list, others an object keyed by the type. */
export type BadgeDescriptors = BadgeDescriptor[] | Record<string, BadgeDescriptor>;

export type CategoryChip = {
  id: number;
  name?: string;
  image?: string;
  /** Whether the image is for adults only. */
  needBlur?: boolean;
  isOnlyForLegalEntities?: boolean;
};

export type SubCategory = {
  id?: number;
  name?: string;
  /** Name to show instead of `name`. */
  name_alias?: string;
  title?: string;
  /** Website page to open if there is no `id`, as for links in server-driven blocks. */
  url?: string;
  imageSrc?: string;
  icon?: string;
  img?: string;
  photo_url?: string;
  level?: number;
  count?: number;
  parent_count?: number;
  productsCount?: number;
  full_slug?: string;
  fullUrlPath?: string;
  full_url_path?: string;
  is_block_design?: boolean;
  is_adult?: boolean;
  isOnlyForLegalEntities?: boolean;
};

/** `type` says how the server has corrected the query, for example "searchWithOr". */
export type SearchSuggest = {q?: string | null; type?: string};

export type ItemListResponse<Listed = Item> = {
  items?: Listed[];
  meta?: ItemListMeta;
  /** Query that the server searched for instead of the user's query. */
  suggest?: SearchSuggest;
  banners?: BannerRecord[];
  categoryChips?: CategoryChip[];
  /** Page to open instead of the list. */
  redirectTo?: string;
  subCategories?: SubCategory[];
};

export type FiltersResponse = {filters?: CatalogFilter[]; meta?: {count?: number}};
