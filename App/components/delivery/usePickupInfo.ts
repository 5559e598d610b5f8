import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {getSelectedCityId} from 'App/store/location';
import {pickupPointActions, selectPickupInfo} from 'App/store/order/pickupPoints';
import {hasFailedFor} from 'App/store/query';

/** Loads the details of a pickup point. `date` is the first day of its schedule and defaults to today. */
export const usePickupInfo = (id?: number, date?: string | null) => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const queryKey = JSON.stringify([id, cityId, date]);
  const query = useAppSelector(selectPickupInfo);
  const load = () => {
    if (id !== undefined) {
      dispatch(pickupPointActions.pickupInfoRequest({queryKey, id, date}));
    }
  };
  useQueryLoader(query, queryKey, load, id !== undefined);
  return {
    card: query.loadedKey === queryKey ? query.data : undefined,
    hasFailed: hasFailedFor(query, queryKey),
    load,
  };
};
