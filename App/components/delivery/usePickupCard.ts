import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {hasFailedFor} from 'App/store/answer';
import {getSelectedCityId} from 'App/store/location';
import {pickupPointActions, selectPickupInfo} from 'App/store/order/pickupPoints';

/** What a pickup point's own page tells of it. `date` is the first day of its timetable, today when absent. */
export const usePickupCard = (id?: number, date?: string | null) => {
  const dispatch = useAppDispatch();
  const cityId = useAppSelector(getSelectedCityId);
  const question = JSON.stringify([id, cityId, date]);
  const answer = useAppSelector(selectPickupInfo);
  const load = () => {
    if (id !== undefined) {
      dispatch(pickupPointActions.pickupInfoRequest({question, id, date}));
    }
  };
  useInStep(answer, question, load, id !== undefined);
  return {
    card: answer.answered === question ? answer.data : undefined,
    hasFailed: hasFailedFor(answer, question),
    load,
  };
};
