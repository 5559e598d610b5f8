import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {getInstance} from 'App/navigation/navigationHandle';
import type {AppStore} from 'App/store/createStore';
import {stuffActions} from 'App/store/stuff';
import {selectActiveCollectionId, wishActions} from 'App/store/wish';

/** Offers the collections of the wish list for an item that has just come into it. */
export const openCollectionSheet = ({dispatch, getState}: AppStore, itemId: number) => {
  const route = getInstance()?.getCurrentRoute();

  const tellWhere = (id: number, name: string) => {
    const isOnScreen = selectActiveCollectionId(getState()) === id && route?.name === 'WishList';
    const open = () => {
      IvuAnalytics.colWishlist('go', route);
      dispatch(stuffActions.hideSwipeModal());
      dispatch(
        stuffActions.navigateAction({
          navigateTo: 'WishList',
          navigateParams: {
            tabName: 'TabWish',
            collectionParams: {id, name},
          },
        }),
      );
    };
    dispatch(
      stuffActions.showSnackbar({
        icon: 'LinkCheck',
        message: 'В списке',
        subtitle: name,
        buttonTitle: isOnScreen ? '' : 'Перейти',
        buttonParams: {onPress: open},
      }),
    );
  };

  const add = (collectionId?: number, name?: string, wishItemId?: number) => {
    if (wishItemId && collectionId) {
      const {collections} = getState().wish;
      const collectionName = name || collections.find(({id}) => id === collectionId)?.name || '';
      dispatch(
        wishActions.addItemsToCollectionRequest({
          itemWishIds: wishItemId,
          collectionId,
          onSuccess: id => tellWhere(id, collectionName),
        }),
      );
    }
    dispatch(stuffActions.hideSwipeModal());
    IvuAnalytics.colWishlist('add_to_exist_col', route);
  };

  IvuAnalytics.colWishlist('add_to_col', route);
  dispatch(stuffActions.hideSnackbar());
  dispatch(
    stuffActions.showSwipeModal('WishCollections', {
      itemId,
      route,
      onCreateWishCollection: (name, collectionId, onSuccess) =>
        dispatch(wishActions.createWishCollectionRequest({name, collectionId, onSuccess})),
      onAddItemToCollection: add,
    }),
  );
};
