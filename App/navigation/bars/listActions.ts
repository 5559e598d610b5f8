import type {ClaimStep} from 'App/api/records/claim';
import {createActions} from 'App/store/actions';

/** Which list of orders shows: all, or what was found. */
export type OrderListType = 'default' | 'search' | 'emptySearch';

/** What the bars ask of the lists of orders below them. */
export const orderActions = createActions({
  orderItemListTypeSwitch: (newType: OrderListType) => ({newType}),
});

export const claimActions = createActions({
  claimOrdersRequest: (fields: {claimId: number; page?: number; query?: number}) => fields,
  /** `sid` is a name or an article number. */
  claimItemsRequest: (fields: {claimId: number; sid?: string; page?: number}) => fields,
  setStepClaimRequest: (claimId: number, step: {step: ClaimStep}) => ({claimId, step}),
});

export const orderItemListTypeSelector = (state: object) =>
  (state as {order?: {orderItemListType?: OrderListType}}).order?.orderItemListType ?? 'default';
