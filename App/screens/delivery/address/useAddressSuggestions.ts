import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {daDataActions, selectAddressSuggestions} from 'App/store/daData';
import {selectedCity} from 'App/store/location';
import {toQueryKey} from 'App/store/pagedList';

/**
 * Loads address suggestions for a text, with those in the selected city first. With `isStreetOnly`,
 * suggests only streets in that city. The old suggestions stay until the new ones arrive.
 */
export const useAddressSuggestions = (text: string, isStreetOnly?: boolean) => {
  const dispatch = useAppDispatch();
  const {kladr_id: kladrId} = useAppSelector(selectedCity);
  const query = text.trim();
  const queryKey = toQueryKey({query, kladrId, isStreetOnly});
  const load = () => {
    dispatch(daDataActions.fullAddressSuggestions({queryKey, query, kladrId, isStreetOnly}));
  };
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(selectAddressSuggestions),
    queryKey,
    load,
    !!query,
  );
  return {suggestions: (query && data) || Constants.array, isCurrent, hasFailed, load};
};
