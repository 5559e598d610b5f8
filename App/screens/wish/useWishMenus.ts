import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import type {WishCollection} from 'App/api/records/wish';
import {openCollection} from 'App/components/wish/openCollection';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import type {SwipeActionList} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import type {useWishActions} from './useWishActions';
import type {useWishSelection} from './useWishSelection';

type WishMenus = ScreenProps<'WishList'> & {
  selection: ReturnType<typeof useWishSelection>;
  changes: ReturnType<typeof useWishActions>;
  /** The one on screen. */
  collection?: WishCollection;
  /** Runs when what was wanted of the marked items is done. */
  finish: () => void;
};

/** The menus of the wish list's screen: of an item, of the list on screen, and of all that is marked. */
export const useWishMenus = (menus: WishMenus) => {
  const {navigation, route, selection, changes, collection, finish} = menus;
  const dispatch = useAppDispatch();
  const {collectionId, collectionName = '', pageType = ''} = route.params;
  const {marked, begin} = selection;

  const report = (action: string, name = collectionName) =>
    IvuAnalytics.wishList([action, name, 'click'], pageType);
  const offer = (pickerData: SwipeActionList, titleModal?: string) => {
    if (!changes.isBusy) {
      const title = titleModal && {titleModal};
      dispatch(stuffActions.showSwipeModal('Picker', {pickerData, ...title}));
    }
  };
  const askForName = (updateCollection?: WishCollection) => {
    dispatch(
      stuffActions.showSwipeModal('WishCollections', {
        route,
        updateCollection,
        onRename: name => navigation.setParams({collectionName: name}),
        hideCollectionStep: true,
      }),
    );
  };

  const select = () => {
    report('select_products');
    begin();
  };
  const removeCollection = (id: number, isWithItems?: boolean) => {
    report(isWithItems ? 'delete_list_products' : 'delete_list_only');
    changes.removeCollection(id, isWithItems);
  };
  const openCollectionMenu = (shown: WishCollection) => {
    const rename = () => {
      report('rename');
      askForName(shown);
    };
    const buy = () => {
      report('add_to_cart');
      changes.buyCollection(shown.id);
    };
    const remove = () => removeCollection(shown.id);
    const withItems = !!shown.items_count;
    offer({
      type: 'wishCollection',
      withItems,
      actions: withItems
        ? [select, rename, buy, remove, () => removeCollection(shown.id, true)]
        : [rename, remove],
    });
  };

  return {
    openItemMenu: (item: Item) =>
      offer({
        type: 'wish',
        collectionId,
        actions: [
          () => begin(item),
          () => changes.file([item]),
          () =>
            collectionId ? changes.removeFromCollection([item]) : changes.removeFromWishes([item]),
        ],
      }),
    openListMenu: () => {
      report('three_dots');
      if (collection) {
        openCollectionMenu(collection);
      } else {
        offer({type: 'wishList', actions: [select]});
      }
    },
    removeMarked: () =>
      collectionId
        ? offer({
            type: 'wishMassRemove',
            actions: [
              () => changes.removeFromWishes(marked, finish),
              () => changes.removeFromCollection(marked, finish),
            ],
          })
        : changes.removeFromWishes(marked, finish),
    fileMarked: () =>
      collectionId
        ? offer(
            {
              type: 'wishMassAdd',
              actions: [
                () => changes.file(marked, false, finish),
                () => changes.file(marked, true, finish),
              ],
            },
            'В список',
          )
        : changes.file(marked, false, finish),
    buyMarked: () => changes.buy(marked, finish),
    openCollection: ({id, name}: WishCollection) => {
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
