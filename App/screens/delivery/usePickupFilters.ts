import {Constants} from 'App/config/Constants';
import {
  getPickupPointsFiltersList,
  type PickupFilterSelection,
  type PickupServiceInfo,
  setPickupPointsFilters,
} from 'App/helpers/delivery/pickupFilters';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {selectPickupPoints, selectPickupPointsInfo} from 'App/store/order/deliveryChoices';
import {pickupPointActions, selectPickupFilters} from 'App/store/order/pickupPoints';
import {useState} from 'react';

/** What is still offered of an earlier choice: the fastest day is another one tomorrow, and other cities have other services. */
const keepOffered = (chosen: PickupFilterSelection, services: PickupServiceInfo[]) => {
  const kept: PickupFilterSelection = {};
  for (const {queryParam, items} of getPickupPointsFiltersList({}, services).filters) {
    const isKept = ({value}: {value: string}) =>
      queryParam === 'fastDelivery' || chosen[queryParam]?.includes(value);
    const values = chosen[queryParam] && items.filter(isKept).map(({value}) => value);
    if (values?.length) {
      kept[queryParam] = values;
    }
  }
  return kept;
};

/** The city's pickup points that pass the filters; free ones at first, where there are any. */
export const usePickupFilters = (pointId?: number) => {
  const dispatch = useAppDispatch();
  const points = useAppSelector(selectPickupPoints);
  const services = useAppSelector(selectPickupPointsInfo);
  const chosen = useAppSelector(selectPickupFilters);
  // Whoever wants to see one point sees it, whatever he has chosen before.
  const [isForPoint, setIsForPoint] = useState(pointId !== undefined);

  const propose = (): PickupFilterSelection => {
    if (isForPoint) {
      const point = points.find(({pickup_point_id}) => pickup_point_id === pointId);
      return point?.isDisabled ? {accessibility: ['unavailable']} : Constants.object;
    }
    const hasFree = services.some(({hasFreePoint}) => hasFreePoint);
    return hasFree ? Constants.deliveryFilter : Constants.object;
  };
  const filters = chosen && !isForPoint ? keepOffered(chosen, services) : propose();
  return {
    services,
    filters,
    shown: setPickupPointsFilters(points, filters),
    applyFilters: (selection: PickupFilterSelection) => {
      setIsForPoint(false);
      dispatch(pickupPointActions.setPickupFilters(selection));
    },
  };
};
