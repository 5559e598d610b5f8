import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {locationActions, POPULAR_CITIES_KEY, selectedCity} from 'App/store/location';
import {hasFailedFor} from 'App/store/query';
import {useEffect} from 'react';

/** The cities that a text names; while it is too short, the buyer's own and the popular ones. */
export const useCities = (query = '') => {
  const dispatch = useAppDispatch();
  const name = query.trim();
  const searched = name.length >= AppConfig.charsCountForCitySearch ? name : '';
  const {id, name: selectedName, ...selected} = useAppSelector(selectedCity);
  const result = useAppSelector(({location}) =>
    searched ? location.cityList : location.popularCityList,
  );
  const load = () => {
    dispatch(
      searched ? locationActions.cityRequest(searched) : locationActions.getPopularCitiesRequest(),
    );
  };
  const queryKey = searched || POPULAR_CITIES_KEY;
  useQueryLoader(result, queryKey, load);
  useEffect(() => () => void dispatch(locationActions.clearCityList()), [dispatch]);

  // That an earlier text found nothing says nothing of this one.
  const isKnown = !!result.data?.length || result.loadedKey === queryKey;
  const found = isKnown ? result.data : undefined;
  const others = found?.filter(city => city.id !== id);
  return {
    cities:
      !searched && others && id && selectedName
        ? [{...selected, id, name: selectedName}, ...others]
        : found,
    selectedId: id,
    searched,
    hasFailed: hasFailedFor(result, queryKey),
    load,
  };
};
