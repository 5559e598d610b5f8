import type {Item} from 'App/api/records/item';
import {useAppSelector} from 'App/helpers/hooks/store';
import {isForAdults} from 'App/helpers/item/ageLimit';
import {selectUser, selectUserIsAdult} from 'App/store/user';

/** Reason why the user may not see an item yet. */
export type Restriction = 'legalEntities' | 'adults';

/** Returns undefined if the user may see the item. */
export const useRestriction = (item: Item): Restriction | undefined => {
  const isGuest = useAppSelector(state => !selectUser(state));
  const isAdult = useAppSelector(selectUserIsAdult);
  if (item.isOnlyForLegalEntities && isGuest) {
    return 'legalEntities';
  }
  return isForAdults(item) && !isAdult ? 'adults' : undefined;
};
