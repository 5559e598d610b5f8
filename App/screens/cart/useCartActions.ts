import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {getItemsProfileDeclension} from 'App/helpers/text/plurals';
import {getDialogAction} from 'App/platform/dialogs';
import {cartActions} from 'App/store/cart';
import {stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {wishActions} from 'App/store/wish';
import {useState} from 'react';

/** "все 3 товара", "1 товар" */
const nameAll = (count: number) =>
  `${count === 1 ? '' : 'все '}${getItemsProfileDeclension(count)}`;

const getFileName = () => `order_${new Date().toLocaleString('ru').replace(/\D+/g, '_')}.xlsx`;

/**
 * Returns a function that opens a sheet with the user's collections of favourites. The collection
 * that they select gets the items.
 */
const useCollectionSheet = () => {
  const {dispatch, getState} = useAppStore();
  const {route} = usePressOrigin();
  const addItems = (itemWishIds: number[], collectionId: number, name?: string) => {
    const collection = getState().wish.collections.items?.find(({id}) => id === collectionId);
    const showAdded = (sizeItems: number) =>
      dispatch(
        stuffActions.handlerAction('addToCollection', {
          collectionId,
          collectionName: name || collection?.name || '',
          sizeItems,
          route,
          buttonTitle: 'Перейти',
        }),
      );
    dispatch(
      wishActions.addItemsToCollectionRequest({itemWishIds, collectionId, onSuccess: showAdded}),
    );
    IvuAnalytics.colWishlist('add_to_exist_col', route);
  };
  return (itemWishIds: number[]) =>
    dispatch(
      stuffActions.showSwipeModal('WishCollections', {
        route,
        onAddItemToCollection: (collectionId: number, name?: string) =>
          addItems(itemWishIds, collectionId, name),
      }),
    );
};

/**
 * Returns a function that adds all items of the cart to the user's favourites. Guests have to sign
 * in first.
 */
const useAddAllToWish = () => {
  const {dispatch, getState} = useAppStore();
  const openCollections = useCollectionSheet();
  /**
   * Shows that the items are in the favourites, and offers to add them to a collection. If all of
   * them were there already, `itemWishIds` is empty and no collection is offered.
   */
  const showSuccess = (itemWishIds: number[]) => {
    const snackbar = {icon: 'LinkCheck', message: 'В избранном'} as const;
    if (!itemWishIds.length) {
      dispatch(stuffActions.showSnackbar(snackbar));
      return;
    }
    const offerCollections = () => {
      dispatch(stuffActions.hideSnackbar());
      openCollections(itemWishIds);
    };
    dispatch(
      stuffActions.showSnackbar({
        ...snackbar,
        subtitle: getItemsProfileDeclension(itemWishIds.length),
        buttonTitle: 'Добавить в список',
        buttonParams: {onPress: offerCollections},
      }),
    );
  };
  return () => {
    const add = () => dispatch(wishActions.addFromCartRequest(showSuccess));
    if (selectUser(getState())) {
      add();
    } else {
      dispatch(stuffActions.showSwipeModal('WishSignIn', {onSuccess: add}));
    }
  };
};

/** Returns actions for the whole cart, including items that aren't selected for the order. */
export const useCartActions = () => {
  const {dispatch, getState} = useAppStore();
  const addAllToWish = useAddAllToWish();
  const [isDownloading, setIsDownloading] = useState(false);
  const countAll = () => getState().cart.info.totalItemsCount ?? 0;

  return {
    isDownloading,
    download: () => {
      setIsDownloading(true);
      dispatch(
        stuffActions.handlerAction('download', {
          value: `${Constants.linkForDownloadCart}xlsx/`,
          filename: getFileName(),
          type: 'xlsx',
          callback: () => setIsDownloading(false),
        }),
      );
      IvuAnalytics.sidsList();
    },
    askToWish: () =>
      getDialogAction(
        '',
        `Вы точно хотите добавить ${nameAll(countAll())} из корзины в избранное?`,
        [{text: 'Отменить'}, {text: 'Добавить', isPreferred: true, onPress: addAllToWish}],
      ),
    askToClear: () =>
      getDialogAction('', `Вы точно хотите удалить ${nameAll(countAll())} из корзины?`, [
        {
          text: 'Удалить',
          style: 'destructive',
          onPress: () => {
            IvuAnalytics.clearCart(countAll());
            dispatch(cartActions.clearCartRequest());
          },
        },
        {text: 'Оставить', style: 'cancel'},
      ]),
  };
};
