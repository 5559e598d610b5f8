import {logEvent} from 'App/analytics/logEvent';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getSelectedCityId} from 'App/store/location';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {useEffect, useRef} from 'react';

export const useCityChange = () => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const lastCityId = useRef(cityId);
  useEffect(() => {
    if (lastCityId.current && lastCityId.current !== cityId) {
      dispatch(pickupPointActions.clearPickupFilters());
      logEvent('city_changing', {external: {where: 'checkout_changing'}});
    }
    lastCityId.current = cityId;
  }, [cityId, dispatch]);
};
