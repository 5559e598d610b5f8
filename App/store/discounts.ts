import type {PageMeta} from 'App/api/records/cart';
import type {PersonalDiscount, PromoCode} from 'App/api/records/promotion';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {type ActionsOf, createActions, createReducer} from './actions';
import {type Answer, askFor, failAnswer, storeAnswer} from './answer';
import {askPage, failPage, joinPage, type Pages} from './pages';
import {forgetUser, type SignOut} from './signOut';

/** What the marketplace grants to the user alone. */
export type DiscountsState = {
  personal: Answer<PersonalDiscount[]>;
  promoCodes: Pages<PromoCode>;
};

export const INITIAL_STATE: DiscountsState = {personal: {}, promoCodes: {}};

export const discountActions = createActions({
  getPersonalDiscountsRequest: (question: string) => ({question}),
  getPersonalDiscountsSuccess: (data: PersonalDiscount[]) => ({data}),
  getPersonalDiscountsFailure: () => undefined,
  getPromoCodesRequest: (page: number, question: string) => ({page, question}),
  getPromoCodesSuccess: (data: {items?: PromoCode[]; meta?: PageMeta}) => ({data}),
  getPromoCodesFailure: () => undefined,
});

const appendNewCodes = (known: PromoCode[], page: PromoCode[]) =>
  uniqBy([...known, ...page], ({code}) => code);

export const reducer = createReducer<DiscountsState, ActionsOf<typeof discountActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),
    GET_PERSONAL_DISCOUNTS_REQUEST: (state, {question}) => ({
      ...state,
      personal: askFor(state.personal, question),
    }),
    GET_PERSONAL_DISCOUNTS_SUCCESS: (state, {data}) => ({
      ...state,
      personal: storeAnswer(state.personal, data),
    }),
    GET_PERSONAL_DISCOUNTS_FAILURE: state => ({...state, personal: failAnswer(state.personal)}),
    GET_PROMO_CODES_REQUEST: (state, {page, question}) => ({
      ...state,
      promoCodes: askPage(state.promoCodes, {page, question}),
    }),
    GET_PROMO_CODES_SUCCESS: (state, {data}) => ({
      ...state,
      promoCodes: joinPage(state.promoCodes, data, appendNewCodes),
    }),
    GET_PROMO_CODES_FAILURE: state => ({...state, promoCodes: failPage(state.promoCodes)}),
  },
);
