import type {BadgeDescriptor} from './itemList';

/** What an item costs, as item pages, cards and cart rows name it. */
export type ItemPrices = {
  main?: number;
  old?: number;
  discount?: number;
  bonus?: number;
  ref?: number;
  refUnit?: string;
  unit?: string;
  isPriceFixed?: boolean;
  /** Cart rows only: the whole row, one piece, and one piece before the discount. */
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

/** One of the colours, sizes or prints in which an item is sold. */
export type ItemVariant = {
  id?: number;
  /** Of the variant as an item, where `id` isn't that. */
  productId?: number;
  sid?: number;
  itemSid?: number;
  name?: string;
  /** "color", "image", or a text. */
  type?: string;
  color?: string;
  imageUrl?: string;
  /** It is for sale at all. */
  isExist?: boolean;
  isInStock?: boolean;
  isMarkdown?: boolean;
  selected?: boolean;
  /** How many of it are in the cart. */
  cartQty?: number;
  /** Where it is sold; without it there is nothing to open. */
  href?: string;
  price?: number;
};

/** The variants of one kind. */
export type ItemModifier = {
  title?: string;
  name?: string;
  type?: string;
  items?: ItemVariant[];
  sizesTableUrl?: string;
};

/**
 * An item of any of the services: item page, card in a list, cart row, recommendation. What each of them
 * names in its own way is read by the functions of `App/helpers/item`.
 */
export type Item = {
  id: number;
  sid?: number;
  name?: string;
  description?: string;
  url?: string;
  categoryId?: number;
  category_id?: number;
  /** Of the recommendation that it came from. */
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
  /** In place of those in `modifier`. */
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
  /** How often it was looked at. */
  counter?: string;
  notices?: {text?: string}[];
  isAvailableInVurov?: boolean;
  nutritionFacts?: {label?: string; text?: string}[];
  hasAssembling?: boolean;
  /** Why a marked-down item is cheaper. */
  markdownReason?: string;
  sizeTableLink?: string;
  files?: {id?: number; filename?: string; title?: string; url?: string; size?: number}[];
  properties?: {name?: string; items?: ItemCharacteristic[]}[];

  isExclusive?: boolean;
  isGift?: boolean;
  isOnlyForLegalEntities?: boolean;
};

/** Some services write 1 for true. */
type Flag = boolean | 0 | 1;

/** An item as it is sent, with all names for its prices, photo, rating and age limit. */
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

/** In the catalogue's lists, among wishes and among analogues. */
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

/** On its own page. */
export type ProductPage = Omit<ProductCard, 'description' | 'modifiersCount' | 'videoCoverUrl'> &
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

/** Recommended, or on a page that the server has composed. */
export type RecommendedItem = Pick<
  ServerItem,
  'id' | 'sid' | 'name' | 'imageSrc' | 'price' | 'oldPrice' | 'badges' | 'isAdult' | 'algo'
>;

/** On the home page. */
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

/** While a query is typed. */
export type SearchHintItem = Pick<ServerItem, 'id' | 'sid' | 'name' | 'url' | 'price' | 'img'>;

/** By a barcode, and in the rows of the cart. */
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

/** A piece of a badge: a text, the address of an icon, or the moment at which a countdown ends. */
export type BadgeField = {type?: string; badgeType?: string; value?: string};

export type ItemBadge = {
  type?: string;
  textColor?: string;
  color?: string;
  bgColor?: string;
  /** What it says, in order: keys of `definitions`, or the fields themselves. */
  fields?: (string | BadgeField)[] | null;
  definitions?: Record<string, BadgeField>;
  link?: string;
  /** Comes before `link`. */
  href?: string;
  hint?: {title?: string; textHtml?: string};
};

/** Stock, quantity rules and the buyer's own marks of one item, for the chosen settlement. */
export type ItemStatus = {
  id?: number;
  sid?: number;
  /** The item's cart row; `qty` is absent while a first addition is on its way. */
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
  /** Pieces in one set. */
  in_set?: number;
  custom_qty_rules_data?: {on?: string} | null;
  qty_rules_data?: {from?: string; on?: string} | null;
  /** Metres in one piece of goods sold by length. */
  linear_meters?: number;
  /** The price is for one piece of a set. */
  is_price_unit?: boolean;
  /** Sold by weight: quantities count units of 100 g. */
  is_weighted_goods?: boolean;
  /** Below `count` pieces the price grows by `cost`. */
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

/** An item of a comparison list, with its attributes by section. */
export type ComparisonItem = Item & {
  groupedAttrs?: {sectionName: string; attrs?: ItemAttribute[] | null}[] | null;
};

/** As it is sent, with its ids as texts. */
export type ServerComparisonItem = Pick<ServerItem, 'name' | 'img' | 'price'> &
  Pick<ComparisonItem, 'groupedAttrs'> & {id: string; sid: string};

/** One step of an item's path in the catalogue; the siblings of its own category stand last. */
export type Breadcrumb = {
  id: number;
  name?: string;
  slug?: string;
  is_leaf?: boolean;
  /** 1 for the root. */
  level: number;
  is_only_for_legal_entities?: boolean;
};

/** A category of which the buyer compares items. */
export type ComparisonList = {
  id: number;
  name?: string;
  url?: string;
  photoUrl?: string;
  count?: number;
  isStretchedImages?: boolean;
};

/** One way to get an item delivered. */
export type DeliveryTerm = {
  deliveryInfoDate?: string;
  deliveryInfoType?: string;
  /** Both in one text. */
  deliveryInfo?: string;
  /** 0 when free. */
  cost?: number;
  total?: number;
  /** From an order sum of `sum` on the whole order costs `markup` more. */
  deliveryConditions?: {sum?: number; markup?: number; isRemoteOnly?: boolean}[];
  messages?: Record<string, string>;
  /** For an order in a joint purchase. */
  baseTariffJPMarkup?: number;
};

export type ItemDeliveryView = {items?: DeliveryTerm[]; partnerDeliveryServiceText?: string};

/** When an item of a list can arrive. */
export type ItemDelivery = {
  id: number;
  deliveryDate?: string;
  deliveryDateInfo?: string;
  weightAndVolumeMarkup?: number | string;
};

/** Goods that go with an item: related ones, similar ones, accessories … */
export type RecommendationStrip = {items?: RecommendedItem[]; name?: string; algo?: string};

/** Leads from an item to its brand, its category … */
export type ProductLink = {
  url?: string;
  title?: string;
  subtitle?: string;
  imageUrl?: string;
  /** For lack of a picture. */
  iconUrl?: string;
  iconUrlDark?: string;
  /** Names the kind of link in the reports. */
  eventName?: string;
};

/** How often an item was looked at. */
export type ItemViewCount = {item_sid?: number; text_counter?: string};
