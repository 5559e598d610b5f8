import type {ServerItem} from 'App/api/records/item';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectUserIsAdult} from 'App/store/user';

/**
 * Whether a row of the cart is hidden until the user confirms their age. An item with only one of
 * the marks `is_adult` and `is_protected` stays visible, because users can't remove a hidden item.
 */
export const useIsAgeRestricted = ({is_adult, is_protected}: ServerItem) => {
  const isAdult = useAppSelector(selectUserIsAdult);
  return !!is_adult && !!is_protected && !isAdult;
};
