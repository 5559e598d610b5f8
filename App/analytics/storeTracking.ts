import type {OrderRecord, OrderType} from 'App/api/records/order';
import {getOrderType} from 'App/helpers/order/orderType';
import {productAnalytics} from 'App/platform/kits/productAnalytics';
import type {Middleware} from 'redux';
import type {Id, IvuCollector} from './IvuCollector';
import {reportCaughtError} from './reportCaughtError';

type WithId = {id?: Id} | null;

type Action = {
  type: string;
  order?: OrderRecord | null;
  selectedCity?: WithId;
  name?: string;
  data?: WithId | WithId[];
  user?: WithId;
  listType?: string;
};

type State = {order?: {draft?: {values: OrderRecord}}};

const ORDER_TYPE_IDS: Record<OrderType, number> = {
  'guest-order': 1,
  'user-order': 1,
  'jp-request': 2,
  'jp-order': 3,
};
/** Type of an order that adds the cart to an earlier order. */
const JOINED_ORDER = 8;

/**
 * Returns the id of the city that an action selects. Undefined if the action selects none, and an
 * empty string if the server couldn't detect the user's city.
 */
const getSelectedCityId = ({selectedCity, name, data}: Action): Id | undefined => {
  if (selectedCity?.id) {
    return selectedCity.id;
  }
  // Ignore a search by name: it returns a list of cities, none of which has been selected.
  const isSearch = !!name;
  if (isSearch || !data) {
    return undefined;
  }
  // `data` is the user's city, or a list that starts with this city.
  const [city] = [data].flat();
  return city?.id ?? '';
};

/**
 * Creates a Redux middleware that keeps the collector's information up to date, for example the
 * order type, the city and the user.
 */
export const createStoreTracking = (ivu: IvuCollector) => {
  const setOrderType = (order: OrderRecord): void => {
    const {re_ordering_id, type = getOrderType(order)} = order;
    ivu.defaultParams.type_id = re_ordering_id ? JOINED_ORDER : ORDER_TYPE_IDS[type];
  };

  const handleCreateOrderData = ({order}: Action): void => {
    if (!order?.type) {
      return;
    }
    setOrderType(order);
    if (!order.re_ordering_id) {
      ivu.defaultInfo['page-type'] = 'order_checkout';
    }
  };

  const clearOrderType = (): void => {
    delete ivu.defaultParams.type_id;
  };

  /** The action contains only the changed fields, so read the order type from the draft. */
  const handleUpdateOrderData = ({order}: Action, state: State): void =>
    setOrderType({...state.order?.draft?.values, ...order});

  const handleStartup = (): void => {
    ivu.defaultInfo['page-type'] = 'main';
    ivu.setReferer('/main/');
  };

  const handleSetCity = (action: Action): void => {
    const cityId = getSelectedCityId(action);
    if (cityId !== undefined) {
      ivu.defaultInfo['settlement-id'] = cityId;
    }
  };

  const handleSignIn = (user?: WithId): void => {
    if (user?.id) {
      ivu.setUserId(user.id);
    }
  };

  const handleSignOut = (): void => {
    ivu.defaultInfo['user-id'] = undefined;
    productAnalytics.setUserProfileID('');
  };

  const handlers: Record<string, (action: Action, state: State) => void> = {
    CREATE_ORDER_DATA: handleCreateOrderData,
    CREATE_ORDER_REQUEST: handleCreateOrderData,
    SET_INITIAL: clearOrderType,
    UPDATE_ORDER_DATA: handleUpdateOrderData,
    STARTUP: handleStartup,
    CITY_SUCCESS: handleSetCity,
    ID_CITY_SUCCESS: handleSetCity,
    SET_CITY_SUCCESS: handleSetCity,
    USER_SUCCESS: ({user}) => handleSignIn(user),
    SIGN_UP_SUCCESS: ({data}) => handleSignIn([data].flat()[0]),
    LOGOUT: handleSignOut,
    SET_LIST_TYPE: ({listType}) => ivu.setViewType(listType),
  };

  /**
   * Runs before the reducers and sagas, so that events logged by sagas already contain the new
   * values.
   */
  const ivuMiddleware: Middleware = store => next => action => {
    const {type} = (action ?? {}) as Action;
    if (Object.hasOwn(handlers, type)) {
      try {
        handlers[type]?.(action as Action, store.getState());
      } catch (error) {
        reportCaughtError(error, `${type} in analytics`);
      }
    }
    return next(action);
  };

  return {setOrderType, ivuMiddleware};
};
