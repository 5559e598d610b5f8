import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {daDataActions, selectAddressSuggestions} from 'App/store/daData';
import {selectedCity} from 'App/store/location';
import {hasFailedFor} from 'App/store/query';

/** Addresses that a text could mean, those of the buyer's city first. Older ones stay until the newer come. */
export const useAddressSuggestions = (text: string, isStreetOnly?: boolean) => {
  const dispatch = useAppDispatch();
  const {kladr_id: kladrId} = useAppSelector(selectedCity);
  const result = useAppSelector(selectAddressSuggestions);
  const query = text.trim();
  const queryKey = JSON.stringify([query, kladrId, isStreetOnly]);
  const load = () => {
    dispatch(daDataActions.fullAddressSuggestions({queryKey, query, kladrId, isStreetOnly}));
  };
  useQueryLoader(result, queryKey, load, !!query);
  return {
    suggestions: (query && result.data) || Constants.array,
    /** They belong to this text. */
    isLoaded: !!query && result.loadedKey === queryKey,
    hasFailed: !!query && hasFailedFor(result, queryKey),
    load,
  };
};
