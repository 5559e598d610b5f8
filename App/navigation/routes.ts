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

/* Params of each route, besides those that all routes accept. There is a type for each group in
   `registry.ts`. `object` means that the route has no params of its own. */

/** Name of the open tab within the page. Undefined for the first tab. */
type ShownTab = {tab?: string};

export type MainRoutes = {
  /** The home page. `isVisibleModal` shows a thank-you message after a survey. */
  Catalog: {isVisibleModal?: boolean};
};

export type ListParams = {
  categoryId?: number;
  /** Category tree, if it isn't the catalogue's. */
  treeId?: number;
  treeCategoryId?: number;
  trademarkId?: number;
  volumeDiscountId?: number;
  giftDiscountId?: number;
  offerId?: number;
  seriesId?: number;
  attrId?: number;
  slice?: string;
  /** Id of a predefined set of filters. */
  filterPageId?: number;
  /** Items that come first until the user changes the sort order. */
  prioritySids?: string;
  sort?: string;
  selectedFilters?: FilterSelection;
  /** Path of the list on the website. */
  fullSlug?: string;
  /** Path of the list's category on the website. */
  fullUrlPath?: string;
  /** Prefix that the paths of the list's categories have on the website. */
  route?: string;
  /** Shows the items, even if the server has composed a page for the category. */
  isItemList?: boolean;
  /**
   * The server may have composed a page for the category if `isBlock` or `isBlockDesign` is true,
   * or `level` is 1.
   */
  isBlock?: boolean;
  isBlockDesign?: boolean;
  level?: number;
  /** Restrictions of the category, known before the category itself is loaded. */
  isAdult?: boolean;
  isOnlyForLegalEntities?: boolean;
  /**
   * Opened from the breadcrumbs of an item. If the list is empty, it explains that there are no
   * such items in the user's city.
   */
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
  /** `isAddition`: the items were added to an earlier order. */
  OrderDone: {orderId: number; isAddition?: boolean};
  /**
   * `paymentId`: the invoice, if it is known. `isSBP`: the user chooses a bank and pays in its app.
   */
  InstantPaymentGateway: {orderId: number; paymentId?: number; isSBP?: boolean};
  /** First step of the checkout. */
  OrderSteps: {
    /** An organiser orders the selected requests of a joint purchase, not their own cart. */
    isPurchase?: boolean;
  };
  OrderInfoStep: object;
  OrderPaymentStep: object;
  OrderDetailsStep: object;
  /** `fromPersonal`: the user manages the saved cards instead of selecting one. */
  PaymentCards: {fromPersonal?: boolean};
  ReadyForDeliveryItems: object;
};

export type OrdersRoutes = {
  /** Guests open this page with a link that contains a secret. The link is in `referer`. */
  CardPayment: {orderId?: number; orderID?: number; isSBP?: boolean; referer?: string};
  PaymentGateway: {
    orderId: number;
    paymentId: number;
    /** The user chooses a bank and pays in its app. */
    isSBP?: boolean;
    /** Number of the credit line to pay from. */
    contactNumber?: string;
    secret?: string;
    /**
     * The user has pressed a button to pay. If a URL has opened the page, this is missing, and the
     * page asks first.
     */
    isPressed?: boolean;
  };
};

/**
 * Server blocks and links use either name for the order id. Links may also nest it in `params`.
 * Read it with `getOrderId`.
 */
type OrderParams = {
  orderID?: number;
  orderId?: number;
  params?: {orderId?: number; referer?: string};
};

/**
 * `images` and `orderReceived`: photos of the ordered items, and the order date. If they are
 * missing, the form loads them.
 */
type FeedbackParams = OrderParams & {images?: string[]; orderReceived?: string};

export type OrderInfoRoutes = {
  OrderInfo: OrderParams & {
    /** "Back" returns to the previous page instead of the list of orders. */
    isOrderHistory?: boolean;
    /** The user has just paid for the order. */
    isOpenFromOrder?: boolean;
    isOpenedFromLink?: boolean;
  };
  ItemsNotIncluded: OrderParams;
  Check: {checkID: number};
  JPCancel: {orderID: number};
  JpOrganizerProfile: {jpOrganizerId: number};
  /** Cancels an order, or one of its invoices (`checkID`). */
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
  /** `page`: index of the story group to start with. */
  Story: {page?: number};
};

export type OtherItemListRoutes = {
  OtherItemList: {
    /**
     * "similar", "similarWaitingList", "orderSimilar", "accessories", "gift", or the id of a cart
     * notice.
     */
    listType?: string;
    itemId?: number;
    /** Sid of the item whose similar items or accessories are listed. */
    itemSid?: number;
    /** Name of the recommendation in analytics. */
    rsID?: string;
    /** Promotion whose gifts the user can choose from. */
    set_id?: number;
    /** Only set on the way to the checkout: the notices that the user has already accepted. */
    accepted?: string[];
    /** Comma-separated sids of items that a delivery service doesn't accept. */
    deliveryRestrictions?: string;
    isRussianPostRestricted?: boolean;
  };
};

export type ConsultantRoutes = {
  Consultant: object;
};

export type RefundFormRoutes = {
  /** `counterpartyId` preselects who gets the money. */
  RefundForm: {
    counterpartyId?: number;
    /** Finds the counterparty if the refund service has another id for it. */
    counterpartyName?: string;
    /** Claim that the bank details are for. */
    claimId?: number;
    /** URL of the form for another recipient, which opens on top of the user's own form. */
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
    /** Number of stars that the user has already selected. */
    rating?: number;
    /** Review to edit. Undefined for a new one. */
    review?: ItemReview;
    /** Opened from the sheet with items to rate. Afterwards, the user can rate the next item. */
    isOpenFromStack?: boolean;
    /** Opened from the items to rate in the profile, not from those on the home page. */
    isProfile?: boolean;
    /** A claim that the user starts from this form opens in the profile tab. */
    addTabProfileToClaim?: boolean;
  };
  /** `question`: the question to edit, or the text of a new one if it has no id. */
  CreateQuestion: {
    itemId?: number;
    question?: QuestionForm & Pick<ItemQuestion, 'itemName' | 'photoUrl'>;
  };
  SuccessReview: {isProfile?: boolean};
};

export type ItemRoutes = {
  ItemView: {itemId: number; itemSid?: number; categoryId?: number};
  ComparisonList: object;
  /** Compares the items of a category. Pass the name of the category as `subtitle`. */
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
    /** Pickup point that is selected when the map opens. */
    pointId?: number;
  };
  /** Delivery services of one category. */
  DeliveriesList: {
    deliveryCategoryId: number;
    /** Address for the courier. It is saved in the order together with the selected service. */
    address?: UserDeliveryAddress;
  };
  /** Bank search. `actions` are dispatched with the selected bank. */
  DaDataSearch: SearchBarParams & {actions?: {type: string; params?: Record<string, unknown>}[]};
  /** Company search. `chosenFor` determines where the selected company is saved. */
  LegalEntitiesSearch: SearchBarParams & {chosenFor: keyof typeof COMPANY_SEARCH_TARGETS};
  /** Address form for a delivery abroad, or by the organiser of a joint purchase. */
  DeliveryAddress: {serviceId?: number; organizerId?: number};
  /** Address search. `MapAddress` shows the selected address. */
  SearchAddress: {query?: string};
  MapAddress: object;
  AddressDetails: object;
  CityList: {
    /** Text from the search field in the header. */
    query?: string;
    /** Place in the app where the user changes their city, for analytics. */
    changedIn?: string;
  };
  DeliveryDetails: {
    pointId: number;
    /** The user is choosing a pickup point for a new order. */
    isOrdering?: boolean;
  };
  RemoteGoodsList: object;
  /** Reasons why delivery services or pickup points are unavailable. */
  RestrictedList: {items: DeliveryRestriction[]};
  Schedules: {
    pointId: number;
    /** First day of the schedule, as "YYYY-MM-DD". Defaults to today. */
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
  /** `value_reviews` and `value_questions`: numbers that the profile shows beside the link. */
  UserReviewsAndQuestions: ShownTab & {
    value_reviews?: number | string;
    value_questions?: number | string;
  };
  WaitingList: object;
  ChangePassword: object;
  /** Request for a reconciliation report. `counterpartyId` is preselected. */
  Reconciliation: {
    counterpartyId?: number;
    /** Tax number. Finds the company if the website has another id for it. */
    inn?: string;
    /** Restores the user's input after a failed request. */
    written?: ReconciliationAct;
  };
  CityAndCurrency: object;
  BonusInfo: object;
  PromoAndDiscounts: object;
};

/** Whether the search field in the header is open, and its text. */
type HistoryParams = {isSearch?: boolean; query?: string};

export type OrderHistoryRoutes = {
  OrderHistory: HistoryParams;
  GoodsOrderHistory: HistoryParams;
};

export type WishRoutes = {
  /**
   * Shows all favourites, or one of the user's own lists (`collectionId`). `popToTop` clears an
   * earlier search.
   */
  WishList: Pick<TabRootRefreshParams, 'refresh'> & {
    collectionId?: number;
    collectionName?: string;
    popToTop?: boolean;
  };
};

type OfClaim = {claimId: number};
type OfClaimedItem = OfClaim & {claimItemId: number};
/** `query`: text from the search field in the header. It filters the list of this step. */
type ClaimStepParams = OfClaim & {query?: string};

export type ClaimRoutes = {
  ClaimList: ShownTab;
  ClaimOrdersStep: ClaimStepParams;
  ClaimItemsStep: ClaimStepParams;
  ClaimView: OfClaim;
  /** `written` restores the user's input after a failed request. */
  ClaimCancel: OfClaim & {written?: {cancelReasonId: number; comment: string}};
  ClaimReason: OfClaim;
  ClaimItem: OfClaimedItem;
  /** Adds a comment if `isComment` is true, otherwise files. */
  ClaimItemEdit: OfClaimedItem & {isComment?: boolean};
  AddNotOrderedItemsToClaim: OfClaim;
  ClaimCamera: {
    onUpload: (files: AttachedFile[]) => void;
    onError: (failure: unknown) => void;
  };
};

/** `onSuccess` continues the action that the user had to sign in for. */
type SignInParams = {
  onSuccess?: () => void;
  onCancel?: () => void;
  /** Page to open after the sign-in. */
  navigateTo?: {name: string; params?: Record<string, unknown>};
};

export type AuthRoutes = {
  Login: SignInParams;
  Restore: object;
  /** The link from the password email, in `referer` or `params.referer`. */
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
    /**
     * Category that the user has selected above the results. "Back" first returns to the results of
     * all categories.
     */
    chipId?: number;
    /** Time of the search, to distinguish two searches for the same text. */
    searchedAt?: number;
  };
};

export type SearchPhotoRoutes = {
  /**
   * `name`: route that the camera was opened from. `isBox`: the camera scans the barcode of a box.
   */
  SearchPhoto: {name?: string; isBox?: boolean};
  /** Items that were found by a photo (`foundIds`), or that are in a box (`boxBarcode`). */
  SearchPhotoList: {foundIds?: string; boxBarcode?: string};
};

export type CartRoutes = {
  Cart: Pick<TabRootRefreshParams, 'refreshCart'>;
  CartNotices: object;
};

export type ReasonDeleteAccountRoutes = {
  ReasonDeleteAccount: object;
};

/** Screens that cover everything else, without a flow around them. */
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

export type CommonParams = HeaderParams & {
  /** Type of the page in analytics. */
  pageType?: string;
  /** Path of the page on the website, or the link that has opened the page. */
  referer?: string;
};

export type TabName = keyof typeof tabGroups;
export type FlowName = keyof typeof flows;

type NamesOf<Group> = Group extends unknown ? keyof Group & ScreenName : never;

/**
 * Page to open in a tab or flow. Without `screen`, the page that was open last appears, or the
 * first one.
 */
type PageIn<Groups extends readonly unknown[]> =
  | {screen?: undefined}
  | {
      [Name in NamesOf<Groups[number]>]: {
        screen: Name;
        /** `false` also opens the first page below this one, so that the user can go back. */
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

/**
 * Params of everything that can be opened. If a flow has the same name as its first screen, it
 * accepts the params of either.
 */
export type RouteParams = {
  [Name in RouteName]:
    | (Name extends ScreenName ? ParamsOf<Name> : never)
    | (Name extends TabName ? TabParams[Name] : never)
    | (Name extends FlowName ? FlowParams[Name] : never)
    | (Name extends 'Main' ? MainParams[Name] : never);
};
