/*
 * Connects the buttons and menus of the favourites screen to the selection and to the requests
 * that change the lists. A returned function either acts at once or opens a sheet whose callbacks
 * act when the user picks an entry. Where an action differs between a collection and all
 * favourites, `collectionId` from the route decides. Callbacks keep the `marked` items of the
 * render in which their menu was opened.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import type {WishCollection} from 'App/api/records/wish';
import type {SwipeActionList} from 'App/components/ui/sheet/swipeActions';
import {openCollection} from 'App/components/wish/openCollection';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {stuffActions} from 'App/store/stuff';
import type {useWishActions} from './useWishActions';
import type {useWishSelection} from './useWishSelection';

type WishMenus = ScreenProps<'WishList'> & {
  selection: ReturnType<typeof useWishSelection>;
  changes: ReturnType<typeof useWishActions>;
  /** The open collection. Undefined on the page with all favourites. */
  collection?: WishCollection;
  /** Runs after the server has confirmed an action with the selected items. */
  finish: () => void;
};

/** Menus of the favourites screen: for an item, for the open list and for the selected items. */
export const useWishMenus = ({
  navigation,
  route,
  selection,
  changes,
  collection,
  finish,
}: WishMenus) => {
  const dispatch = useAppDispatch();
  const {collectionId, collectionName = '', pageType = ''} = route.params;
  const {marked, begin} = selection;

  // The name defaults to the open collection's and is an empty string if the route has none.
  const report = (action: string, name = collectionName) =>
    IvuAnalytics.wishList([action, name, 'click'], pageType);
  // Does nothing while a request is pending, so that no menu offers another change in the
  // meantime.
  const openMenu = (pickerData: SwipeActionList, titleModal?: string) => {
    if (!changes.isBusy) {
      // Without a title this spreads to nothing, so the modal gets no `titleModal` key at all.
      const title = titleModal && {titleModal};
      dispatch(stuffActions.showSwipeModal('Picker', {pickerData, ...title}));
    }
  };
  // Renames the given collection. Without an argument there is nothing to update, and the same
  // sheet serves `createCollection`.
  const askForName = (updateCollection?: WishCollection) => {
    dispatch(
      stuffActions.showSwipeModal('WishCollections', {
        route,
        updateCollection,
        // The name is read from the route, so later reports would keep the old one without this.
        onRename: name => navigation.setParams({collectionName: name}),
        hideCollectionStep: true,
      }),
    );
  };

  // Starts with no items marked, unlike `select` in the item menu, which marks the pressed item.
  const select = () => {
    report('select_products');
    begin();
  };
  const removeCollection = (id: number, {withItems}: {withItems: boolean}) => {
    report(withItems ? 'delete_list_products' : 'delete_list_only');
    changes.removeCollection(id, {withItems});
  };
  const openCollectionMenu = (openedCollection: WishCollection) => {
    const {id, items_count} = openedCollection;
    openMenu({
      type: 'wishCollection',
      withItems: !!items_count,
      actions: {
        select,
        rename: () => {
          report('rename');
          askForName(openedCollection);
        },
        addToCart: () => {
          report('add_to_cart');
          changes.buyCollection(id);
        },
        removeCollection: () => removeCollection(id, {withItems: false}),
        removeWithItems: () => removeCollection(id, {withItems: true}),
      },
    });
  };

  return {
    openItemMenu: (item: Item) =>
      openMenu({
        type: 'wish',
        collectionId,
        actions: {
          select: () => begin(item),
          addToCollection: () => changes.addToCollection([item]),
          // Within a collection this doesn't ask where to remove the item from, whereas
          // `removeMarked` does.
          remove: () =>
            collectionId ? changes.removeFromCollection([item]) : changes.removeFromWishes([item]),
        },
      }),
    openListMenu: () => {
      report('three_dots');
      if (collection) {
        openCollectionMenu(collection);
      } else {
        openMenu({type: 'wishList', actions: {select}});
      }
    },
    removeMarked: () =>
      collectionId
        ? openMenu({
            type: 'wishMassRemove',
            actions: {
              // `finish` is passed as `onDone`, so it doesn't run if the request fails.
              removeFromWishes: () => changes.removeFromWishes(marked, finish),
              removeFromCollection: () => changes.removeFromCollection(marked, finish),
            },
          })
        : changes.removeFromWishes(marked, finish),
    addMarkedToCollection: () =>
      collectionId
        ? openMenu(
            {
              type: 'wishMassAdd',
              actions: {
                move: () => changes.addToCollection(marked, {onDone: finish}),
                // `isCopy` leaves the old collection out of the request, so the items stay in it
                // too.
                copy: () => changes.addToCollection(marked, {isCopy: true, onDone: finish}),
              },
            },
            'В список',
          )
        : changes.addToCollection(marked, {onDone: finish}),
    // With 5 marked items of which 2 aren't in stock, 3 go to the cart and `finish` runs. With
    // none in stock, an error appears and `finish` doesn't run.
    buyMarked: () => changes.buy(marked, finish),
    openCollection: ({id, name}: WishCollection) => {
      // Reports the pressed collection's name, because the route still describes the current page.
      report('open', name);
      openCollection(id, name);
    },
    createCollection: () => {
      report('add_new');
      IvuAnalytics.colWishlist('add_to_col', route);
      askForName();
    },
  };
};
