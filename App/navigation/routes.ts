import type {DeliveryRestriction, UserDeliveryAddress} from 'App/api/records/delivery';
import type {AttachedFile} from 'App/api/records/file';
import type {FilterSelection} from 'App/api/records/itemList';
import type {ItemQuestion, QuestionForm} from 'App/api/records/question';
import type {ItemReview} from 'App/api/records/review';
import type {ReconciliationAct} from 'App/api/records/user';
import type {FakeSearchBar} from 'App/components/search/FakeSearchBar';
import type {Reviewable} from 'App/helpers/item/reviews';
import type {ContentParams} from 'App/screens/content/ContentScreen';
import type {InfoParams} from 'App/screens/content/InfoScreen';
import type {COMPANY_SEARCH_TARGETS} from 'App/screens/counterparties/companySearchTargets';
import type {ComponentProps} from 'react';
import type {flows} from './flows';
import type {HeaderParams} from './header/NavBar';
import type {TabRootRefreshParams} from './tabBar/pressTab';
import type {tabGroups} from './tabs';

/*
 * What each route can be opened with, besides what any route takes: a type for each group of
 * `registry.ts`. `object` stands for nothing of its own.
 */

/** The one of a page's tabs that is open, if it isn't the first. */
type ShownTab = {tab?: string};

export type MainRoutes = {
  Catalog: {isVisibleModal?: boolean};
};

/** Which goods a list shows, and how. */
export type ListParams = {
  categoryId?: number;
  /** A category of another tree than the catalogue's. */
  treeId?: number;
  treeCategoryId?: number;
  trademarkId?: number;
  volumeDiscountId?: number;
  giftDiscountId?: number;
  offerId?: number;
  seriesId?: number;
  attrId?: number;
  slice?: string;
  /** A ready choice of filters. */
  filterPageId?: number;
  /** These stand first until the buyer sorts. */
  prioritySids?: string;
  sort?: string;
  selectedFilters?: FilterSelection;
  /** The list's path on the site, and that of its category. */
  fullSlug?: string;
  fullUrlPath?: string;
  /** The path that those of its categories begin with. */
  route?: string;
  /** The goods themselves, also where the server has composed a page. */
  isItemList?: boolean;
  /** The server has composed a page: any of these says so. */
  isBlock?: boolean;
  isBlockDesign?: boolean;
  level?: number;
  /** Known before the category's own record has come. */
  isAdult?: boolean;
  isOnlyForLegalEntities?: boolean;
  /** Comes from an item's page: the category needn't have anything in this city. */
  isBreadcrumbs?: boolean;
  isOpenedFromMain?: boolean;
};
type SearchBarParams = Pick<
  ComponentProps<typeof FakeSearchBar>,
  | 'query'
  | 'focus'
  | 'onChangeText'
  | 'onSubmit'
  | 'placeholder'
  | 'isDarkMode'
  | 'onPressBack'
  | 'maxLengthInput'
>;

export type CatalogRoutes = {
  PromoList: ListParams & {q?: string};
  Trademarks: ShownTab;
  TrademarkBushes: ListParams & {trademarkSlug?: string};
  TrademarkSearch: SearchBarParams;
  Category: ListParams;
  ItemList: ListParams;
};

export type IssueReportRoutes = {IssueReport: object};

export type PromotionsRoutes = {
  Promotions: {routeIndex?: number; tabName?: string};
};

export type CreateOrderRoutes = {
  ActiveOrders: object;
  /** `isAddition`: its goods were added to an earlier order. */
  OrderDone: {orderId: number; isAddition?: boolean};
  /** `paymentId`: the invoice, if it is known. `isSBP`: by the app of a bank that the buyer chooses. */
  InstantPaymentGateway: {orderId: number; paymentId?: number; isSBP?: boolean};
  /** The first step of the checkout; the others follow it. */
  OrderSteps: {
    /** An organiser orders what he has chosen of the requests to him, not his own cart. */
    isPurchase?: boolean;
  };
  OrderInfoStep: object;
  OrderPaymentStep: object;
  OrderDetailsStep: object;
  /** `fromPersonal`: they are looked after, not chosen from. */
  PaymentCards: {fromPersonal?: boolean};
  ReadyForDeliveryItems: object;
};

export type OrdersRoutes = {
  /** A guest's link has a secret, in its `referer`. */
  CardPayment: {orderId?: number; orderID?: number; isSBP?: boolean; referer?: string};
  PaymentGateway: {
    orderId: number;
    paymentId: number;
    /** By the app of a bank that the buyer chooses. */
    isSBP?: boolean;
    /** The credit line that pays. */
    contactNumber?: string;
    secret?: string;
    /** A button has led here. An address can't say so, and the page asks first. */
    isPressed?: boolean;
  };
};

/** Blocks and links name an order in either way, links perhaps one level deeper: `getOrderId` reads it. */
type OrderParams = {
  orderID?: number;
  orderId?: number;
  params?: {orderId?: number; referer?: string};
};

/** `images` and `orderReceived` tell what was ordered, and when; without them the form asks. */
type FeedbackParams = OrderParams & {images?: string[]; orderReceived?: string};

export type OrderInfoRoutes = {
  OrderInfo: OrderParams & {
    /** The way back leads to where the buyer came from, not to the list of his orders. */
    isOrderHistory?: boolean;
    /** The buyer has just paid. */
    isOpenFromOrder?: boolean;
    isOpenedFromLink?: boolean;
  };
  ItemsNotIncluded: OrderParams;
  Check: {checkID: number};
  JPCancel: {orderID: number};
  JpOrganizerProfile: {jpOrganizerId: number};
  /** Of an order, or else of one of its invoices. */
  OrderCancel: {orderID?: number; checkID?: number; buttonTitle?: string};
  OrderFeedbackForm: FeedbackParams;
};

export type NotInStockOrderItemsRoutes = {
  NotInStockOrderItems: {uri: string};
};

export type JPRoutes = {
  JPMain: object;
  JPCancel: {orderID: number};
  JPRequestInfo: {requestId: number};
  JPOpen: object;
};

export type StoryRoutes = {
  /** `page`: the group of stories to begin with, from 0. */
  Story: {page?: number};
};

export type OtherItemListRoutes = {
  OtherItemList: {
    /** "similar", "similarWaitingList", "orderSimilar", "accessories", "gift", or the id of a notice of the cart. */
    listType?: string;
    /** The item that the others are similar to, or belong to. */
    itemId?: number;
    itemSid?: number;
    /** How the recommendation is reported. */
    rsID?: string;
    /** The promotion whose gifts are offered. */
    set_id?: number;
    /** On the way to the checkout: the notices that the buyer has accepted before. */
    accepted?: string[];
    /** Sids of goods that a delivery service refuses, with a comma in between. */
    deliveryRestrictions?: string;
    isRussianPostRestricted?: boolean;
  };
};

export type ConsultantRoutes = {
  Consultant: object;
};

export type RefundFormRoutes = {
  /** For whom; else the buyer chooses. */
  RefundForm: {
    counterpartyId?: number;
    /** Where the refund service knows him by another id. */
    counterpartyName?: string;
    /** The claim that waits for these details. */
    claimId?: number;
    /** Of the form for somebody else, which lies over the buyer's own. */
    uri?: string;
  };
  RefundScanPassport: object;
  PinCode: object;
  ChangeRefundPhone: object;
};

export type QuestionAndReviewRoutes = {
  Reviews: {itemId: number; isGift?: boolean};
  Review: {itemId: number; reviewId: number};
  PhotosReviews: {itemId: number; initialPhotoIndex?: number};
  Questions: {itemId: number};
  CreateReview: {
    item: Reviewable;
    /** Stars that were pressed on the way here. */
    rating?: number;
    /** What changes, if it isn't a new one. */
    review?: ItemReview;
    /** Opened from the sheet with all that waits for stars: the next one is offered afterwards. */
    isOpenFromStack?: boolean;
    /** That sheet showed the profile's items. */
    isProfile?: boolean;
    addTabProfileToClaim?: boolean;
  };
  /** With a question: changes that one, or asks it if it has no id. */
  CreateQuestion: {
    itemId?: number;
    question?: QuestionForm & Pick<ItemQuestion, 'itemName' | 'photoUrl'>;
  };
  SuccessReview: {isProfile?: boolean};
};

export type ItemRoutes = {
  ItemView: {itemId: number; itemSid?: number; categoryId?: number};
  ComparisonList: object;
  /** By the category, whose name is the subtitle. */
  ComparisonItems: {categoryId: number};
};

export type DeveloperRoutes = {
  DeveloperMenu: object;
  DeviceInfo: object;
  IconsScreen: object;
  BlockComponent: object;
  BlockBook: object;
  BlockTest: object;
  ResponseRecord: {areFailures?: boolean};
};

export type ContentRoutes = {
  Info: InfoParams;
  Content: ContentParams;
  ContentClosable: ContentParams;
  ContentSubmit: ContentParams;
  InfoPage: {infoPageId: number};
};

export type VerificationRoutes = {
  VerificationScreen: {isForStaff?: boolean};
  ChangeOrderPhone: object;
  OrderPhoneConfirmation: object;
};

export type DeliveryRoutes = {
  DeliveriesMapScreen: {
    /** The pickup point that it opens with. */
    pointId?: number;
  };
  /** The services of one category. */
  DeliveriesList: {
    deliveryCategoryId: number;
    /** Where the buyer would like the courier to go: the order takes it together with the service. */
    address?: UserDeliveryAddress;
  };
  /** `actions` take over the chosen bank. */
  DaDataSearch: SearchBarParams & {actions?: {type: string; params?: Record<string, unknown>}[]};
  /** The chosen company becomes a part of what it was looked for. */
  LegalEntitiesSearch: SearchBarParams & {chosenFor: keyof typeof COMPANY_SEARCH_TARGETS};
  /** An address for a service abroad, or for an organiser of joint purchases. */
  DeliveryAddress: {serviceId?: number; organizerId?: number};
  /** Finds the address that `MapAddress` shows. */
  SearchAddress: {query?: string};
  MapAddress: object;
  AddressDetails: object;
  CityList: {
    /** What is typed in the header. */
    query?: string;
    /** Where the buyer changes his city, for analytics. */
    changedIn?: string;
  };
  DeliveryDetails: {
    pointId: number;
    /** Of the checkout, whose order can go there. */
    isOrdering?: boolean;
  };
  RemoteGoodsList: object;
  /** Why services or points can't be had. */
  RestrictedList: {items: DeliveryRestriction[]};
  Schedules: {
    pointId: number;
    /** The first day, "YYYY-MM-DD"; today when absent. */
    date?: string;
  };
  SavedPickupPoints: object;
};

export type JPOrganizersRoutes = {
  JPOrganizer: object;
  JPPickupList: {organizerId: number};
};

export type ProfileRoutes = {
  Profile: Pick<TabRootRefreshParams, 'refreshProfile'>;
  PersonalData: object;
  Notifications: object;
  /** The numbers that the profile shows. */
  UserReviewsAndQuestions: ShownTab & {
    value_reviews?: number | string;
    value_questions?: number | string;
  };
  WaitingList: object;
  ChangePassword: object;
  /** For whom; else the buyer chooses. */
  Reconciliation: {
    counterpartyId?: number;
    /** The tax number, where the site knows the company by another id. */
    inn?: string;
    /** An order that didn't arrive. */
    written?: ReconciliationAct;
  };
  CityAndCurrency: object;
  BonusInfo: object;
  PromoAndDiscounts: object;
};

/** The header's search field is open, and what it looks for. */
type HistoryParams = {isSearch?: boolean; query?: string};

export type OrderHistoryRoutes = {
  OrderHistory: HistoryParams;
  GoodsOrderHistory: HistoryParams;
};

export type WishRoutes = {
  /** The whole wish list, without a search from before if `popToTop`, or one of the user's own lists in it. */
  WishList: Pick<TabRootRefreshParams, 'refresh'> & {
    collectionId?: number;
    collectionName?: string;
    popToTop?: boolean;
  };
};

type OfClaim = {claimId: number};
type OfClaimedItem = OfClaim & {claimItemId: number};
/** What the header's search looks for in the step's list. */
type ClaimStepParams = OfClaim & {query?: string};

export type ClaimRoutes = {
  ClaimList: ShownTab;
  ClaimOrdersStep: ClaimStepParams;
  ClaimItemsStep: ClaimStepParams;
  ClaimView: OfClaim;
  /** `written`: what has been refused. */
  ClaimCancel: OfClaim & {written?: {cancelReasonId: number; comment: string}};
  ClaimReason: OfClaim;
  ClaimItem: OfClaimedItem;
  /** Adds a comment, or files. */
  ClaimItemEdit: OfClaimedItem & {isComment?: boolean};
  AddNotOrderedItemsToClaim: OfClaim;
  ClaimCamera: {
    onUpload: (files: AttachedFile[]) => void;
    onError: (failure: unknown) => void;
  };
};

/** Who needed a signed-in user goes on in `onSuccess`. */
type SignInParams = {
  onSuccess?: () => void;
  onCancel?: () => void;
  /** The page that was wanted. */
  navigateTo?: {name: string; params?: Record<string, unknown>};
};

export type AuthRoutes = {
  Login: SignInParams;
  Restore: object;
  /** The link from the mail. */
  ResetPassword: {referer?: string; params?: {referer?: string}};
};

export type SignUpRoutes = {
  SignUp: SignInParams;
};

export type SocialRoutes = {
  SocialLogin: ContentParams;
  SocialSignUp: ContentParams;
};

export type SearchRoutes = {
  Search: object;
  SearchContent: {isOpenedFromMain?: boolean};
  SearchItemList: ListParams & {
    q: string;
    isOpenedFromLink?: boolean;
    /** The category that was chosen among the results: the way back leads to all of them. */
    chipId?: number;
    /** Tells a search from an earlier one for the same words. */
    searchedAt?: number;
  };
};

export type SearchPhotoRoutes = {
  /** `name` is the route that the camera was opened from. `isBox`: it looks for the barcode of a box. */
  SearchPhoto: {name?: string; isBox?: boolean};
  /** The goods that a photo found, or those in a box. */
  SearchPhotoList: {foundIds?: string; boxBarcode?: string};
};

export type CartRoutes = {
  Cart: Pick<TabRootRefreshParams, 'refreshCart'>;
  CartNotices: object;
};

export type ReasonDeleteAccountRoutes = {
  ReasonDeleteAccount: object;
};

/** Screens over everything else, which belong to no flow. */
export type RootRoutes = {
  ImageViewer3d: {photos: string[]};
  OrderFeedbackForm: FeedbackParams;
};

export type ScreenRoutes = MainRoutes &
  CatalogRoutes &
  IssueReportRoutes &
  PromotionsRoutes &
  CreateOrderRoutes &
  OrdersRoutes &
  OrderInfoRoutes &
  NotInStockOrderItemsRoutes &
  JPRoutes &
  StoryRoutes &
  OtherItemListRoutes &
  ConsultantRoutes &
  RefundFormRoutes &
  QuestionAndReviewRoutes &
  ItemRoutes &
  DeveloperRoutes &
  ContentRoutes &
  VerificationRoutes &
  DeliveryRoutes &
  JPOrganizersRoutes &
  ProfileRoutes &
  OrderHistoryRoutes &
  WishRoutes &
  ClaimRoutes &
  AuthRoutes &
  SignUpRoutes &
  SocialRoutes &
  SearchRoutes &
  SearchPhotoRoutes &
  CartRoutes &
  ReasonDeleteAccountRoutes &
  RootRoutes;
export type ScreenName = keyof ScreenRoutes;

/** What any route takes: its header, and what analytics report. */
export type CommonParams = HeaderParams & {
  /** The kind of page and its address. */
  pageType?: string;
  referer?: string;
};

export type TabName = keyof typeof tabGroups;
export type FlowName = keyof typeof flows;

type NamesOf<Group> = Group extends unknown ? keyof Group & ScreenName : never;

/** A page in a tab or a flow; without one it shows its first, or the one that was left open. */
type PageIn<Groups extends readonly unknown[]> =
  | {screen?: undefined}
  | {
      [Name in NamesOf<Groups[number]>]: {
        screen: Name;
        /** `false`: the first page lies below, for the way back. */
        initial?: boolean;
      } & (object extends ScreenRoutes[Name]
        ? {params?: ParamsOf<Name>}
        : {params: ParamsOf<Name>});
    }[NamesOf<Groups[number]>];

type ParamsOf<Name extends ScreenName> = ScreenRoutes[Name] & CommonParams;

type TabParams = {[Name in TabName]: PageIn<(typeof tabGroups)[Name]>};
type FlowParams = {[Name in FlowName]: PageIn<(typeof flows)[Name]['groups']>};
type MainParams = {
  Main: {[Name in TabName]: {screen: Name; params?: TabParams[Name]; initial?: boolean}}[TabName];
};

export type RouteName = ScreenName | TabName | FlowName | 'Main';

/** All that can be opened. A flow can have the name of its first screen, and then takes the params of either. */
export type RouteParams = {
  [Name in RouteName]:
    | (Name extends ScreenName ? ParamsOf<Name> : never)
    | (Name extends TabName ? TabParams[Name] : never)
    | (Name extends FlowName ? FlowParams[Name] : never)
    | (Name extends 'Main' ? MainParams[Name] : never);
};
