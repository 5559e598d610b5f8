import {type EventRow, eventTable} from './eventTable';
import type {EventFields, Id, IvuCollector, IvuEvent} from './IvuCollector';
import type {Route, ScreenTracking} from './screenTracking';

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

/** Any argument may be undefined. Undefined fields aren't sent. */
type Operation<Args extends unknown[]> = (
  ...args: {[Index in keyof Args]: Args[Index] | null | undefined}
) => void;

type Operations = {
  [Name in keyof typeof eventTable]: (typeof eventTable)[Name] extends EventRow<infer Args>
    ? Operation<Args>
    : never;
};

/**
 * Lists in the event's data, by the word that stands for them in `argTargets`. The argument is
 * appended to the list.
 */
const LISTS: Partial<Record<string, string>> = {
  text: 'custom_str',
  number: 'custom_int',
  'number?': 'custom_int',
  float: 'custom_float',
  balance: 'remaining_goods',
};
/** Like `LISTS`, but the argument is the complete list. */
const WHOLE_LISTS: Partial<Record<string, string>> = {texts: 'custom_str', numbers: 'custom_int'};

/** Stores an argument in an event's data, where its target in `argTargets` says. */
const addToData = (data: EventFields, target: string, value: unknown) => {
  const list = LISTS[target];
  if (!list) {
    // The argument is a complete list, or the value of the field with the name `target`.
    data[WHOLE_LISTS[target] ?? target] = value;
    return;
  }
  if (target === 'number?' && !value) {
    return;
  }
  // The collector expects only text in the list of strings.
  const entry = target === 'text' && typeof value === 'number' ? String(value) : value;
  data[list] = [...((data[list] as unknown[]) ?? []), entry];
};

/** Builds an event from its table row and the arguments. `EventRow` explains the targets. */
const toEvent = (
  {name, argTargets, fixed: {'page-type': page, ...fixed}}: EventRow,
  args: unknown[],
  getPageType: ScreenTracking['getPageType'],
): IvuEvent => {
  const data: EventFields = {...fixed};
  const event: IvuEvent = {n: name, d: data, ...(page !== undefined && {i: {'page-type': page}})};
  for (const [index, target] of argTargets.split(' ').filter(Boolean).entries()) {
    const value = args[index];
    switch (target) {
      case 'name':
        event.n = String(value);
        break;
      case 'info':
        event.i = {...(value as object)};
        break;
      case 'page':
        event.i = {'page-type': value};
        break;
      case 'route':
        event.i = {...event.i, 'page-type': getPageType(value as Route)};
        break;
      default:
        addToData(data, target, value);
    }
  }
  return event;
};

const getPickupPointCategory = (isFromList?: boolean, isSearch?: boolean): string => {
  if (!isFromList) {
    return 'checkout_pickup_point_map';
  }
  return isSearch ? 'checkout_pickup_point_search' : 'checkout_pickup_point_list';
};

/**
 * Returns one function for each kind of event that the collector wants to receive. Most of them
 * come from `eventTable`. Those below combine or convert their arguments.
 */
export const createEventCatalogue = (ivu: IvuCollector, {getPageType}: ScreenTracking) => {
  const log = (name: string, data: EventFields, info?: EventFields): void =>
    ivu.logEvent({n: name, d: data, i: info});
  const toPageInfo = (route?: Route) => ({'page-type': getPageType(route)});

  const logPickupPoint = (action: string, id: Id | undefined, category: string): void =>
    log('custom', {category, custom_str: [action, id]}, {'page-type': 'deliveries_map_screen'});

  const operations = Object.fromEntries(
    Object.entries<EventRow>(eventTable).map(([name, row]) => [
      name,
      (...args: unknown[]) => ivu.logEvent(toEvent(row, args, getPageType)),
    ]),
  ) as unknown as Operations;

  return {
    ...operations,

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

    filterEvent: (data: object, route?: Route) =>
      log('filter', {...data, ...(ivu.pfsID && {pfs_id: ivu.pfsID})}, toPageInfo(route)),

    /** `kind` is 1 if the user has granted the permission, and 0 if they have denied it. */
    pushStatus: (kind: number, userId?: Id, route?: Route) =>
      log('push-status', {type_id: kind}, {...toPageInfo(route), 'user-id': userId}),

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

    checkoutClickElement: (
      action: string,
      element: string,
      pageType: string,
      group?: string | null,
      date?: string | null,
      position?: number | null,
      cost?: number | null,
    ) =>
      log(
        'custom',
        {
          category: 'checkout_click_element',
          custom_str: [action, element, ...(group && date ? [group, date] : [])],
          ...((position ?? null) !== null && {custom_int: [position, cost]}),
        },
        {'page-type': pageType},
      ),

    downloadProfilePhoto: (action: string, detail = '') =>
      log(
        'custom',
        {category: 'profile_photo', custom_str: [action, detail]},
        {'page-type': 'menu_cabinet'},
      ),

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
      logPickupPoint('click', id, getPickupPointCategory(isFromList, isSearch)),

    checkoutPickupPointAdd: (id?: Id, isFromList?: boolean, isSearch?: boolean) =>
      logPickupPoint('add', id, getPickupPointCategory(isFromList, isSearch)),
  };
};
