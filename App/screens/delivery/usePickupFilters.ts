import {Constants} from 'App/config/Constants';
import {
  getPickupPointsFiltersList,
  type PickupFilterSelection,
  setPickupPointsFilters,
} from 'App/helpers/delivery/pickupFilters';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {selectPickupPoints, selectPickupPointsInfo} from 'App/store/order/deliveryChoices';
import {pickupPointActions, selectPickupFilters} from 'App/store/order/pickupPoints';

/** The city's pickup points that pass the filters; free ones at first, where there are any. */
export const usePickupFilters = () => {
  const dispatch = useAppDispatch();
  const points = useAppSelector(selectPickupPoints);
  const services = useAppSelector(selectPickupPointsInfo);
  const chosen = useAppSelector(selectPickupFilters);
  const hasFree = getPickupPointsFiltersList({}, services).filters.some(
    ({queryParam}) => queryParam === Constants.deliveryFilterTypes.freeDelivery,
  );
  const filters: PickupFilterSelection =
    chosen ?? (hasFree ? Constants.deliveryFilter : Constants.object);
  return {
    services,
    filters,
    shown: setPickupPointsFilters(points, filters),
    applyFilters: (selection: PickupFilterSelection) => {
      dispatch(pickupPointActions.setPickupFilters(selection));
    },
  };
};
