import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {locationActions, POPULAR, selectedCity} from 'App/store/location';
import {useEffect} from 'react';

/** The cities that a text names; while it is too short, the buyer's own and the popular ones. */
export const useCities = (query = '') => {
  const dispatch = useAppDispatch();
  const name = query.trim();
  const searched = name.length >= AppConfig.charsCountForCitySearch ? name : '';
  const {id, name: selectedName, ...selected} = useAppSelector(selectedCity);
  const answer = useAppSelector(({location}) =>
    searched ? location.cityList : location.popularCityList,
  );
  const load = () => {
    dispatch(
      searched ? locationActions.cityRequest(searched) : locationActions.getPopularCitiesRequest(),
    );
  };
  useInStep(answer, searched || POPULAR, load);
  useEffect(() => () => void dispatch(locationActions.clearCityList()), [dispatch]);

  const others = answer.data?.filter(city => city.id !== id);
  return {
    cities:
      !searched && others && id && selectedName
        ? [{...selected, id, name: selectedName}, ...others]
        : answer.data,
    selectedId: id,
    searched,
    // What another text has found must not pass for an answer.
    hasFailed: !!answer.hasFailed,
    load,
  };
};
