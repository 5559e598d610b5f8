import type {ServerItem} from 'App/api/records/item';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectUserIsAdult} from 'App/store/user';

/**
 * The buyer has to say first that he is of age. One mark alone covers no row of the cart: he couldn't
 * take the item out.
 */
export const useIsAgeRestricted = ({is_adult, is_protected}: ServerItem) => {
  const isAdult = useAppSelector(selectUserIsAdult);
  return !!is_adult && !!is_protected && !isAdult;
};
