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

/** What any sheet can be opened with: its header, its size, and what else happens when it closes. */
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
  /** Takes the place of the close button on the right. */
  HeaderLeftIcon?: ComponentType;
  /** The left button then doesn't close the sheet. */
  onPressLeft?: () => void;
  /** Runs before the sheet closes by its own controls. */
  onPressHide?: () => void;
};

/**
 * The sheets that anybody can open by their name, and what each needs. `App/components/sheets/sheets.ts`
 * names their contents, which get these params as props, and the options beside them.
 */
export type SheetParams = {
  Text: {text?: string; textStyles?: StyleProp<TextStyle>};
  /** A text of the server, with its heading. */
  HtmlView: {text?: string | null; title?: string; textSelectable?: boolean; copyText?: boolean};
  /** A text whose addresses can be opened. */
  TextWithLinks: {text: string};
  /** A text with values that can be pressed: links, phones and mail addresses. */
  TemplateText: {template?: string; data?: Record<string, InlineLink>};
  Picker: {
    pickerData?: SwipeActionList;
    /** Item whose comparison status the menu shows, in place of the flag `inComparisonList`. */
    comparedItemId?: number;
    /** Path of the flag in the store that is true while the actions load, such as "cart.fetchingCart". */
    fetchingPath?: string;
  };
  /** A question and one or two buttons: either closes the sheet before it does anything else. */
  Confirmation: {
    title?: string;
    description?: string;
    buttonTitle?: string;
    onPress?: () => void;
    secondButtonTitle?: string;
    onSecondPress?: () => void;
    picture?: PictureSource;
  };
  /** Blocks that a server composed. */
  Block: {
    data?: BlockRecord[];
    /** Props for each of them, over its own. */
    componentProps?: object;
    /** The row that opened the sheet, and its list. */
    indexItem?: number;
    listKey?: string;
    edition?: number;
  };
  /** A choice of actions that a server names. */
  Handlers: {actions: readonly (NamedHandler & {Icon?: IconComponent})[]};
  /** What can be claimed of an order. */
  OrderItems: {orderId: number};
  /** The code with which one collects orders. */
  PickupCode: object;
  /** Why an order is to be cancelled: `reasons` are the server's. */
  OrderCancel: {orderId: number; reasons: {id: number; title?: string}[]};
  /** For organisers of joint purchases: whom to ask, the rules, and the end of the purchase. */
  PurchaseInfo: object;
  /** The participants' requests that the organiser has chosen, and what they come to. */
  PurchaseOrder: object;
  /** The organiser doesn't want a participant's request. */
  DeclineRequest: {requestId: number};
  /** Another way to pay for an order. */
  ChangePayment: {
    orderId: number;
    /** What the order costs, where the buyer comes from a list of several. */
    total?: number;
    /** The order can be paid from here, too. */
    withButton?: boolean;
  };
  /** Thanks for an application for money back. */
  RefundSent: object;
  /** How to reach the user's own manager. */
  Manager: {manager: Manager};
  /** The ways to write to the support. */
  Messengers: {messengers: readonly MessengerLink[]};
  /** The choice of the currency in which prices are shown. */
  Currency: object;
  /** Light, dark or as the system has it. */
  ColorScheme: object;
  /** How much of what was ordered the user has taken. */
  BuyOut: {buyOut: BuyOut};
  /** Greets whoever has just signed up. */
  Welcome: object;
  /** The wholesale prices of an item. */
  Wholesale: {itemSid?: number | string};
  /** The cart can't join an order any more. */
  PackedOrder: object;
  /** Why the cart can't be ordered yet. */
  MinimumSum: {minOrderSum: number};
  /** The way to the checkout has failed somewhere: it can be tried again. */
  CheckoutFailure: {request: {accepted?: string[]; isNewOrder?: boolean}};
  /** The cart has so many rows that its discounts aren't reckoned. */
  HeavyCart: object;
  /** What the discounts of the cart come to. */
  Discounts: {discountItems: CartDiscountLine[]; discountTotal?: CartDiscountLine};
  /** A company to buy for, by its tax number. */
  AddCounterparty: {withoutAutofocus?: boolean};
  DeleteCounterparty: {counterparty: ManagedCounterparty};
  /** Whom the user buys for. */
  ChooseCounterparty: object;
  /** The terms of a promotion with presents. */
  DiscountInfo: {giftDiscount: GiftDiscount};
  /** An item that a banner shows. */
  HotSpot: {itemId: number; onShown: (link: string) => void};
  /** Who pays for a banner. */
  Advertiser: Advertising & {route?: ActiveRoute; handlePressCopy: () => void};
  /** A guest wants to keep an item in the wish list. */
  WishSignIn: {onSuccess: () => void};
  /** Bought items that the buyer hasn't rated yet. */
  RateItems: {
    /** Those of the profile's page; else those that the home page asks about. */
    isProfile?: boolean;
  };
  /** What a list of goods can be filtered by. */
  Filters: {listId: string};
  /** The values of one of these filters: what is chosen there reaches the list at once. */
  OneFilter: {listId: string; filterKey: string};
  /** The ways to sort one kind of list: one of the constants' `sortType`. */
  Sort: {
    sortType: string;
    /** The order that the list came in, while none is chosen. */
    activeSort?: string;
    onSortSelected?: (sort: string) => void;
  };
  WishCollections: {
    /** The item for which a collection is chosen. */
    itemId?: number;
    route?: ActiveRoute;
    /** One was chosen, or has just been created. */
    onAddItemToCollection?: AddToCollection;
    /** Asks for a name only. */
    hideCollectionStep?: boolean;
    hideCollectionId?: number;
    /** The collection whose name changes. */
    updateCollection?: {id: number; name?: string};
    onRename?: (name: string) => void;
    onHideModal?: () => void;
  };
};

/** What a press runs, by its name. */
export type NamedHandler = {label: string; handler: string; handlerProps?: Record<string, unknown>};

export type SheetName = keyof SheetParams;

/** What a sheet is opened with; it may be left out when nothing is needed. */
type SheetArguments<Name extends SheetName> = object extends SheetParams[Name]
  ? [params?: SheetOptions & SheetParams[Name]]
  : [params: SheetOptions & SheetParams[Name]];

/** A sheet's name with its params. */
export type SheetRequest = {
  [Name in SheetName]: [typeModal: Name, ...SheetArguments<Name>];
}[SheetName];

/** Asks for one sheet, so that the compiler tells a mistake by that sheet's own params. */
export type ShowSheet<Action extends {type: string}> = {
  <Name extends SheetName>(typeModal: Name, ...params: SheetArguments<Name>): Action;
  type: Action['type'];
};

/** Any part of an open sheet's params, also of a record in them. */
export type SheetUpdate = {
  [Name in SheetName]: SheetOptions & {
    [Param in keyof SheetParams[Name]]?: Partial<SheetParams[Name][Param]>;
  };
}[SheetName];

/** Who advertises, and where the advertisement stands. */
export type Advertising = {
  name?: string;
  /** The advertisement's number in the state's register. */
  erid?: string;
  /** Where the banner leads. */
  url?: string;
  /** Without it nothing is reported. */
  bannerId?: number | string;
  placeId?: number;
  /** The banner's place among its neighbours, from 1. */
  index?: number;
};

/** A collection has been chosen for the item that was named, which has this entry in the wish list. */
export type AddToCollection = (
  collectionId: number,
  collectionName?: string,
  wishItemId?: number,
) => void;
