import type {CartItem, CartNotice, CartResponse} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutKeys} from 'App/helpers/collections';
import {createActions} from 'App/store/actions';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {changeList, failPage, type PagedList, requestPage, storePage} from 'App/store/pagedList';
import type {RootState} from 'App/store/rootReducer';
import {omit} from 'es-toolkit/object/omit';
import {omitBy} from 'es-toolkit/object/omitBy';
import {isNil} from 'es-toolkit/predicate/isNil';
import {createSelector} from 'reselect';
import type {CartHandlers, CartState} from './state';

/**
 * Actions for the notices in the cart and for the rows that they are about, such as restricted or
 * unavailable items.
 */
export const noticeActions = createActions({
  getCartNoticesRequest: () => undefined,
  getCartNoticesSuccess: (data: CartNotice[]) => ({data}),
  clearCartNotices: () => undefined,
  setCurrentNoticeType: (noticeType: string | null) => ({noticeType}),
  cartNoticeItemsRequest: (fields: {noticeType: string; page?: number; queryKey: string}) => fields,
  cartNoticeItemsSuccess: (noticeType: string, data: CartResponse) => ({noticeType, data}),
  cartNoticeItemsFailure: (noticeType: string) => ({noticeType}),
  clearRestrictedItemsList: (noticeType: string) => ({noticeType}),
  /**
   * Removes all rows of a notice from the cart. `onSuccess` gets true if the cart contains other
   * items.
   */
  clearAllRestrictedItems: (fields: {noticeType: string} & FormCallbacks<boolean>) => fields,
  getUnavailableCartRequest: (page?: number) => ({page}),
  getUnavailableCartSuccess: (data: CartResponse, page?: number) => ({data, page}),
  getUnavailableCartFailure: () => undefined,
  clearUnavailableItemsRequest: () => undefined,
  clearUnavailableItemsSuccess: () => undefined,
});

const changeNoticeItems = (
  state: CartState,
  noticeType: string,
  change: (pages: PagedList<CartItem>) => PagedList<CartItem>,
): CartState => ({
  ...state,
  noticeItems: changeList(state.noticeItems, noticeType, change),
});

/**
 * Ignore these fields when the rows of a notice load. That request doesn't ask for them, so the
 * response looks as if there were no partners' items.
 */
const PARTNER_FIELDS = [
  'hasRemoteGoods',
  'onlyRemoteGoods',
  'remoteGoodsSum',
  'remoteGoodsSumWithoutDiscount',
  'remoteGoodsCount',
] as const;

export const noticeHandlers: CartHandlers<typeof noticeActions> = {
  GET_CART_NOTICES_SUCCESS: (state, {data}) => ({
    ...state,
    cartNotices: data,
    noticeLoadCount: state.noticeLoadCount + 1,
  }),
  CLEAR_CART_NOTICES: state => ({...state, cartNotices: Constants.array}),
  SET_CURRENT_NOTICE_TYPE: (state, {noticeType}) => ({...state, currentNoticeType: noticeType}),
  CART_NOTICE_ITEMS_REQUEST: (state, {noticeType, ...request}) =>
    changeNoticeItems(state, noticeType, pages => requestPage(pages, request)),
  CART_NOTICE_ITEMS_SUCCESS: (state, {noticeType, data: {info, itemList, meta}}) => ({
    ...changeNoticeItems(state, noticeType, pages => storePage(pages, {items: itemList, meta})),
    info: {...state.info, ...omit(omitBy(info ?? {}, isNil), PARTNER_FIELDS)},
  }),
  CART_NOTICE_ITEMS_FAILURE: (state, {noticeType}) =>
    changeNoticeItems(state, noticeType, failPage),
  CLEAR_RESTRICTED_ITEMS_LIST: (state, {noticeType}) => ({
    ...state,
    noticeItems: withoutKeys(state.noticeItems, noticeType),
  }),
  GET_UNAVAILABLE_CART_REQUEST: state => ({...state, unavailableLoad: 'running'}),
  GET_UNAVAILABLE_CART_SUCCESS: (state, {data, page}) => {
    const {itemList = Constants.array, meta = null, info} = data;
    return {
      ...state,
      unavailableLoad: null,
      unavailableList: page === 1 ? itemList : appendNew(state.unavailableList, itemList),
      unavailableMeta: meta,
      info: {...state.info, isStretched: state.info.isStretched || info?.isStretched},
    };
  },
  GET_UNAVAILABLE_CART_FAILURE: state => ({...state, unavailableLoad: 'failed'}),
  CLEAR_UNAVAILABLE_ITEMS_SUCCESS: state => ({
    ...state,
    unavailableList: Constants.array,
    unavailableMeta: null,
  }),
};

const findNotice = ({cart}: RootState, noticeId: string) =>
  cart.cartNotices.find(({id}) => id === noticeId);

export const getCartNoticeText = (state: RootState, noticeId: string) => {
  const notice = findNotice(state, noticeId);
  return notice?.description || notice?.text || notice?.popupData?.info;
};
export const getCartNoticeData = (state: RootState, noticeId: string) =>
  findNotice(state, noticeId)?.popupData;
export const hasUnavailableItemsSelector = (state: RootState) =>
  findNotice(state, Constants.cartNoticeTypes.unavailable.name) !== undefined;

/** Returns the next page of unavailable rows to load, or undefined if all are loaded. */
export const selectNextUnavailablePage = ({cart}: RootState) => {
  const {info, unavailableList, unavailableMeta} = cart;
  if (!unavailableMeta) {
    return info.notAvailableItemsCount ? 1 : undefined;
  }
  const {pageCount = 0, perPage = Constants.perPage, totalCount = 0} = unavailableMeta;
  const next = Math.floor(unavailableList.length / perPage) + 1;
  return unavailableList.length < totalCount && next <= pageCount ? next : undefined;
};

/**
 * Notices by place: banners in the cart, the list of changes to the cart, and screens before the
 * checkout.
 */
export const cartNoticesSelector = createSelector(
  ({cart}: RootState) => cart.cartNotices,
  notices => {
    const isBanner = ({id}: CartNotice) => Constants.availableCartNotices.includes(id);
    const isTemperature = ({id}: CartNotice) => id === Constants.cartNoticeTypes.temperature.name;
    const changes = notices.filter(notice => !isBanner(notice) && notice.text);
    const preOrder = notices.filter(({isPreOrder}) => isPreOrder);
    return {
      availableCartNotices: [
        ...notices.filter(notice => isBanner(notice) && (notice.text || notice.screenTitle)),
        ...(changes.length > 1 ? [Constants.bumpChangedCartNotice] : changes),
      ],
      availableChangedCartNotices: changes,
      preOrderNotices: [
        ...preOrder.filter(notice => !isTemperature(notice)).toReversed(),
        ...preOrder.filter(isTemperature),
      ],
    };
  },
);
