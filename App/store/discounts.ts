import type {PageMeta} from 'App/api/records/cart';
import type {PersonalDiscount, PromoCode} from 'App/api/records/promotion';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {type ActionsOf, createActions, createReducer} from './actions';
import {failPage, joinPage, type PagedList, requestPage} from './pagedList';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import {resetOnSignOut, type SignOut} from './signOut';

type DiscountsState = {
  personal: Query<PersonalDiscount[]>;
  promoCodes: PagedList<PromoCode>;
};

export const INITIAL_STATE: DiscountsState = {personal: {}, promoCodes: {}};

export const discountActions = createActions({
  getPersonalDiscountsRequest: (queryKey: string) => ({queryKey}),
  getPersonalDiscountsSuccess: (data: PersonalDiscount[]) => ({data}),
  getPersonalDiscountsFailure: () => undefined,
  getPromoCodesRequest: (page: number, queryKey: string) => ({page, queryKey}),
  getPromoCodesSuccess: (data: {items?: PromoCode[]; meta?: PageMeta}) => ({data}),
  getPromoCodesFailure: () => undefined,
});

const appendNewCodes = (loaded: PromoCode[], page: PromoCode[]) =>
  uniqBy([...loaded, ...page], ({code}) => code);

export const reducer = createReducer<DiscountsState, ActionsOf<typeof discountActions> | SignOut>(
  INITIAL_STATE,
  {
    ...resetOnSignOut(INITIAL_STATE),
    GET_PERSONAL_DISCOUNTS_REQUEST: (state, {queryKey}) => ({
      ...state,
      personal: startQuery(state.personal, queryKey),
    }),
    GET_PERSONAL_DISCOUNTS_SUCCESS: (state, {data}) => ({
      ...state,
      personal: finishQuery(state.personal, data),
    }),
    GET_PERSONAL_DISCOUNTS_FAILURE: state => ({...state, personal: failQuery(state.personal)}),
    GET_PROMO_CODES_REQUEST: (state, {page, queryKey}) => ({
      ...state,
      promoCodes: requestPage(state.promoCodes, {page, queryKey}),
    }),
    GET_PROMO_CODES_SUCCESS: (state, {data}) => ({
      ...state,
      promoCodes: joinPage(state.promoCodes, data, appendNewCodes),
    }),
    GET_PROMO_CODES_FAILURE: state => ({...state, promoCodes: failPage(state.promoCodes)}),
  },
);
