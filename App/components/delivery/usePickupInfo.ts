import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {getSelectedCityId} from 'App/store/location';
import {pickupPointActions, selectPickupInfo} from 'App/store/order/pickupPoints';
import {toQueryKey} from 'App/store/pagedList';

/**
 * Loads the details of a pickup point. `date` is the first day of its schedule and defaults to
 * today.
 */
export const usePickupInfo = (id?: number, date?: string | null) => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  // A missing date is null on the pickup point's page, but undefined on the page with its schedule.
  // Use the same key for both.
  const queryKey = toQueryKey({id, cityId, date: date ?? undefined});
  const load = () => {
    if (id !== undefined) {
      dispatch(pickupPointActions.pickupInfoRequest({queryKey, id, date}));
    }
  };
  const info = useQuery(useAppSelector(selectPickupInfo), queryKey, load, id !== undefined);
  return {card: info.isCurrent ? info.data : undefined, hasFailed: info.hasFailed, load};
};
