import {itemStatusActions} from 'App/store/itemStatus';
import {wishActions} from 'App/store/wish';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, render, screen} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import {Provider} from 'react-redux';
import {ModalCollection, openCollectionSheet} from './openCollectionSheet';

beforeAll(ModalCollection.load);

const open = (collections: {id: number; name: string}[]) => {
  const {store, actions} = startTestStore({});
  const status = {id: 1, wish_item: 77};
  store.dispatch(itemStatusActions.itemStatusSuccess({items: [status]}, 'list'));
  store.dispatch(wishActions.wishCollectionsSuccess({items: collections}));
  openCollectionSheet(store as never, 1);
  const {renderComponent} = store.getState().stuff.swipeModal.params as {
    renderComponent: () => ReactElement;
  };
  render(<Provider store={store}>{renderComponent()}</Provider>);
  const find = (type: string) => actions.filter(action => action.type === type);
  return {store, find};
};

test('the item goes into the chosen collection', () => {
  const {store, find} = open([{id: 5, name: 'Дача'}]);
  fireEvent.press(screen.getByTestId('collectionRow-Дача'));
  expect(find('ADD_ITEMS_TO_COLLECTION_REQUEST')).toMatchObject([
    {itemWishIds: 77, collectionId: 5},
  ]);
  expect(store.getState().stuff.swipeModal.visible).toBe(false);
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
