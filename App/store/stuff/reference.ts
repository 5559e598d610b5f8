import type {InstallmentInfo} from 'App/api/records/app';
import type {SocialNetwork} from 'App/api/records/user';
import {createActions} from 'App/store/actions';
import type {PageText, StuffHandlers, TaxationSystem} from './state';

/** Public data: text pages, and lists for forms and the sign-in. */
export const referenceActions = createActions({
  pageTextRequest: (pageId: number, onSuccess?: () => void) => ({pageId, onSuccess}),
  pageTextSuccess: (data: PageText) => ({data}),
  pageTextFailure: () => undefined,
  clearPageText: (pageId: number) => ({pageId}),
  getInstallmentRequest: () => undefined,
  getInstallmentSuccess: (data: InstallmentInfo) => ({data}),
  getTaxationSystem: () => undefined,
  getTaxationSystemSuccess: (data: TaxationSystem[]) => ({data}),
  getTaxationSystemFailure: () => undefined,
  getSocialNetworksRequest: () => undefined,
  getSocialNetworksSuccess: (data?: SocialNetwork[]) => ({data}),
  getSocialNetworksFailure: () => undefined,
});

export const referenceHandlers: StuffHandlers<typeof referenceActions> = {
  PAGE_TEXT_REQUEST: state => ({...state, infoPageError: false}),
  PAGE_TEXT_FAILURE: state => ({...state, infoPageError: true}),
  PAGE_TEXT_SUCCESS: (state, {data}) => ({
    ...state,
    infoPageError: !data.text,
    infoPages: {...state.infoPages, [data.id]: data},
  }),
  CLEAR_PAGE_TEXT: (state, {pageId}) => {
    const {[pageId]: _cleared, ...infoPages} = state.infoPages;
    return {...state, infoPages, infoPageError: false};
  },
  GET_INSTALLMENT_SUCCESS: (state, {data}) => ({...state, installmentInfo: data}),
  GET_TAXATION_SYSTEM: state => ({...state, fetchingTaxationSystem: true}),
  GET_TAXATION_SYSTEM_SUCCESS: (state, {data}) => ({
    ...state,
    taxationSystem: data,
    fetchingTaxationSystem: false,
  }),
  GET_TAXATION_SYSTEM_FAILURE: state => ({...state, fetchingTaxationSystem: false}),
  GET_SOCIAL_NETWORKS_REQUEST: state => ({...state, fetchingSocialNetworks: true}),
  GET_SOCIAL_NETWORKS_SUCCESS: (state, {data}) => ({
    ...state,
    socialNetworks: data,
    fetchingSocialNetworks: false,
  }),
  GET_SOCIAL_NETWORKS_FAILURE: state => ({...state, fetchingSocialNetworks: false}),
};
