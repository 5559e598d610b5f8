import type {ServerItem} from 'App/api/records/item';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectUserIsAdult} from 'App/store/user';

/**
 * Whether a row of the cart is hidden until the user confirms their age. Item lists hide an item
 * with only one of these two marks. The cart requires both, because users can't remove a hidden
 * row.
 */
export const useIsAgeRestricted = ({is_adult, is_protected}: ServerItem) => {
  const isAdult = useAppSelector(selectUserIsAdult);
  return !!is_adult && !!is_protected && !isAdult;
};
