import type {ServerItem} from 'App/api/records/item';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectUserIsAdult} from 'App/store/user';

/**
 * Whether the user must confirm their age to see the item. In the cart, one of the two marks isn't
 * enough, because a hidden item can't be removed.
 */
export const useIsAgeRestricted = ({is_adult, is_protected}: ServerItem) => {
  const isAdult = useAppSelector(selectUserIsAdult);
  return !!is_adult && !!is_protected && !isAdult;
};
