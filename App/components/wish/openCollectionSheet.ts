import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {getInstance} from 'App/navigation/navigationHandle';
import type {WishRoutes} from 'App/navigation/routes';
import type {AppStore} from 'App/store/createStore';
import {stuffActions} from 'App/store/stuff';
import {wishActions} from 'App/store/wish';

/** Opens a sheet to add a new favourite to a collection. */
export const openCollectionSheet = ({dispatch}: AppStore, itemId: number) => {
  const route = getInstance()?.getCurrentRoute();

  /** Called when the user has selected or created a collection. */
  const add = (collectionId: number, collectionName?: string, wishItemId?: number) => {
    const {collectionId: openId} = (route?.params ?? {}) as WishRoutes['WishList'];
    const isCollectionOpen = route?.name === 'WishList' && openId === collectionId;
    // On the page of this collection, the message needs no link to it.
    const buttonTitle = isCollectionOpen ? '' : 'Перейти';
    const showMessage = () =>
      dispatch(
        stuffActions.handlerAction('addToCollection', {
          collectionId,
          collectionName,
          route,
          buttonTitle,
        }),
      );
    if (wishItemId) {
      dispatch(
        wishActions.addItemsToCollectionRequest({
          itemWishIds: wishItemId,
          collectionId,
          onSuccess: showMessage,
        }),
      );
    }
    IvuAnalytics.colWishlist('add_to_exist_col', route);
  };

  IvuAnalytics.colWishlist('add_to_col', route);
  dispatch(stuffActions.hideSnackbar());
  dispatch(
    stuffActions.showSwipeModal('WishCollections', {itemId, route, onAddItemToCollection: add}),
  );
};
