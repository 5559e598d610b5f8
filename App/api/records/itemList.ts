import type {BannerRecord} from './banner';
import type {PageMeta} from './cart';
import type {CatalogFilter} from './filters';
import type {Item, ItemBadge} from './item';

/** By the filter's key: ids of values, two ends of a range, or `true` for a toggle. */
export type FilterSelection = Record<string, unknown>;

/** Which list of items is asked for, and which page of it. */
export type ItemListRequestParams = {
  itemListID?: string;
  page?: number;
  perPage?: number;
  sort?: string;
  selectedFilters?: FilterSelection | null;
  /** The filters of a link; count while none are selected. */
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
  /** The category was chosen among the chips, which reports tell. */
  isChips?: boolean;
  /** Novelties, hits, goods on sale … */
  slice?: string;
  /** The user's wishes, all of them or those of one collection. */
  isWish?: boolean;
  collectionId?: number;
  filterPageId?: number;
  /** By an item's sid: goods that can take its place, or that are bought along with it. */
  similarTo?: number | string;
  accessoriesOf?: number | string;
  /** A query that found nothing: what may do instead. */
  recommendedFor?: string;
  /** Goods that were found elsewhere, such as by a photo, in this order. */
  foundIds?: readonly number[];
  /** Of a box with an order: what is in it. */
  boxBarcode?: string;
  /** By their category: goods that the user compares. */
  comparisonId?: number;
  /** Just these goods, at the cart's prices where they are in it. */
  sids?: number[];
  /** The chosen ready-made filters by list. */
  filterPage?: Record<string, {id?: number} | null | undefined>;
  settlementId?: number;
  currency?: string;
};

/** Where a list's items come from: a category, a brand, a query … */
export type ListSource = Omit<
  ItemListRequestParams,
  'itemListID' | 'page' | 'sort' | 'selectedFilters' | 'filterPage' | 'settlementId' | 'currency'
>;

export type ItemListMeta = PageMeta & {
  totalCountWithoutFilters?: number;
  /** "vertical-rectangle": photos are higher than wide. */
  mainImageShape?: string;
  badges?: BadgeDescriptors;
};

/** How every badge of a type looks, and what it says when pressed. */
export type BadgeDescriptor = ItemBadge & {title?: string};

/** Some services list them, others send them by their type. */
export type BadgeDescriptors = BadgeDescriptor[] | Record<string, BadgeDescriptor>;

export type CategoryChip = {
  id: number;
  name?: string;
  image?: string;
  /** The picture is for adults. */
  needBlur?: boolean;
  isOnlyForLegalEntities?: boolean;
};

export type SubCategory = {
  id?: number;
  name?: string;
  /** A shorter name. */
  name_alias?: string;
  title?: string;
  /** Leads to a page of the site; only links of blocks have one, and no id. */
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

/** `type` tells how the query was corrected, such as "searchWithOr". */
export type SearchSuggest = {q?: string | null; type?: string};

export type ItemListResponse<Listed = Item> = {
  items?: Listed[];
  meta?: ItemListMeta;
  /** The query that the server searched for in place of the one it got. */
  suggest?: SearchSuggest;
  banners?: BannerRecord[];
  categoryChips?: CategoryChip[];
  /** The page to open in place of the list. */
  redirectTo?: string;
  subCategories?: SubCategory[];
};

export type FiltersResponse = {filters?: CatalogFilter[]; meta?: {count?: number}};
