import {renderInApp} from 'App/components/renderInApp';
import {itemStatusActions} from 'App/store/itemStatus';
import type {SheetParams} from 'App/store/sheets';
import {wishActions} from 'App/store/wish';
import {answer, refuse, startTestStore} from 'App/workers/testStore';
import {wishBindings} from 'App/workers/wish/wishBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {ModalCollection} from './ModalCollection';
import {openCollectionSheet} from './openCollectionSheet';

const open = (collections: {id: number; name: string}[], wishItem = 77, api = answer({})) => {
  const {store, actions} = startTestStore({addItemsToCollection: api} as never, ...wishBindings);
  const learnEntry = (wish_item: number) =>
    store.dispatch(itemStatusActions.itemStatusSuccess({items: [{id: 1, wish_item}]}, 'list'));
  if (wishItem) {
    learnEntry(wishItem);
  }
  store.dispatch(wishActions.wishCollectionsSuccess({items: collections}));
  openCollectionSheet(store as never, 1);
  const {params} = store.getState().stuff.swipeModal;
  renderInApp(<ModalCollection {...(params as SheetParams['WishCollections'])} />, {store});
  const find = (type: string) => actions.filter(action => action.type === type);
  return {store, find, learnEntry};
};

test.each([
  [
    'the buyer hears where it is',
    answer({}),
    'snackbarData',
    {message: 'В списке', subtitle: 'Дача'},
  ],
  ['a refusal is told', refuse(), 'toastMessages', [{toastType: 'error'}]],
] as const)('the item goes into the chosen collection: %s', async (_name, api, where, message) => {
  const {store, find} = open([{id: 5, name: 'Дача'}], 77, api as never);
  await act(async () => fireEvent.press(screen.getByTestId('collectionRow-Дача')));
  expect(find('ADD_ITEMS_TO_COLLECTION_REQUEST')).toMatchObject([
    {itemWishIds: 77, collectionId: 5},
  ]);
  expect(store.getState().stuff.swipeModal.visible).toBe(false);
  expect(store.getState().stuff[where]).toMatchObject(message);
});

test.each([0, 1])('the choice waits for the entry in the wish list (known so far: %d)', known => {
  jest.useFakeTimers();
  const {find, learnEntry} = open([{id: 5, name: 'Дача'}], known);
  expect(screen.queryByText('Дача')).toBeNull();
  act(() => void jest.advanceTimersByTime(2000));
  expect(find('ITEM_STATUS_REQUEST')).toHaveLength(1);
  act(() => void learnEntry(78));
  screen.getByText('Дача');
  jest.useRealTimers();
});

test('without collections a name is asked for; two quick presses create one list, which gets the item', () => {
  const {find} = open([]);
  expect(screen.queryByText('Готово')).toBeNull();
  fireEvent.changeText(screen.getByTestId('collectionName'), '  Дача');
  fireEvent.press(screen.getByText('Готово'));
  fireEvent.press(screen.getByText('Готово'));
  const requests = find('CREATE_WISH_COLLECTION_REQUEST');
  expect(requests).toMatchObject([{name: 'Дача', collectionId: undefined}]);
  (requests[0] as ReturnType<typeof wishActions.createWishCollectionRequest>).onSuccess?.(6);
  expect(find('ADD_ITEMS_TO_COLLECTION_REQUEST')).toMatchObject([
    {itemWishIds: 77, collectionId: 6},
  ]);
});
