import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {lazyPart} from 'App/helpers/lazyPart';
import {getInstance} from 'App/navigation/navigationHandle';
import type {AppStore} from 'App/store/createStore';
import {stuffActions} from 'App/store/stuff';
import {selectActiveCollectionId, wishActions} from 'App/store/wish';

export const ModalCollection = lazyPart(
  async () => (await import('./ModalCollection')).ModalCollection,
);

/** Offers the collections of the wish list for an item that has just come into it. */
export const openCollectionSheet = ({dispatch, getState}: AppStore, itemId: number) => {
  const route = getInstance()?.getCurrentRoute();

  const tellWhere = (collectionId: number, collectionName: string) => {
    const isOnScreen =
      selectActiveCollectionId(getState()) === collectionId && route?.name === 'WishList';
    dispatch(
      stuffActions.handlerAction('addToCollection', {
        collectionName,
        collectionId,
        route,
        buttonTitle: isOnScreen ? '' : 'Перейти',
        sizeItems: 1,
      }),
    );
  };

  const add = (collectionId?: number, name?: string, wishItemId?: number) => {
    if (wishItemId && collectionId) {
      const {collections} = getState().wish;
      const collectionName = name || collections.find(({id}) => id === collectionId)?.name || '';
      dispatch(
        wishActions.addItemsToCollectionRequest(wishItemId, collectionId, id =>
          tellWhere(id, collectionName),
        ),
      );
    }
    dispatch(stuffActions.hideSwipeModal());
    IvuAnalytics.colWishlist('add_to_exist_col', route);
  };

  IvuAnalytics.colWishlist('add_to_col', route);
  dispatch(stuffActions.hideSnackbar());
  dispatch(
    stuffActions.showSwipeModal('Component', {
      hideHeader: true,
      withCustomHeader: true,
      hasKeyboard: true,
      renderComponent: () => (
        <ModalCollection
          itemId={itemId}
          route={route}
          onCreateWishCollection={(name, collectionId, onSuccess) =>
            dispatch(wishActions.createWishCollectionRequest(name, collectionId, onSuccess))
          }
          onAddItemToCollection={add}
        />
      ),
    }),
  );
};
