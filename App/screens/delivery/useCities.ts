import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {hasFailedFor} from 'App/store/answer';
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
  const question = searched || POPULAR;
  useInStep(answer, question, load);
  useEffect(() => () => void dispatch(locationActions.clearCityList()), [dispatch]);

  // That an earlier text found nothing says nothing of this one.
  const isKnown = !!answer.data?.length || answer.answered === question;
  const found = isKnown ? answer.data : undefined;
  const others = found?.filter(city => city.id !== id);
  return {
    cities:
      !searched && others && id && selectedName
        ? [{...selected, id, name: selectedName}, ...others]
        : found,
    selectedId: id,
    searched,
    hasFailed: hasFailedFor(answer, question),
    load,
  };
};
