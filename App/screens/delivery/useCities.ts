import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {locationActions, POPULAR_CITIES_KEY, selectedCity} from 'App/store/location';
import {useEffect} from 'react';

/**
 * Searches for cities by name. While the name is too short, returns the selected city and the
 * popular ones.
 */
export const useCities = (query = '') => {
  const dispatch = useAppDispatch();
  const name = query.trim();
  /** Empty while the name is too short for a search. */
  const searched = name.length >= AppConfig.charsCountForCitySearch ? name : '';
  const {id, name: selectedName, ...selected} = useAppSelector(selectedCity);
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
  const others = found?.filter(city => city.id !== id);
  return {
    cities:
      !searched && others && id && selectedName
        ? [{...selected, id, name: selectedName}, ...others]
        : found,
    selectedId: id,
    searched,
    hasFailed,
    load,
  };
};
