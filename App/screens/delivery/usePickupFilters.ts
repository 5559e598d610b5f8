import {Constants} from 'App/config/Constants';
import {
  keepOfferedFilters,
  type PickupFilterSelection,
  setPickupPointsFilters,
} from 'App/helpers/delivery/pickupFilters';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {selectPickupPoints, selectPickupPointsInfo} from 'App/store/order/deliveryChoices';
import {pickupPointActions, selectPickupFilters} from 'App/store/order/pickupPoints';
import {useState} from 'react';

/**
 * Returns the city's pickup points that match the filters. By default only free points, if there
 * are any.
 */
export const usePickupFilters = (pointId?: number) => {
  const dispatch = useAppDispatch();
  const points = useAppSelector(selectPickupPoints);
  const services = useAppSelector(selectPickupPointsInfo);
  const chosenFilters = useAppSelector(selectPickupFilters);
  /**
   * Initial filters that show the point for which the map was opened, whatever the user has
   * filtered before.
   */
  const [initialFilters, setInitialFilters] = useState<PickupFilterSelection | undefined>(() => {
    if (pointId === undefined) {
      return undefined;
    }
    const point = points.find(({pickup_point_id}) => pickup_point_id === pointId);
    return point?.isDisabled ? {accessibility: ['unavailable']} : {};
  });

  const hasFree = services.some(({hasFreePoint}) => hasFreePoint);
  const defaultFilters = hasFree ? Constants.deliveryFilter : Constants.object;
  const filters =
    initialFilters ??
    (chosenFilters ? keepOfferedFilters(chosenFilters, services) : defaultFilters);
  return {
    services,
    filters,
    filteredPoints: setPickupPointsFilters(points, filters),
    applyFilters: (selection: PickupFilterSelection) => {
      setInitialFilters(undefined);
      dispatch(pickupPointActions.setPickupFilters(selection));
    },
  };
};
