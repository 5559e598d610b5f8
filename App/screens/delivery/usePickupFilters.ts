import {Constants} from 'App/config/Constants';
import {
  keepOfferedFilters,
  type PickupFilterSelection,
  setPickupPointsFilters,
} from 'App/helpers/delivery/pickupFilters';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {selectPickupPoints, selectPickupPointsInfo} from 'App/store/order/deliveryChoices';
import {pickupPointActions, selectPickupFilters} from 'App/store/order/pickupPoints';
import {useState} from 'react';

/** Returns filters that match the point. By default, points that are unavailable are hidden. */
const getFiltersFor = (point?: PickupPointEntry): PickupFilterSelection =>
  point?.isDisabled ? {accessibility: ['unavailable']} : {};

/**
 * Returns the city's pickup points that match the filters. By default, these are the points with
 * free delivery, if there are any.
 */
export const usePickupFilters = (pointId?: number) => {
  const dispatch = useAppDispatch();
  const points = useAppSelector(selectPickupPoints);
  const services = useAppSelector(selectPickupPointsInfo);
  const chosenFilters = useAppSelector(selectPickupFilters);
  /**
   * Filters that show the point for which the map was opened, even if the user's own filters would
   * hide it.
   */
  const [initialFilters, setInitialFilters] = useState(() =>
    pointId === undefined
      ? undefined
      : getFiltersFor(points.find(({pickup_point_id}) => pickup_point_id === pointId)),
  );

  const hasFree = services.some(({hasFreePoint}) => hasFreePoint);
  const defaultFilters = hasFree ? Constants.deliveryFilter : Constants.object;
  const usualFilters = chosenFilters ? keepOfferedFilters(chosenFilters, services) : defaultFilters;
  const filters = initialFilters ?? usualFilters;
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
