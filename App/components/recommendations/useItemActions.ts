import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {useAppStore} from 'App/helpers/hooks/store';
import type {ActiveRoute} from 'App/helpers/navigationState';
import {getInstance} from 'App/navigation/navigationHandle';
import {selectUserID, userActions} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {useMemo} from 'react';

/** How recommendations are named in the reports. */
export type Recommendations = {algo?: string; rsId?: string; route?: ActiveRoute};

type Options = Recommendations & {categoryId?: number; isWishList?: boolean};

/** What the cards of recommended items do. The functions stay the same, so that no card is drawn anew. */
export const useItemActions = ({algo, rsId, route, categoryId, isWishList}: Options) => {
  const {dispatch, getState} = useAppStore();
  return useMemo(
    () => ({
      openItem: (item: Item, position: number) => {
        const {id: itemId, sid: itemSid} = item;
        const params = {itemId, itemSid, pageType: 'item', categoryId};
        if (route?.name === 'OrderDone') {
          getInstance()?.popTo('Main', {
            screen: 'TabCatalog',
            initial: false,
            params: {screen: 'ItemView', params, initial: false},
          });
        } else {
          getInstance()?.push('ItemView', params);
        }
        const itemAlgo = item.algo ?? algo;
        if (itemAlgo) {
          IvuAnalytics.rsClick(itemAlgo, itemSid, position, rsId, route);
        }
      },
      toggleWish: (item: Item) => {
        dispatch(wishActions.addOrRemoveItemRequest({item, isScreen: isWishList, algo}));
      },
      confirmAge: () => {
        const userId = selectUserID(getState());
        if (userId) {
          dispatch(userActions.setIsMatureRequest(userId));
        } else {
          getInstance()?.navigate('SignScreens', {screen: 'Login', params: {pageType: 'auth'}});
        }
      },
    }),
    [dispatch, getState, algo, rsId, route, categoryId, isWishList],
  );
};
