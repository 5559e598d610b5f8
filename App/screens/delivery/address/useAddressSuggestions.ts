import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {hasFailedFor} from 'App/store/answer';
import {daDataActions, selectAddressSuggestions} from 'App/store/daData';
import {selectedCity} from 'App/store/location';

/** Addresses that a text could mean, those of the buyer's city first. Older ones stay until the newer come. */
export const useAddressSuggestions = (text: string, isStreetOnly?: boolean) => {
  const dispatch = useAppDispatch();
  const {kladr_id: kladrId} = useAppSelector(selectedCity);
  const answer = useAppSelector(selectAddressSuggestions);
  const query = text.trim();
  const question = JSON.stringify([query, kladrId, isStreetOnly]);
  const load = () => {
    dispatch(daDataActions.fullAddressSuggestions({question, query, kladrId, isStreetOnly}));
  };
  useInStep(answer, question, load, !!query);
  return {
    suggestions: (query && answer.data) || Constants.array,
    /** They belong to this text. */
    isAnswered: !!query && answer.answered === question,
    hasFailed: !!query && hasFailedFor(answer, question),
    load,
  };
};
