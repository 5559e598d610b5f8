import {logEvent} from 'App/analytics/logEvent';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getSelectedCityId} from 'App/store/location';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {useEffect, useRef} from 'react';

/** Resets the pickup point filters when the city changes. */
export const useCityChange = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const last = useRef(cityId);
  useEffect(() => {
    if (last.current && last.current !== cityId) {
      dispatch(pickupPointActions.clearPickupFilters());
      logEvent('city_changing', {external: {where: 'checkout_changing'}});
    }
    last.current = cityId;
  }, [cityId, dispatch]);
};
