/*
 * Builds the functions with which the app reports events to the collector. For a row of
 * `eventTable`, `toEvent` copies the fixed fields and then lets `addArgument` place each argument
 * where its target word says. Events that need renamed fields, fallbacks or conditions are written
 * by hand and go through `log`. Both ways end in `ivu.logEvent`, and page types that depend on a
 * route are worked out by `getPageType` at the time of the event.
 */
import {type EventRow, eventTable} from './eventTable';
import type {EventFields, Id, IvuCollector, IvuEvent} from './IvuCollector';
import type {Route, ScreenTracking} from './screenTracking';

/**
 * The place of a banner can come under any of three names. `bannerClick` and `bannerView` try them
 * in different orders, so a change to one fallback chain doesn't carry over to the other.
 */
type Banner = {
  id?: Id;
  url?: string | null;
  placeId?: Id;
  banner_place_id?: Id;
  place_id?: Id;
};

type ItemView = {
  /** 0 for items seen in a list. `sids` contains their numbers. */
  sid?: Id;
  sids?: Id[];
  categoryId?: Id;
  hasBalance?: 0 | 1;
  balances?: Id[];
  price?: number;
  /** Page type of the event, or the route from which it is derived. */
  place?: 'item' | Route;
};

/**
 * `addToCart` renames some of these fields and sends the rest under their own names. A field added
 * here therefore reaches the collector as it is, unless it is taken out there.
 */
type AddToCart = {
  sid: Id;
  categoryId?: Id;
  quantity: number;
  position: number;
  price: number;
  typeId: number;
  balance?: Id;
  route?: Route;
};

/**
 * Any argument may be undefined. Undefined fields aren't sent, but undefined entries of lists are
 * sent as null.
 */
type Operation<Args extends unknown[]> = (
  ...args: {[Index in keyof Args]: Args[Index] | null | undefined}
) => void;

/**
 * Takes the argument types of each function from its table row, so a new row gets a typed function
 * without further code.
 */
type Operations = {
  [Name in keyof typeof eventTable]: (typeof eventTable)[Name] extends EventRow<infer Args>
    ? Operation<Args>
    : never;
};

const append = (data: EventFields, list: string, entry: unknown) => {
  // Makes a new list instead of pushing, because the current one may belong to the table and be
  // shared by several rows, as `CLICK` is. For example, `popularFilter('brand')` sends ['click',
  // 'brand'] and leaves `CLICK` with its one entry.
  data[list] = [...((data[list] as unknown[]) ?? []), entry];
};

/** Adds an argument to an event. `target` is one of the words that `argTargets` explains. */
const addArgument = (
  event: IvuEvent,
  target: string,
  value: unknown,
  getPageType: ScreenTracking['getPageType'],
) => {
  const {d: data} = event;
  switch (target) {
    case 'name':
      event.n = String(value);
      break;
    case 'info':
      // Replaces the whole page info, so in `argTargets` this word has to stand before `route`, as
      // in `rsView`. After it, `route` would lose its page type.
      event.i = {...(value as object)};
      break;
    case 'page':
      event.i = {'page-type': value};
      break;
    case 'route':
      // Keeps the other info fields and sets only the page type. A missing route still gets here,
      // and `getPageType` then receives undefined.
      event.i = {...event.i, 'page-type': getPageType(value as Route)};
      break;
    case 'text':
      // The collector expects only text in this list.
      append(data, 'custom_str', typeof value === 'number' ? String(value) : value);
      break;
    case 'texts':
      // Replaces the list, including any fixed texts of the row, whereas `text` adds to them.
      data.custom_str = value;
      break;
    case 'number':
      append(data, 'custom_int', value);
      break;
    case 'number?':
      // Without an entry the list isn't even created: `gifts('view', undefined, 'cart')` has no
      // `custom_int`, while the target `number` would have added an undefined entry.
      if (value) {
        append(data, 'custom_int', value);
      }
      break;
    case 'numbers':
      data.custom_int = value;
      break;
    case 'float':
      append(data, 'custom_float', value);
      break;
    case 'balance':
      append(data, 'remaining_goods', value);
      break;
    default:
      data[target] = value;
  }
};

const toEvent = (
  {name, argTargets, fixed}: EventRow,
  args: unknown[],
  getPageType: ScreenTracking['getPageType'],
): IvuEvent => {
  // The rest pattern makes a shallow copy, so fields set on `data` don't end up in the table row,
  // which is used again for the next event. The page type is taken out because it belongs to the
  // info, not to the data.
  const {'page-type': page, ...data} = fixed;
  const event: IvuEvent = {n: name, d: data};
  if (page !== undefined) {
    event.i = {'page-type': page};
  }
  // Empty pieces are dropped because each remaining word is paired with the argument at the same
  // index; an extra space would otherwise shift the pairs.
  const targets = argTargets.split(' ').filter(Boolean);
  for (const [index, target] of targets.entries()) {
    // An argument that the caller left out is undefined here but still handled, so later entries
    // of a list keep their positions.
    addArgument(event, target, args[index], getPageType);
  }
  return event;
};

type Log = (name: string, data: EventFields, info?: EventFields) => void;
type ToPageInfo = (route?: Route) => EventFields;

/**
 * `isSearch` counts only together with `isFromList`; without the latter the category is the map,
 * even for a search.
 */
const getPickupPointCategory = (isFromList?: boolean, isSearch?: boolean): string => {
  if (!isFromList) {
    return 'checkout_pickup_point_map';
  }
  return isSearch ? 'checkout_pickup_point_search' : 'checkout_pickup_point_list';
};

const logPickupPoint = (log: Log, action: string, id: Id | undefined, category: string): void =>
  log('custom', {category, custom_str: [action, id]}, {'page-type': 'deliveries_map_screen'});

/**
 * If a banner has both a `placeId` and a `banner_place_id`, presses report the `placeId`, and views
 * the `banner_place_id`.
 */
const createBannerEvents = (log: Log, toPageInfo: ToPageInfo) => ({
  // An empty `link` also falls back to the banner's own address, because of `||`. The place uses
  // `??`, so a place id of 0 is kept. `position` is sent unchanged.
  bannerClick: (
    banner: Banner,
    position: number,
    categoryId?: Id | null,
    link?: string | null,
    route?: Route,
  ) =>
    log(
      'banner-click',
      {
        id: banner.id,
        place_id: banner.placeId ?? banner.banner_place_id ?? banner.place_id,
        num: position,
        url: link || banner.url,
        category_id: categoryId,
        type_id: 0,
      },
      toPageInfo(route),
    ),

  // Counts from 1: the banner at index 0 is sent as `num` 1. The page type is spread last and so
  // replaces a 'page-type' in `info`.
  bannerView: (
    banner: Banner,
    index: number,
    categoryId?: Id | null,
    info?: object | null,
    route?: Route,
  ) =>
    log(
      'banner',
      {
        id: banner.id,
        num: index + 1,
        place_id: banner.banner_place_id ?? banner.placeId ?? banner.place_id,
        url: banner.url,
        category_id: categoryId,
        type_id: 0,
      },
      {...info, ...toPageInfo(route)},
    ),
});

const createItemEvents = (log: Log, toPageInfo: ToPageInfo, ivu: IvuCollector) => ({
  itemView: ({sid, sids, categoryId, hasBalance, balances, price, place}: ItemView) =>
    log(
      'item-view',
      {
        sid,
        has_balance: hasBalance,
        category_id: categoryId,
        sids,
        remaining_goods: balances,
        price,
      },
      typeof place === 'string' ? {'page-type': place} : toPageInfo(place),
    ),

  // `sid`, `position` and `price` remain in `item`. The list of balances has one entry even if the
  // balance is unknown. `pfsID` and `prevReferer` are read from the collector when the item is
  // added, so they reflect its state at that moment.
  addToCart: ({categoryId, quantity, typeId, balance, route, ...item}: AddToCart) =>
    log(
      'add-to-cart',
      {
        ...item,
        category_id: categoryId,
        q: quantity,
        type_id: typeId,
        pfs_id: ivu.pfsID,
        remaining_goods: [balance],
      },
      {...toPageInfo(route), ref: ivu.prevReferer},
    ),

  addToWishList: (
    sid?: Id,
    categoryId?: Id | null,
    algo?: string | null,
    route?: Route,
    balances?: Id[] | null,
  ) =>
    log(
      'add-to-wishlist',
      {sid, category_id: categoryId, algo, pfs_id: ivu.pfsID, remaining_goods: balances},
      toPageInfo(route),
    ),

  addToCompare: (sid: Id, categoryId?: Id, algo?: string, route?: Route, balance?: Id) =>
    log(
      'add-to-compare',
      {
        compare_category_id: categoryId,
        sid,
        algo,
        pfs_id: ivu.pfsID,
        remaining_goods: [balance],
      },
      toPageInfo(route),
    ),

  // `pfs_id` is left out while the collector has none; otherwise it replaces a field of that name
  // in `data`.
  filterEvent: (data: object, route?: Route) =>
    log('filter', {...data, ...(ivu.pfsID && {pfs_id: ivu.pfsID})}, toPageInfo(route)),
});

const createCheckoutEvents = (log: Log) => ({
  checkoutClickElement: (
    action: string,
    element: string,
    pageType: string,
    group?: string | null,
    date?: string | null,
    position?: number | null,
    cost?: number | null,
  ) => {
    const data: EventFields = {category: 'checkout_click_element', custom_str: [action, element]};
    // The two texts are sent only as a pair. A group without a date is dropped, so the fourth text
    // is always the date.
    if (group && date) {
      data.custom_str = [action, element, group, date];
    }
    // Compares with undefined and null so that position 0 is still sent: position 0 with cost 250
    // gives [0, 250]. A cost without a position isn't sent.
    if (position !== undefined && position !== null) {
      data.custom_int = [position, cost];
    }
    log('custom', data, {'page-type': pageType});
  },

  // Position and cost go into both lists, as text and as numbers. With position 2, group 'a' and
  // cost 150, the texts are 'view', '2', 'a', '150' and the date, and the numbers are 2 and 150.
  checkoutDeliveryStage: (position: number, group: string, cost: number, date?: string | null) =>
    log(
      'custom',
      {
        category: 'checkout_delivery-stage-1-4',
        custom_str: ['view', String(position), group, String(cost), date],
        custom_int: [position, cost],
      },
      {'page-type': 'deliveries_list'},
    ),

  paymentCard: (isSaved: boolean) =>
    log(
      'custom',
      {category: 'save_payment_card', custom_str: [isSaved ? 'check' : 'uncheck']},
      {'page-type': 'payment_type'},
    ),

  checkoutPickupPointClick: (id?: Id, isFromList?: boolean, isSearch?: boolean) =>
    logPickupPoint(log, 'click', id, getPickupPointCategory(isFromList, isSearch)),

  checkoutPickupPointAdd: (id?: Id, isFromList?: boolean, isSearch?: boolean) =>
    logPickupPoint(log, 'add', id, getPickupPointCategory(isFromList, isSearch)),
});

/**
 * Returns functions that report events to the collector. Most of them come from `eventTable`. The
 * others combine or convert their arguments.
 */
export const createEventCatalogue = (ivu: IvuCollector, {getPageType}: ScreenTracking) => {
  const log: Log = (name, data, info) => ivu.logEvent({n: name, d: data, i: info});
  const toPageInfo: ToPageInfo = route => ({'page-type': getPageType(route)});

  // The functions are created once, but each call builds a new event from its row. The cast is
  // needed because `Object.fromEntries` loses the link between a name and its argument types.
  const tableEvents = Object.fromEntries(
    Object.entries<EventRow>(eventTable).map(([name, row]) => [
      name,
      (...args: unknown[]) => ivu.logEvent(toEvent(row, args, getPageType)),
    ]),
  ) as unknown as Operations;

  // Later spreads win, so a handwritten function would replace a table row of the same name.
  return {
    ...tableEvents,
    ...createBannerEvents(log, toPageInfo),
    ...createItemEvents(log, toPageInfo, ivu),
    ...createCheckoutEvents(log),

    /** `kind` is 1 if the app may show push messages, and 0 if it may not. */
    pushStatus: (kind: number, userId?: Id, route?: Route) =>
      log('push-status', {type_id: kind}, {...toPageInfo(route), 'user-id': userId}),

    downloadProfilePhoto: (action: string, detail = '') =>
      log(
        'custom',
        {category: 'profile_photo', custom_str: [action, detail]},
        {'page-type': 'menu_cabinet'},
      ),
  };
};
