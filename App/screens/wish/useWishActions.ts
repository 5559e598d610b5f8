import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {useSubmit} from 'App/components/forms/useSubmit';
import {Constants} from 'App/config/Constants';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch, useAppStore} from 'App/helpers/hooks/store';
import {getItemsProfileDeclension} from 'App/helpers/text/plurals';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {cartActions} from 'App/store/cart';
import {itemStatusActions, selectStock} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {selectIsWished, selectWishEntry, wishActions} from 'App/store/wish';
import {useState} from 'react';

const {success, error} = Constants.toastType;

type Done = () => void;

type AddOptions = {
  /** Whether the items also stay in the open collection. */
  isCopy?: boolean;
  onDone?: Done;
};

const useMessage = () => {
  const dispatch = useAppDispatch();
  return (text: string, toastType: typeof success | typeof error = success) =>
    dispatch(stuffActions.showToastMessage({toastType, text}));
};

/** Tracks whether a request is pending. `replyWith` returns the callbacks of a new request. */
const useReplies = () => {
  const [isBusy, setIsBusy] = useState(false);
  const replyWith = <Answer>(onSuccess: (answer: Answer) => void) => {
    setIsBusy(true);
    return {
      onSuccess: (answer: Answer) => {
        setIsBusy(false);
        onSuccess(answer);
      },
      onFailure: () => setIsBusy(false),
    };
  };
  return {isBusy, replyWith};
};

/**
 * Returns a function that finds the ids of the items' entries in the favourites. Requests that
 * change a collection need these instead of the item ids. Shows an error for items without an
 * entry.
 */
const useWishEntries = () => {
  const {dispatch, getState} = useAppStore();
  const showMessage = useMessage();

  /**
   * Shows why entries are missing: the items were removed from the favourites, or the ids of their
   * entries aren't loaded yet. If only some are missing, also shows how many.
   */
  const showMissingEntries = (items: readonly Item[], foundCount: number) => {
    // Items on this page are favourites unless their status says otherwise.
    const isStillWished = ({id}: Item) =>
      selectWishEntry(getState(), id) === undefined && selectIsWished(getState(), id, true);
    const stillWishedCount = items.filter(isStillWished).length;
    if (stillWishedCount) {
      const failure = foundCount
        ? `Не удалось изменить: ${getItemsProfileDeclension(stillWishedCount)}`
        : 'Что-то пошло не так';
      showMessage(`${failure}. Попробуйте ещё раз`, error);
      return;
    }
    const text = foundCount
      ? `Уже не в избранном: ${getItemsProfileDeclension(items.length - foundCount)}`
      : 'Товаров уже нет в избранном. Обновите список';
    showMessage(text, error);
  };
  return (items: readonly Item[]) => {
    const entries = items.flatMap(({id: itemId}) => {
      const wishItemId = selectWishEntry(getState(), itemId);
      return wishItemId ? {itemId, wishItemId} : [];
    });
    if (entries.length < items.length) {
      // Load the missing entries, so that the next attempt can succeed.
      dispatch(itemStatusActions.itemStatusRequest({ids: items.map(({id}) => id)}));
      showMissingEntries(items, entries.length);
    }
    return entries;
  };
};

/** Returns a function that adds items to a collection, which the user selects or creates. */
const useAddToCollection = (
  route: ScreenProps<'WishList'>['route'],
  replyWith: ReturnType<typeof useReplies>['replyWith'],
) => {
  const dispatch = useAppDispatch();
  const getEntries = useWishEntries();
  const {collectionId} = route.params;

  /** Adds items to a collection. They leave the open one, unless `isCopy` is true. */
  const addTo = (
    target: {id: number; name?: string},
    items: readonly Item[],
    {isCopy = false, onDone}: AddOptions,
  ) => {
    const entries = getEntries(items);
    if (!entries.length) {
      return;
    }
    IvuAnalytics.colWishlist('add_to_exist_col', route);
    const showConfirmation = (sizeItems: number) => {
      const where = {collectionId: target.id, collectionName: target.name, route};
      const props = {...where, buttonTitle: 'Перейти', sizeItems};
      dispatch(stuffActions.handlerAction('addToCollection', props));
      onDone?.();
    };
    dispatch(
      wishActions.addItemsToCollectionRequest({
        itemWishIds: entries.map(({wishItemId}) => wishItemId),
        itemIds: entries.map(({itemId}) => itemId),
        collectionId: target.id,
        oldCollectionId: isCopy ? undefined : collectionId,
        ...replyWith(showConfirmation),
      }),
    );
  };
  return (items: readonly Item[], options: AddOptions = {}) => {
    IvuAnalytics.colWishlist('add_to_col', route);
    dispatch(
      stuffActions.showSwipeModal('WishCollections', {
        route,
        hideCollectionId: collectionId,
        onAddItemToCollection: (id, name) => addTo({id, name}, items, options),
      }),
    );
  };
};

/**
 * Returns actions for favourites and collections. They call `onDone` only after the server has
 * confirmed the change.
 */
export const useWishActions = ({navigation, route}: ScreenProps<'WishList'>) => {
  const {dispatch, getState} = useAppStore();
  const {isBusy, replyWith} = useReplies();
  const {send, isSending} = useSubmit();
  const {collectionId} = route.params;
  const getEntries = useWishEntries();
  const addToCollection = useAddToCollection(route, replyWith);
  const showMessage = useMessage();
  /**
   * Shows a message after the page has changed. A message that is shown earlier would disappear
   * with the old page.
   */
  const showMessageLater = (...message: Parameters<typeof showMessage>) =>
    setTimeout(() => showMessage(...message), TimeDelay.delay300);

  const removeFromWishes = (items: readonly Item[], onDone?: Done) =>
    dispatch(
      wishActions.massRemoveFromWishRequest({
        itemIds: items.map(({id}) => id),
        ...replyWith<void>(() => {
          showMessage(`Удалено из избранного: ${getItemsProfileDeclension(items.length)}`);
          onDone?.();
        }),
      }),
    );

  const removeFromCollection = (items: readonly Item[], onDone?: Done) => {
    const entries = getEntries(items);
    if (collectionId && entries.length) {
      const wishCollectionId = collectionId;
      const reply = replyWith<void>(() => {
        showMessage(`Удалено из списка: ${getItemsProfileDeclension(entries.length)}`);
        onDone?.();
      });
      dispatch(wishActions.removeItemsFromCollectionRequest({wishCollectionId, entries, ...reply}));
    }
  };

  const openCart = () => {
    if (navigation.isFocused()) {
      getInstance()?.navigate('Cart');
    }
  };

  const buy = (items: readonly Item[], onDone: Done) => {
    const available = items.filter(({id}) => selectStock(getState(), id) === 'inStock');
    const unavailableCount = items.length - available.length;
    const message = `Нет в наличии: ${getItemsProfileDeclension(unavailableCount)}`;
    if (!available.length) {
      showMessage(message, error);
      return;
    }
    dispatch(
      cartActions.massAdditionToCartRequest({
        items: available.map(({sid}) => ({item_sid: Number(sid)})),
        ...replyWith<void>(() => {
          onDone();
          openCart();
          if (unavailableCount) {
            showMessageLater(message, error);
          }
        }),
      }),
    );
  };

  const buyCollection = (id: number) =>
    dispatch(wishActions.addItemsToCartFromCollectionRequest({id, ...replyWith<void>(openCart)}));

  const removeCollection = (id: number, {withItems}: {withItems: boolean}) =>
    send(
      reply =>
        dispatch(
          wishActions.removeWishCollectionRequest({id, isDeleteFromWishItem: withItems, ...reply}),
        ),
      {
        onSuccess: () => {
          navigation.goBack();
          showMessageLater('Список удалён');
        },
      },
    );

  return {
    isBusy: isBusy || isSending,
    removeFromWishes,
    removeFromCollection,
    addToCollection,
    buy,
    buyCollection,
    removeCollection,
  };
};
