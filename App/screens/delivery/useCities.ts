import type {City} from 'App/api/records/location';
import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {locationActions, POPULAR_CITIES_KEY, selectedCity} from 'App/store/location';
import {useEffect} from 'react';

/** Puts the selected city first. Its name may still be unknown: then the order stays the same. */
const putSelectedFirst = (cities: City[], {id, name, ...selected}: Partial<City>) =>
  id && name ? [{...selected, id, name}, ...cities.filter(city => city.id !== id)] : cities;

/**
 * Searches for cities by name. While the name is too short, returns the selected city and the
 * popular ones.
 */
export const useCities = (query = '') => {
  const dispatch = useAppDispatch();
  const name = query.trim();
  /** Empty while the name is too short for a search. */
  const searched = name.length >= AppConfig.charsCountForCitySearch ? name : '';
  const selected = useAppSelector(selectedCity);
  const load = () => {
    dispatch(
      searched ? locationActions.cityRequest(searched) : locationActions.getPopularCitiesRequest(),
    );
  };
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({location}) => (searched ? location.cityList : location.popularCityList)),
    searched || POPULAR_CITIES_KEY,
    load,
  );
  useEffect(() => () => void dispatch(locationActions.clearCityList()), [dispatch]);

  // Ignore an empty result from an earlier query.
  const found = data?.length || isCurrent ? data : undefined;
  return {
    cities: found && !searched ? putSelectedFirst(found, selected) : found,
    selectedId: selected.id,
    searched,
    hasFailed,
    load,
  };
};
