/*
 * Tests how routes, Redux actions and calls of event methods turn into analytics events. A spy
 * replaces `_sendAnalytics`, so nothing is queued or sent, and the expected events are those from
 * before the default fields are merged in. The tests share one `IvuAnalytics` object, so values
 * that one test stores in it can reach the next one unless they are reset.
 */
import {IvuAnalytics} from './IvuAnalytics';
import type {Route} from './screenTracking';

// Jest moves this call above the imports. The stub has to exist early because importing
// `IvuAnalytics` creates the collector, which soon reads the identifier.
jest.mock('App/platform/adIdentifier', () => ({adIdentifier: {get: async () => ''}}));

const {defaultInfo, defaultParams} = IvuAnalytics;
/**
 * `IvuAnalytics` is the collector itself with more methods assigned to it, so this spy also
 * catches the calls that `logEvent` makes through `this`.
 */
const send = jest.spyOn(IvuAnalytics, '_sendAnalytics').mockImplementation();
const getLastEvent = () => send.mock.lastCall?.[0];

// Without both values, `logEvent` would hold the events and the spy would see nothing. A cart sum
// of 0 counts as loaded.
beforeAll(() => {
  IvuAnalytics.setCartSum(0);
  IvuAnalytics.setABSegment('');
});
beforeEach(() => {
  defaultInfo['page-type'] = undefined;
  IvuAnalytics.setPfsID(undefined);
});

describe('page types', () => {
  // Each row contains the end of the test name, the route and the expected page type.
  it.each<[string, Route, string | undefined]>([
    ['of a category is "catalog"', {name: 'Category'}, 'catalog'],
    ['of the search is "search"', {name: 'SearchContent'}, 'search'],
    [
      'of other pages is the route name in snake case',
      {name: 'DeliveriesMapScreen'},
      'deliveries_map_screen',
    ],
    [
      'of an item list contains the type of the list',
      {name: 'OtherItemList', params: {listType: 'gift'}},
      'other_item_list_gift',
    ],
    ['can be set by the route params', {name: 'Cart', params: {pageType: 'basket'}}, 'basket'],
    ['is undefined without a route', undefined, undefined],
  ])('the analytics page type %s', (_case, route, pageType) => {
    expect(IvuAnalytics.getPageType(route)).toBe(pageType);
  });

  // The `catalog` parameter doesn't win everywhere: `PersonalData` keeps its own page type, and an
  // item list opened from a promotion page reports none.
  it('after a promotion page, no page view is reported with the page type "catalog"', () => {
    // A leftover value shows that the transition clears the stored page type, not just the one in
    // the event.
    defaultInfo['page-type'] = 'wholesales';
    const params = {pageType: 'catalog'};
    expect(IvuAnalytics.getPageType({name: 'PersonalData', params})).toBe('personal_info');
    IvuAnalytics.handleCompleteTransition({name: 'ItemList', params}, {name: 'PromoList'});
    expect(getLastEvent()).toEqual({
      n: 'hit',
      d: {},
      i: {'page-type': undefined, ref: 'PromoList'},
    });
    // `toEqual` treats an undefined field like a missing one, so the stored value needs its own
    // check.
    expect(defaultInfo['page-type']).toBeUndefined();
  });
});

// The two referers have different sources. The new route's `referer` plus its `storyRef` goes to
// `setReferer`, for the request header. The previous route's `referer` becomes `ref` in the event.
// Both are percent-encoded there, while `defaultInfo` keeps the previous one unencoded.
it('a page view event contains the page that the user came from', () => {
  const setReferer = jest.spyOn(IvuAnalytics, 'setReferer');
  IvuAnalytics.handleCompleteTransition(
    {
      name: 'ItemList',
      params: {referer: '/мяч/', storyRef: '?story_id=1_2', filterPageId: 7, categoryId: 3},
    },
    {name: 'Main', params: {referer: '/главная/'}},
  );
  expect(setReferer).toHaveBeenCalledWith('/%D0%BC%D1%8F%D1%87/?story_id=1_2');
  expect(getLastEvent()).toEqual({
    n: 'hit',
    d: {category_id: 3, pfs_id: 7},
    i: {'page-type': 'item_list', ref: '/%D0%B3%D0%BB%D0%B0%D0%B2%D0%BD%D0%B0%D1%8F/'},
  });
  expect(defaultInfo).toMatchObject({ref: '/главная/'});
});

it('analytics events contain the view type of an item list until the user leaves the list', () => {
  // The view type is set before the transition to the list, so entering a list must not clear it.
  // Only the later transition from the list to the cart does.
  IvuAnalytics.setViewType('row');
  IvuAnalytics.handleCompleteTransition({name: 'ItemList'}, {name: 'Main'});
  expect(defaultInfo).toMatchObject({'view-type': 'row'});
  IvuAnalytics.handleCompleteTransition({name: 'Cart'}, {name: 'ItemList'});
  expect(defaultInfo['view-type']).toBeUndefined();
});

it('the referer of analytics events contains no secrets', () => {
  const setReferer = jest.spyOn(IvuAnalytics, 'setReferer');
  IvuAnalytics.handleCompleteTransition({
    name: 'CardPayment',
    params: {referer: '/orders/5/?secret=abc&utm_source=mail'},
  });
  // Only the last call counts, because the spy may still contain calls from earlier tests.
  expect(setReferer).toHaveBeenLastCalledWith('/orders/5/?secret=***&utm_source=mail');
});

describe('Redux actions', () => {
  // Runs one action through the middleware, with `order` as the draft in the store. Every call
  // also checks that the action reaches `next` unchanged.
  const dispatch = (action: unknown, order?: object) => {
    const next = jest.fn();
    const store = {getState: () => ({order: {draft: {values: order}}}), dispatch: jest.fn()};
    IvuAnalytics.ivuMiddleware(store)(next)(action);
    expect(next).toHaveBeenCalledWith(action);
  };

  // The order's `type` alone doesn't decide the id: a `user-order` gives 1, but with a
  // `re_ordering_id` it gives 8 and sets no page type.
  it.each([
    ['a usual order', {type: 'user-order'}, 1, 'order_checkout'],
    [
      "a participant's order in a joint purchase",
      {type: 'jp-request', jp_purchase_id: 4},
      2,
      'order_checkout',
    ],
    [
      "an organiser's order for a joint purchase",
      {type: 'jp-order', jp_requests: '4,5'},
      3,
      'order_checkout',
    ],
    [
      'a cart that is added to an earlier order',
      {type: 'user-order', re_ordering_id: 5},
      8,
      undefined,
    ],
  ])(
    'during the checkout, analytics events contain the order type of %s',
    (_kind, order, typeId, pageType) => {
      dispatch({type: 'CREATE_ORDER_REQUEST', order});
      expect(defaultParams.type_id).toBe(typeId);
      expect(defaultInfo['page-type']).toBe(pageType);
      // `updateOrderData` contains only the changed fields. The order type is in the draft.
      const {type: _type, ...draft} = order;
      // Neither the changed fields nor the draft contains `type` here, so the id has to stay right
      // without it. For example, the draft of the joint purchase request still has only
      // `jp_purchase_id: 4`, and the id must remain 2.
      dispatch({type: 'UPDATE_ORDER_DATA', order: {contact_name: 'Анна'}}, draft);
      expect(defaultParams.type_id).toBe(typeId);
      dispatch({type: 'SET_INITIAL'});
      expect(defaultParams).toEqual({});
    },
  );

  it('analytics events contain the current city and the signed-in user', () => {
    // Returns the city id after the action. The calls below build on each other, because the id
    // stays in `defaultInfo`.
    const cityAfter = (action: object) => {
      dispatch(action);
      return defaultInfo['settlement-id'];
    };
    expect(cityAfter({type: 'SET_CITY_SUCCESS', selectedCity: {id: 1}})).toBe(1);
    expect(cityAfter({type: 'ID_CITY_SUCCESS', data: {id: 2}})).toBe(2);
    expect(cityAfter({type: 'CITY_SUCCESS', data: [{id: 3}, {id: 4}]})).toBe(3);
    // A city response with a `name` leaves the current city alone: the id stays 3 although the
    // list starts with 5.
    expect(cityAfter({type: 'CITY_SUCCESS', data: [{id: 5}], name: 'Омск'})).toBe(3);
    expect(cityAfter({type: 'CITY_SUCCESS', data: []})).toBe('');

    dispatch({type: 'USER_SUCCESS', user: {id: 6}});
    expect(defaultInfo['user-id']).toBe(6);
    // After a sign-up the user is in `data`, not in `user`.
    dispatch({type: 'SIGN_UP_SUCCESS', data: {id: 7}});
    expect(defaultInfo['user-id']).toBe(7);
    dispatch({type: 'LOGOUT'});
    expect(defaultInfo['user-id']).toBeUndefined();
  });

  // The assertion is the one inside `dispatch`. The three inputs fail differently: a null city has
  // no `id` to read, `constructor` is a name that every plain object inherits, so a careless
  // handler lookup would find it, and an undefined action has no `type`.
  it('a Redux action reaches the next middleware even if analytics throw an error', () => {
    jest.spyOn(console, 'error').mockImplementation();
    dispatch({type: 'CITY_SUCCESS', data: [null]});
    dispatch({type: 'constructor'});
    dispatch(undefined);
  });
});

describe('events', () => {
  const route: Route = {name: 'ItemView'};
  // The two place ids differ so that the rows can tell them apart. A view reports
  // `banner_place_id` (3) and turns index 0 into `num` 1. A click reports `placeId` (2), keeps
  // `num` 4 and uses the URL passed to it.
  const banner = {id: 1, placeId: 2, banner_place_id: 3, url: '/sale/'};
  // These two are called without their object below, so they must not depend on `this`.
  const {checkoutClickElement, gifts} = IvuAnalytics;

  // Each row contains the end of the test name, a call and the event it must produce. Optional
  // values that are undefined may be present or missing, because the comparison uses `toEqual`.
  it.each<[string, () => void, object]>([
    [
      'the values that the caller passes, as named fields',
      () => IvuAnalytics.rsClick('algo', 5, 2, 9, route),
      {
        n: 'rs-click',
        d: {algo: 'algo', sid: 5, position: 2, rs_id: 9},
        i: {'page-type': 'item_view'},
      },
    ],
    [
      'its fixed strings, followed by those that the caller passes',
      () => IvuAnalytics.openUrlFromReview(5, 'hash', route),
      {
        n: 'custom',
        d: {category: 'sid', custom_str: ['from_item_feedback', '5', 'hash']},
        i: {'page-type': 'item_view'},
      },
    ],
    [
      'strings and numbers in separate lists',
      () => IvuAnalytics.storiesView(['move', 'left'], 4, 1),
      {
        n: 'custom',
        d: {category: 'stories-view', custom_str: ['move', 'left'], custom_int: [4, 1]},
        i: {'page-type': 'story'},
      },
    ],
    [
      'the event name that the caller passes',
      () => IvuAnalytics.authorization('auth-fail', 'why'),
      {n: 'auth-fail', d: {comment: 'why'}, i: {'page-type': 'login'}},
    ],
    [
      'no page type if it can happen on any page',
      () => IvuAnalytics.onboarding('view'),
      {n: 'custom', d: {category: 'onboarding', custom_str: ['view']}},
    ],
    [
      'no list of numbers if the only number is undefined',
      () => gifts('conditions', undefined, 'cart'),
      {
        n: 'custom',
        d: {category: 'gifts', custom_str: ['conditions']},
        i: {'page-type': 'cart'},
      },
    ],
    [
      'extra information and the page type of the route',
      () => IvuAnalytics.rsView('algo', [5], 9, {'page-type': 'main', a: 1}, route),
      {
        n: 'rs-view',
        d: {algo: 'algo', sids: [5], rs_id: 9},
        i: {'page-type': 'item_view', a: 1},
      },
    ],
    [
      'the stock of an item that is removed from the cart, as a list',
      () => IvuAnalytics.delFromCart(5, 1, 2, 'algo', null, 99999),
      {
        n: 'del-from-cart',
        d: {sid: 5, q: 1, type_id: 2, algo: 'algo', remaining_goods: [99999]},
        i: {'page-type': undefined},
      },
    ],
    [
      'the place of a visible banner',
      () => IvuAnalytics.bannerView(banner, 0, 8),
      {
        n: 'banner',
        d: {id: 1, place_id: 3, num: 1, url: '/sale/', category_id: 8, type_id: 0},
        i: {'page-type': undefined},
      },
    ],
    [
      'the place of a pressed banner',
      () => IvuAnalytics.bannerClick(banner, 4, 8, '/link/', route),
      {
        n: 'banner-click',
        d: {id: 1, place_id: 2, num: 4, url: '/link/', category_id: 8, type_id: 0},
        i: {'page-type': 'item_view'},
      },
    ],
    [
      'no delivery group if the delivery date is unknown',
      () => checkoutClickElement('click', 'courier', 'delivery_courier', 'fast', undefined, 0, 5),
      {
        n: 'custom',
        d: {
          category: 'checkout_click_element',
          custom_str: ['click', 'courier'],
          custom_int: [0, 5],
        },
        i: {'page-type': 'delivery_courier'},
      },
    ],
  ])('an analytics event contains %s', (_what, log, event) => {
    log();
    expect(getLastEvent()).toEqual(event);
  });
});
