import type {PickupPoint, PickupPointCard} from 'App/api/records/delivery';
import {Constants} from 'App/config/Constants';
import type {PickupFilterSelection} from 'App/helpers/delivery/pickupFilters';
import {createActions, type HandlersOf} from 'App/store/actions';
import {getSelectedCityId} from 'App/store/location';
import type {OrderState} from 'App/store/order';
import {failQuery, finishQuery, type Query, startQuery} from 'App/store/query';
import type {RootState} from 'App/store/rootReducer';

export type PickupPointsState = {
  pickupInfo: Query<PickupPointCard>;
  /**
   * Points where the user has collected orders before. Reloaded in each checkout, because the query
   * key is `selectDeliveryScope`. Until then, the old points stay visible if the city id (`scope`)
   * is the same.
   */
  savedPickupPoints: Query<PickupPoint[]>;
  /** Undefined until the user changes the filters. The default filters apply until then. */
  pickupFilters?: PickupFilterSelection;
};

export const INITIAL_PICKUP_POINTS: PickupPointsState = {
  pickupInfo: {},
  savedPickupPoints: {},
};

export const pickupPointActions = createActions({
  /** `date` is the first day of the timetable. Defaults to today. */
  pickupInfoRequest: (fields: {queryKey: string; id: number; date?: string | null}) => fields,
  pickupInfoSuccess: (data: PickupPointCard) => ({data}),
  pickupInfoFailure: () => undefined,
  getSavedPickupPointsRequest: (fields: {queryKey: string; settlementId: number}) => fields,
  getSavedPickupPointsSuccess: (data: PickupPoint[]) => ({data}),
  getSavedPickupPointsFailure: () => undefined,
  deleteSavedPickupPointRequest: (pointId: number) => ({pointId}),
  deleteSavedPickupPointSuccess: (pointId: number) => ({pointId}),
  /** Tells the server that the user has seen the notice about these new points. */
  setViewedPickupPointRequest: (ids: number[]) => ({ids}),
  setPickupFilters: (pickupFilters: PickupFilterSelection) => ({pickupFilters}),
  clearPickupFilters: () => undefined,
});

export const pickupPointHandlers: HandlersOf<OrderState, typeof pickupPointActions> = {
  PICKUP_INFO_REQUEST: ({pickupInfo, ...state}, {queryKey}) => ({
    ...state,
    // Remove the previous point, so that its address and hours aren't shown for the new one.
    pickupInfo:
      pickupInfo.loadedKey === queryKey ? startQuery(pickupInfo, queryKey) : {pendingKey: queryKey},
  }),
  PICKUP_INFO_SUCCESS: (state, {data}) => ({
    ...state,
    pickupInfo: finishQuery(state.pickupInfo, data),
  }),
  PICKUP_INFO_FAILURE: state => ({...state, pickupInfo: failQuery(state.pickupInfo)}),
  GET_SAVED_PICKUP_POINTS_REQUEST: (state, {queryKey, settlementId}) => ({
    ...state,
    savedPickupPoints: startQuery(state.savedPickupPoints, queryKey, String(settlementId)),
  }),
  GET_SAVED_PICKUP_POINTS_SUCCESS: (state, {data}) => ({
    ...state,
    savedPickupPoints: finishQuery(state.savedPickupPoints, data),
  }),
  GET_SAVED_PICKUP_POINTS_FAILURE: state => ({
    ...state,
    savedPickupPoints: failQuery(state.savedPickupPoints),
  }),
  DELETE_SAVED_PICKUP_POINT_SUCCESS: (state, {pointId}) => ({
    ...state,
    savedPickupPoints: {
      ...state.savedPickupPoints,
      data: state.savedPickupPoints.data?.filter(({id}) => id !== pointId),
    },
  }),
  SET_PICKUP_FILTERS: (state, {pickupFilters}) => ({...state, pickupFilters}),
  CLEAR_PICKUP_FILTERS: state => ({...state, pickupFilters: undefined}),
};

export const selectPickupInfo = ({order}: RootState) => order.pickupInfo;
/**
 * Saved points in the selected city. Returns the ones from an earlier checkout while they reload.
 */
export const selectSavedPickupPoints = (state: RootState): PickupPoint[] => {
  const {scope, data} = state.order.savedPickupPoints;
  return (scope === String(getSelectedCityId(state)) && data) || Constants.array;
};
export const selectPickupFilters = ({order}: RootState) => order.pickupFilters;
