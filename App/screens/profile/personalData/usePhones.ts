import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRefetchOnMount} from 'App/helpers/hooks/useRefetchOnMount';
import {personalDataActions} from 'App/store/personalData';

/**
 * Loads the user's additional phone numbers. `hasFailed` stays false if only a reload fails,
 * because the old numbers are still visible.
 */
export const usePhones = (userId: number) => {
  const dispatch = useAppDispatch();
  const load = () => dispatch(personalDataActions.requestUserAdditionalPhones(userId));
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({personalData}) => personalData.phones),
    String(userId),
    load,
  );
  useRefetchOnMount(isCurrent, load);
  return {phones: data, hasFailed: hasFailed && !isCurrent, load};
};
