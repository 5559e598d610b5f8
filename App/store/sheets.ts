import type {BlockRecord} from 'App/api/records/block';
import type {CartDiscountLine} from 'App/api/records/cart';
import type {GiftDiscount} from 'App/api/records/gift';
import type {
  BuyOut,
  InlineLink,
  ManagedCounterparty,
  Manager,
  MessengerLink,
} from 'App/api/records/user';
import type {IconComponent} from 'App/components/icons/glyph';
import type {SheetProps} from 'App/components/ui/sheet/Sheet';
import type {SwipeActionList} from 'App/components/ui/sheet/swipeActions';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import type {PictureSource} from 'App/platform/pictures/Picture';
import type {ComponentType} from 'react';
import type {StyleProp, TextStyle} from 'react-native';

export type SheetOptions = Pick<
  SheetProps,
  | 'headerDescription'
  | 'withCustomHeader'
  | 'headerStyles'
  | 'darkHeaderStyles'
  | 'headerDescriptionStyle'
  | 'headerDescriptionDarkStyle'
  | 'HeaderRightIcon'
  | 'headerLeftText'
  | 'isFullScreen'
  | 'coverScreen'
  | 'style'
  | 'topIndent'
  | 'onShowModal'
  | 'onLayout'
> & {
  titleModal?: string;
  hideHeader?: boolean;
  /** Icon of the left button. The close button on the right is then hidden. */
  HeaderLeftIcon?: ComponentType;
  /** Called instead of closing the sheet when the user presses the left button. */
  onPressLeft?: () => void;
  /**
   * Called when the user closes the sheet with one of its own controls, or presses the left button.
   */
  onPressHide?: () => void;
};

/**
 * Sheets that can be opened by name from anywhere, with their params.
 * `App/components/sheets/sheets.ts` maps the names to components, which get these params as props.
 */
export type SheetParams = {
  Text: {text?: string; textStyles?: StyleProp<TextStyle>};
  HtmlView: {text?: string | null; title?: string; textSelectable?: boolean; copyText?: boolean};
  /** Plain text. URLs in it become links. */
  TextWithLinks: {text: string};
  /** Text from the server with links, phone numbers and email addresses in it. */
  TemplateText: {template?: string; data?: Record<string, InlineLink>};
  Picker: {
    pickerData?: SwipeActionList;
    /** Id of the item whose comparison status the menu shows. Overrides `inComparisonList`. */
    comparedItemId?: number;
    /**
     * Path of a flag in the store, such as "cart.fetchingCart". While it is true, a loader replaces
     * the actions.
     */
    fetchingPath?: string;
  };
  /** Question with one or two buttons. Both close the sheet before they call their callback. */
  Confirmation: {
    title?: string;
    description?: string;
    buttonTitle?: string;
    onPress?: () => void;
    secondButtonTitle?: string;
    onSecondPress?: () => void;
    picture?: PictureSource;
  };
  /** Blocks that the server has composed. */
  Block: {
    data?: BlockRecord[];
    /** Props for every block. They override the block's own props. */
    componentProps?: object;
    /** Position of the row that opened the sheet, in the list with the key `listKey`. */
    indexItem?: number;
    listKey?: string;
    edition?: number;
  };
  Handlers: {actions: readonly (NamedHandler & {Icon?: IconComponent})[]};
  /** Items of an order that a claim can be about. */
  OrderItems: {orderId: number};
  /** Code that the user shows to collect orders. */
  PickupCode: object;
  /** Asks why the user cancels an order. `reasons` come from the server. */
  OrderCancel: {orderId: number; reasons: {id: number; title?: string}[]};
  /**
   * Information about an organiser's joint purchase: contacts, rules, and the button that closes it
   * for new requests.
   */
  PurchaseInfo: object;
  /** Summary of the participants' requests that the organiser has selected. */
  PurchaseOrder: object;
  /** Lets the organiser confirm that they decline a participant's request. */
  DeclineRequest: {requestId: number};
  ChangePayment: {
    orderId: number;
    /** Total of the order. Shown if the user comes from a list of several orders. */
    total?: number;
    /** Adds a button that pays for the order. */
    withButton?: boolean;
  };
  RefundSent: object;
  /** Contacts of the user's personal manager. */
  Manager: {manager: Manager};
  /** Messengers in which the user can write to the support. */
  Messengers: {messengers: readonly MessengerLink[]};
  Currency: object;
  ColorScheme: object;
  /** Explains the user's buyout rate: how much of their orders they have accepted. */
  BuyOut: {buyOut: BuyOut};
  /** Welcomes a user who has just signed up. */
  Welcome: object;
  Wholesale: {itemSid?: number | string};
  /** Says that the order is already packed, so that the cart can't be added to it. */
  PackedOrder: object;
  /** Says that the cart is below the minimum order value. */
  MinimumSum: {minOrderSum: number};
  /** Says that the checkout couldn't be opened, and offers to retry. */
  CheckoutFailure: {request: {accepted?: string[]; isNewOrder?: boolean}};
  /** Warns that too many rows of the cart are selected to calculate its discounts. */
  HeavyCart: object;
  Discounts: {discountItems: CartDiscountLine[]; discountTotal?: CartDiscountLine};
  /** Adds a company that the user buys for, by its tax number. */
  AddCounterparty: {withoutAutofocus?: boolean};
  DeleteCounterparty: {counterparty: ManagedCounterparty};
  /** Choice of the person or company that the user buys for. */
  ChooseCounterparty: object;
  /** Terms of a promotion with gifts. */
  DiscountInfo: {giftDiscount: GiftDiscount};
  /** Item that is marked on a banner. */
  HotSpot: {itemId: number; onShown: (link: string) => void};
  /** Says who has paid for a banner. */
  Advertiser: Advertising & {route?: ActiveRoute; handlePressCopy: () => void};
  /** Asks a guest to sign in to save an item to their favourites. */
  WishSignIn: {onSuccess: () => void};
  RateItems: {
    /** Shows the items of the profile page instead of those of the home page. */
    isProfile?: boolean;
  };
  Filters: {listId: string};
  /** Values of a single filter. The list changes as soon as the user confirms the selection. */
  OneFilter: {listId: string; filterKey: string};
  /**
   * Sort options of a list. `sortType` is a value from `Constants.sortType`, or a result of
   * `toOwnSortType`.
   */
  Sort: {
    sortType: string;
    /** Name of the option that is shown as selected until the user chooses one. */
    activeSort?: string;
    onSortSelected?: (sort: string) => void;
  };
  WishCollections: {
    /** Item that the user adds to a collection. */
    itemId?: number;
    route?: ActiveRoute;
    /** Called when the user has chosen or created a collection. */
    onAddItemToCollection?: AddToCollection;
    /** Shows only the field for the collection's name. */
    hideCollectionStep?: boolean;
    hideCollectionId?: number;
    /** Collection to rename. */
    updateCollection?: {id: number; name?: string};
    onRename?: (name: string) => void;
    onHideModal?: () => void;
  };
};

/** Button of a menu. `handler` is the name of the function that it runs. */
export type NamedHandler = {label: string; handler: string; handlerProps?: Record<string, unknown>};

export type SheetName = keyof SheetParams;

/** Arguments after the sheet's name. Optional if the sheet has no required params. */
type SheetArguments<Name extends SheetName> = object extends SheetParams[Name]
  ? [params?: SheetOptions & SheetParams[Name]]
  : [params: SheetOptions & SheetParams[Name]];

/** Name of a sheet, followed by its params. */
export type SheetRequest = {
  [Name in SheetName]: [typeModal: Name, ...SheetArguments<Name>];
}[SheetName];

/**
 * Type of the action creator that opens a sheet. Its generic parameter makes the compiler report
 * errors for the params of this sheet only.
 */
export type ShowSheet<Action extends {type: string}> = {
  <Name extends SheetName>(typeModal: Name, ...params: SheetArguments<Name>): Action;
  type: Action['type'];
};

/** Changed params of an open sheet. Objects in them can be partial. */
export type SheetUpdate = {
  [Name in SheetName]: SheetOptions & {
    [Param in keyof SheetParams[Name]]?: Partial<SheetParams[Name][Param]>;
  };
}[SheetName];

/** Advertiser and position of a banner. */
export type Advertising = {
  name?: string;
  /** Number of the advertisement in the state's register. */
  erid?: string;
  /** URL that the banner opens. */
  url?: string;
  /** If undefined, nothing is reported to analytics. */
  bannerId?: number | string;
  placeId?: number;
  /** Position of the banner among its neighbours, starting at 1. */
  index?: number;
};

/**
 * Called with the collection for the item. `wishItemId` is the id of the item's entry in the user's
 * favourites.
 */
export type AddToCollection = (
  collectionId: number,
  collectionName?: string,
  wishItemId?: number,
) => void;
