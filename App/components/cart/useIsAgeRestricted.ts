import type {ServerItem} from 'App/api/records/item';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectUserIsAdult} from 'App/store/user';

/**
 * Whether a row of the cart is hidden until the user confirms their age. Requires both marks,
 * `is_adult` and `is_protected`, because users can't remove a hidden item.
 */
export const useIsAgeRestricted = ({is_adult, is_protected}: ServerItem) => {
  const isAdult = useAppSelector(selectUserIsAdult);
  return !!is_adult && !!is_protected && !isAdult;
};
