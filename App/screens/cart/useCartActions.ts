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

/** Returns actions for the whole cart, including items that aren't selected for the order. */
export const useCartActions = () => {
  const {dispatch, getState} = useAppStore();
  const {route} = usePressOrigin();
  const [isDownloading, setIsDownloading] = useState(false);
  const countAll = () => getState().cart.info.totalItemsCount ?? 0;

  /** Returns a function that adds the items to a collection of favourites and shows a message. */
  const addToCollection = (itemWishIds: number[]) => (collectionId: number, name?: string) => {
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
  /** Shows that the items are in the favourites, and offers to add them to a collection. */
  const showAddedToWish = (wishItemIds: number[]) => {
    const {length} = wishItemIds;
    const offerCollections = () => {
      dispatch(stuffActions.hideSnackbar());
      dispatch(
        stuffActions.showSwipeModal('WishCollections', {
          route,
          onAddItemToCollection: addToCollection(wishItemIds),
        }),
      );
    };
    dispatch(
      stuffActions.showSnackbar({
        icon: 'LinkCheck',
        message: 'В избранном',
        ...(length > 0 && {
          subtitle: getItemsProfileDeclension(length),
          buttonTitle: 'Добавить в список',
          buttonParams: {onPress: offerCollections},
        }),
      }),
    );
  };
  const addAllToWish = () => {
    const add = () => dispatch(wishActions.addFromCartRequest(showAddedToWish));
    if (selectUser(getState())) {
      add();
    } else {
      dispatch(stuffActions.showSwipeModal('WishSignIn', {onSuccess: add}));
    }
  };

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
