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

/** The city's pickup points that pass the filters; free ones at first, where there are any. */
export const usePickupFilters = (pointId?: number) => {
  const dispatch = useAppDispatch();
  const points = useAppSelector(selectPickupPoints);
  const services = useAppSelector(selectPickupPointsInfo);
  const chosen = useAppSelector(selectPickupFilters);
  /** Whoever has come to see one point sees it, whatever he has chosen before. */
  const [forPoint, setForPoint] = useState<PickupFilterSelection | undefined>(() => {
    if (pointId === undefined) {
      return undefined;
    }
    const point = points.find(({pickup_point_id}) => pickup_point_id === pointId);
    return point?.isDisabled ? {accessibility: ['unavailable']} : {};
  });

  const hasFree = services.some(({hasFreePoint}) => hasFreePoint);
  const proposed = hasFree ? Constants.deliveryFilter : Constants.object;
  const filters = forPoint ?? (chosen ? keepOfferedFilters(chosen, services) : proposed);
  return {
    services,
    filters,
    shown: setPickupPointsFilters(points, filters),
    applyFilters: (selection: PickupFilterSelection) => {
      setForPoint(undefined);
      dispatch(pickupPointActions.setPickupFilters(selection));
    },
  };
};
