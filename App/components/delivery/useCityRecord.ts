import type {City} from 'App/api/records/location';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {locationActions, selectedCity} from 'App/store/location';
import {useEffect, useEffectEvent} from 'react';

/**
 * Returns the user's city. At app start, only the city's id is set. If a `needed` field is missing,
 * loads the rest of the city.
 */
export const useCityRecord = (...needed: (keyof City)[]) => {
  const dispatch = useAppDispatch();
  const city = useAppSelector(selectedCity);
  const isLoading = useAppSelector(({location}) => location.fetching);
  const isComplete = needed.every(name => city[name]);
  const load = () => {
    if (city.id) {
      dispatch(locationActions.idCityRequest(city.id));
    }
  };
  const loadIfMissing = useEffectEvent(() => {
    if (!isComplete && !isLoading) {
      load();
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each city
  useEffect(() => loadIfMissing(), [city.id]);
  return {city, isComplete, isLoading, load};
};
