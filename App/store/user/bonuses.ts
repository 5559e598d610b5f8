import {createActions} from 'App/store/actions';
import type {PromoCodesPage, UserHandlers, UserState} from './state';

export const bonusActions = createActions({
  getBonusBalanceRequest: () => undefined,
  getBonusBalanceSuccess: (data: number | null) => ({data}),
  getPersonalDiscountsRequest: () => undefined,
  getPersonalDiscountsSuccess: (data: Record<string, unknown>[]) => ({data}),
  getPersonalDiscountsFailure: () => undefined,
  getPromoCodesRequest: (page?: number) => ({page}),
  getPromoCodesSuccess: (data: PromoCodesPage) => ({data}),
  getPromoCodesFailure: () => undefined,
  clearPromoAndDiscounts: () => undefined,
  sberCreditLimitRequest: (token: string) => ({token}),
  sberCreditLimitSuccess: (data: UserState['sberCreditLimit']) => ({data}),
  sberCreditLimitFailure: () => undefined,
});

export const bonusHandlers: UserHandlers<typeof bonusActions> = {
  GET_BONUS_BALANCE_SUCCESS: (state, {data}) => ({...state, bonus: data}),
  GET_PERSONAL_DISCOUNTS_REQUEST: state => ({...state, fetchingDiscounts: true}),
  GET_PERSONAL_DISCOUNTS_SUCCESS: (state, {data}) => ({
    ...state,
    personalDiscountList: data,
    fetchingDiscounts: false,
  }),
  GET_PERSONAL_DISCOUNTS_FAILURE: state => ({
    ...state,
    personalDiscountList: null,
    fetchingDiscounts: false,
  }),
  GET_PROMO_CODES_REQUEST: state => ({...state, fetchingPromoCodes: true}),
  GET_PROMO_CODES_SUCCESS: (state, {data: {items = [], meta}}) => ({
    ...state,
    fetchingPromoCodes: false,
    promoCodesList: {
      items:
        (meta?.currentPage ?? 0) > 1 ? [...(state.promoCodesList?.items ?? []), ...items] : items,
      meta,
    },
  }),
  GET_PROMO_CODES_FAILURE: state => ({...state, fetchingPromoCodes: false}),
  CLEAR_PROMO_AND_DISCOUNTS: state => ({
    ...state,
    promoCodesList: null,
    personalDiscountList: null,
  }),
  SBER_CREDIT_LIMIT_REQUEST: state => ({...state, sberCreditLimitFetching: true}),
  SBER_CREDIT_LIMIT_SUCCESS: (state, {data}) => ({
    ...state,
    sberCreditLimitFetching: false,
    sberCreditLimit: data,
  }),
  SBER_CREDIT_LIMIT_FAILURE: state => ({...state, sberCreditLimitFetching: false}),
};
