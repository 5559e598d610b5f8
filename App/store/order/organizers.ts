import type {PageMeta} from 'App/api/records/cart';
import type {DeliveryCategory} from 'App/api/records/delivery';
import type {JPOrganizer} from 'App/api/records/jp';
import {Constants} from 'App/config/Constants';
import {createActions, type HandlersOf} from 'App/store/actions';
import type {OrderState} from 'App/store/order';
import {failPage, type PagedList, requestPage, storePage} from 'App/store/pagedList';
import type {QueryStatus} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';
import {createSelector} from 'reselect';
import {isInScope, selectDeliveryScope, toRequest} from './deliveryScope';
import {isPartnerGoods, orderSelector} from './draft';
import {orderInfoSelector} from './summary';

/** Organisers of joint purchases who can take the buyer's order, best rated first. */
export type OrganizersState = {
  /** `delivery` is the delivery category for organisers. Undefined if there are none. */
  jpOrganizers: PagedList<JPOrganizer> &
    Pick<QueryStatus, 'scope' | 'pendingScope'> & {delivery?: DeliveryCategory};
};

export const INITIAL_ORGANIZERS: OrganizersState = {jpOrganizers: {}};

export const organizerActions = createActions({
  jpOrganizerRequest: (fields: {
    queryKey: string;
    scope: string;
    sum?: number;
    page?: number;
    isRemote?: boolean;
  }) => fields,
  jpOrganizerSuccess: (fields: {
    items: JPOrganizer[];
    meta?: PageMeta;
    delivery?: DeliveryCategory;
  }) => fields,
  jpOrganizerFailure: () => undefined,
});

export const organizerHandlers: HandlersOf<OrderState, typeof organizerActions> = {
  JP_ORGANIZER_REQUEST: (state, {queryKey, scope, page}) => ({
    ...state,
    jpOrganizers: {...requestPage(state.jpOrganizers, {queryKey, page}), pendingScope: scope},
  }),
  JP_ORGANIZER_SUCCESS: (state, {items, meta, delivery}) => {
    const {pending, pendingScope: scope} = state.jpOrganizers;
    const jpOrganizers = storePage<JPOrganizer, OrganizersState['jpOrganizers']>(
      state.jpOrganizers,
      {items, meta},
    );
    return {
      ...state,
      jpOrganizers: pending?.page === 1 ? {...jpOrganizers, scope, delivery} : jpOrganizers,
    };
  },
  JP_ORGANIZER_FAILURE: state => ({...state, jpOrganizers: failPage(state.jpOrganizers)}),
};

/**
 * Request for the organisers, without the page number. Which of them accept the order depends on
 * its sum.
 */
export const selectJPOrganizerRequest = createSelector(
  selectDeliveryScope,
  (state: RootState) => orderInfoSelector(state).cart_summary_blocks?.goods,
  isPartnerGoods,
  (scope, sum, isRemote) => toRequest(scope, {sum, isRemote}),
);

const selectOrganizerPages = (state: RootState): OrganizersState['jpOrganizers'] =>
  isInScope(state, state.order.jpOrganizers) ? state.order.jpOrganizers : Constants.object;
export const selectJPOrganizers = (state: RootState): JPOrganizer[] =>
  selectOrganizerPages(state).items ?? Constants.array;
/**
 * Delivery category for organisers. Undefined when an organiser orders for participants, because
 * that order can't go to another organiser.
 */
export const selectJPDelivery = (state: RootState) =>
  orderSelector(state).jp_requests ? undefined : selectOrganizerPages(state).delivery;

/** Fields of the draft's address that describe an organiser's district. */
export const DISTRICT_FIELDS = ['jp_delivery_address_id', 'city_district', 'sum', 'cost'] as const;

/** Districts that an organiser delivers to, with the field names of the draft's address. */
export const selectJPOrganizerDistrict = createSelector(
  selectJPOrganizers,
  (_state: RootState, organizerId: number) => organizerId,
  (organizers, organizerId) =>
    organizers
      .find(({id}) => id === organizerId)
      ?.jp_address_delivery?.map(({id, text, sum, cost}) => ({
        jp_delivery_address_id: id,
        city_district: text,
        sum,
        cost,
      })) ?? Constants.array,
);
