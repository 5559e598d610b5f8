import type {BadgeDescriptor} from './itemList';

/** Prices of an item, with the field names of item pages, cards and cart rows. */
export type ItemPrices = {
  main?: number;
  old?: number;
  discount?: number;
  bonus?: number;
  ref?: number;
  refUnit?: string;
  unit?: string;
  isPriceFixed?: boolean;
  /**
   * Only in cart rows. `sum` is the price of the whole row, `price` that of one piece, and
   * `oldPrice` that of one piece before the discount.
   */
  sum?: number;
  price?: number;
  oldPrice?: number;
};

export type ItemPhoto = string | {url_part?: string};

export type ItemCharacteristic = {
  label?: string;
  value?: string | number;
  values?: {value?: string | number; href?: string}[];
};

/** Colour, size or print in which an item is sold. */
export type ItemVariant = {
  id?: number;
  /** Item id of the variant. If undefined, `id` is the item id. */
  productId?: number;
  sid?: number;
  itemSid?: number;
  name?: string;
  /** "color" and "image" are shown as swatches, all other types as text. */
  type?: string;
  color?: string;
  imageUrl?: string;
  /** Whether the variant is sold at all. */
  isExist?: boolean;
  isInStock?: boolean;
  isMarkdown?: boolean;
  selected?: boolean;
  cartQty?: number;
  /** Link to the variant. If undefined, there is no page to open. */
  href?: string;
  price?: number;
};

/** All variants of one kind, such as the colours. */
export type ItemModifier = {
  title?: string;
  name?: string;
  type?: string;
  items?: ItemVariant[];
  sizesTableUrl?: string;
};

/**
 * Item from any service: item page, card in a list, cart row or recommendation. The services use
 * different names for prices, photos, ratings and age limits. Read these with the functions of
 * `App/helpers/item`.
 */
export type Item = {
  id: number;
  sid?: number;
  name?: string;
  description?: string;
  url?: string;
  categoryId?: number;
  category_id?: number;
  /** Algorithm that recommended the item. */
  algo?: string;

  isPriceFixed?: boolean;

  photos?: ItemPhoto[];
  videoCoverUrl?: string;
  videoFileUrl?: string;
  photo3dUrls?: string[];
  imageFragmentUrls?: string[];
  hasStretchedPhoto?: boolean;

  questionsCount?: number;

  modifier?: ItemModifier;
  modifiersCount?: number;
  /** Variants that replace those in `modifier`. */
  modifier_items?: {modifiers?: ItemVariant[]};

  badges?: ItemBadge[];
  /** How the badges of each type look. */
  typeBadges?: Record<string, BadgeDescriptor>;
  offer?: {id?: number; title?: string; expiration_date?: string};
  balanceInfo?: string;
  trademark?: {id?: number; name?: string; slug?: string};
  trademarkSlug?: string;
  country?: {id?: number; name?: string};
  size?: string;
  stuff?: string;
  hasDescription?: boolean;
  /** Number of times that the item was viewed, as text. */
  counter?: string;
  notices?: {text?: string}[];
  isAvailableInVurov?: boolean;
  nutritionFacts?: {label?: string; text?: string}[];
  hasAssembling?: boolean;
  markdownReason?: string;
  sizeTableLink?: string;
  files?: {id?: number; filename?: string; title?: string; url?: string; size?: number}[];
  properties?: {name?: string; items?: ItemCharacteristic[]}[];

  isExclusive?: boolean;
  isGift?: boolean;
  isOnlyForLegalEntities?: boolean;
};

/** Some services send 0 and 1 instead of booleans. */
type Flag = boolean | 0 | 1;

/** Item as the server sends it, with all names for its prices, photo, rating and age limit. */
export type ServerItem = Item & {
  price?: number;
  minPrice?: number;
  price_max?: number;
  oldPrice?: number;
  old_price?: number;
  prices?: ItemPrices | {value?: number}[];
  has_discount?: Flag;
  wholesale?: {id?: number; name?: string; price?: number; prices?: ItemPrices};
  wholesale_price?: number;
  wholesalePrice?: number;
  wholesale_price_unit?: number;
  wholesale_description?: string;
  price_per_square_meter?: number;
  price_per_linear_meter?: number;

  img?: string;
  img_url?: string;
  image?: string;
  imageSrc?: string;

  rating?: {value?: number; reviewsCount?: number};
  averageRating?: number;
  mean_rating?: number;
  meanRating?: number;
  commentsCount?: number;
  comments_count?: number;

  isAdult?: boolean;
  is_adult?: Flag;
  isProtected?: boolean;
  is_protected?: Flag;
};

/** Item in a catalogue list, in the wish list or among similar items. */
export type ProductCard = Pick<
  ServerItem,
  | 'id'
  | 'sid'
  | 'name'
  | 'description'
  | 'url'
  | 'photos'
  | 'videoCoverUrl'
  | 'badges'
  | 'balanceInfo'
  | 'prices'
  | 'wholesale'
  | 'rating'
  | 'modifier'
  | 'modifiersCount'
  | 'isAdult'
  | 'isOnlyForLegalEntities'
>;

export type ItemPageRecord = Omit<ProductCard, 'description' | 'modifiersCount' | 'videoCoverUrl'> &
  Pick<
    ServerItem,
    | 'categoryId'
    | 'counter'
    | 'files'
    | 'hasAssembling'
    | 'hasDescription'
    | 'hasStretchedPhoto'
    | 'imageFragmentUrls'
    | 'isAvailableInVurov'
    | 'isExclusive'
    | 'isGift'
    | 'isPriceFixed'
    | 'isProtected'
    | 'markdownReason'
    | 'notices'
    | 'nutritionFacts'
    | 'photo3dUrls'
    | 'properties'
    | 'questionsCount'
    | 'sizeTableLink'
    | 'trademarkSlug'
    | 'videoFileUrl'
  >;

/** Recommended item, or item on a page that the server composes. */
export type RecommendedItem = Pick<
  ServerItem,
  'id' | 'sid' | 'name' | 'imageSrc' | 'price' | 'oldPrice' | 'badges' | 'isAdult' | 'algo'
>;

export type HomeItem = Pick<
  ServerItem,
  | 'id'
  | 'sid'
  | 'name'
  | 'url'
  | 'image'
  | 'photos'
  | 'price'
  | 'old_price'
  | 'badges'
  | 'averageRating'
  | 'commentsCount'
  | 'is_adult'
  | 'algo'
>;

export type SearchHintItem = Pick<ServerItem, 'id' | 'sid' | 'name' | 'url' | 'price' | 'img'>;

/** Item found by its barcode, or item of a cart row. */
export type SiteItem = Pick<
  ServerItem,
  | 'name'
  | 'price'
  | 'price_max'
  | 'has_discount'
  | 'wholesale'
  | 'img'
  | 'photos'
  | 'url'
  | 'category_id'
  | 'trademark'
  | 'size'
  | 'stuff'
  | 'badges'
  | 'mean_rating'
  | 'comments_count'
  | 'is_adult'
  | 'is_protected'
>;

/** Part of a badge: a text, the URL of an icon, or the time at which a countdown ends. */
export type BadgeField = {type?: string; badgeType?: string; value?: string};

export type ItemBadge = {
  type?: string;
  textColor?: string;
  color?: string;
  bgColor?: string;
  /** Parts of the badge in order. A string is a key of `definitions`. */
  fields?: (string | BadgeField)[] | null;
  definitions?: Record<string, BadgeField>;
  link?: string;
  /** Takes precedence over `link`. */
  href?: string;
  hint?: {title?: string; textHtml?: string};
};

/**
 * Stock and quantity rules of an item in the selected city, and whether the user has it in the
 * cart, the wish list or other lists.
 */
export type ItemStatus = {
  id?: number;
  sid?: number;
  /** The item's cart row. `qty` is undefined after the user has removed the item from the cart. */
  cart_item?: {id?: number; qty?: number} | null;
  wish_item?: number | null;
  comparison_category_id?: number | null;
  is_in_waiting_list?: boolean;
  is_available_in_settlement?: boolean;
  is_enough?: boolean;
  balance?: number | string;
  price?: number;
  retailPrice?: number;
  min_qty?: number;
  max_qty?: number;
  qty_multiplier?: number;
  plural_name_format?: string;
  /** Number of pieces in a set. */
  in_set?: number;
  custom_qty_rules_data?: {on?: string} | null;
  qty_rules_data?: {from?: string; on?: string} | null;
  /** Metres per piece, for items sold by length. */
  linear_meters?: number;
  /** Whether the app shows the price of one piece instead of the whole set. */
  is_price_unit?: boolean;
  /** Whether the item is sold by weight. Quantities are then in units of 100 g. */
  is_weighted_goods?: boolean;
  /** Packing fee. Added if the user buys fewer than `count` pieces. */
  retail_fee_markup?: {
    cost?: number;
    count?: number;
    count_label?: string;
    templates?: {
      title?: string;
      description?: string;
      price_title?: string;
      modal_count_text?: string;
    };
  } | null;
};

export type ItemAttribute = {
  name: string;
  value?: string | number | boolean | null;
  url?: string;
  comments_count?: number;
};

export type ComparisonItem = Item & {
  groupedAttrs?: {sectionName: string; attrs?: ItemAttribute[] | null}[] | null;
};

/** Item in a comparison as the server sends it. Its ids are strings. */
export type ServerComparisonItem = Pick<ServerItem, 'name' | 'img' | 'price'> &
  Pick<ComparisonItem, 'groupedAttrs'> & {id: string; sid: string};

/**
 * Category in the breadcrumbs of an item. The list ends with the item's own category and its
 * siblings, which have the same `level`.
 */
export type Breadcrumb = {
  id: number;
  name?: string;
  slug?: string;
  is_leaf?: boolean;
  /** 1 for the top level of the catalogue. */
  level: number;
  is_only_for_legal_entities?: boolean;
};

/** Category in which the user compares items. */
export type ComparisonList = {
  id: number;
  name?: string;
  url?: string;
  photoUrl?: string;
  count?: number;
  isStretchedImages?: boolean;
};

/** Delivery method for an item, with its date and price. */
export type DeliveryTerm = {
  deliveryInfoDate?: string;
  deliveryInfoType?: string;
  /** Date and type in one text. */
  deliveryInfo?: string;
  /** 0 if the delivery is free. */
  cost?: number;
  total?: number;
  /** Surcharges on the whole order. An order for at least `sum` costs `markup` more. */
  deliveryConditions?: {sum?: number; markup?: number; isRemoteOnly?: boolean}[];
  messages?: Record<string, string>;
  /** Surcharge for an order in a joint purchase. */
  baseTariffJPMarkup?: number;
};

export type ItemDeliveryView = {items?: DeliveryTerm[]; partnerDeliveryServiceText?: string};

/** Delivery date of an item in a list. */
export type ItemDelivery = {
  id: number;
  deliveryDate?: string;
  deliveryDateInfo?: string;
  weightAndVolumeMarkup?: number | string;
};

/** Recommendations on an item's page, such as similar items or accessories. */
export type RecommendationStrip = {items?: RecommendedItem[]; name?: string; algo?: string};

/** Link from an item, for example to its trademark or category. */
export type ProductLink = {
  url?: string;
  title?: string;
  subtitle?: string;
  imageUrl?: string;
  /** Used if there is no `imageUrl`. */
  iconUrl?: string;
  iconUrlDark?: string;
  /** Name of the link in analytics. */
  eventName?: string;
};

/** Number of times that an item was viewed, as text. */
export type ItemViewCount = {item_sid?: number; text_counter?: string};
