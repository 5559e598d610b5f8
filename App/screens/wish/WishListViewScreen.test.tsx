import {press, renderInApp} from 'App/components/renderInApp';
import {SwipeModal} from 'App/components/sheets/SwipeModal';
import {MutableConstants} from 'App/config/MutableConstants';
import {setInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {UNKNOWN_ENTRY, wishActions} from 'App/store/wish';
import {cartBindings} from 'App/workers/cart/cartBindings';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {wishBindings} from 'App/workers/wish/wishBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {range} from 'es-toolkit/math/range';
import WishListViewScreen from './WishListViewScreen';

const ITEMS = [
  {id: 1, sid: 11, name: 'Кружка'},
  {id: 2, sid: 12, name: 'Чайник'},
];
/** A full page of items. */
const OTHERS = range(3, 23).map(id => ({id, sid: id, name: `Ложка ${id}`}));
const mockItems = (items: object[]) =>
  mockSuccess({items, meta: {currentPage: 1, pageCount: 1, totalCount: items.length}});

type Options = {api?: object; collectionId?: number; isGuest?: boolean};

const open = async ({api, collectionId, isGuest}: Options = {}) => {
  const server = {
    getWishItems: mockItems(ITEMS),
    getSortList: mockSuccess({items: []}),
    getWishCollections: mockSuccess({items: [{id: 5, name: 'Дача', items_count: 2}], _meta: {}}),
    ...api,
  };
  const bindings = [...itemListBindings, ...itemStatusBindings, ...wishBindings, ...cartBindings];
  const {store, actions} = startTestStore(server as never, ...bindings);
  if (!isGuest) {
    store.dispatch(userActions.userSuccess({id: 3} as never));
  }
  const items = ITEMS.map(({id}) => ({id, wish_item: 70 + id}));
  store.dispatch(itemStatusActions.itemStatusSuccess({items}, 'list'));
  const navigation = {
    goBack: jest.fn(),
    isFocused: () => true,
    getParent: () => undefined,
    setParams: jest.fn(),
  };
  const route = {key: 'WishList-1', name: 'WishList' as const, params: {collectionId}};
  renderInApp(
    <>
      <WishListViewScreen route={route} navigation={navigation as never} />
      <SwipeModal />
    </>,
    {store},
  );
  const wait = async () => {
    await act(flushPromises);
    await act(flushPromises);
  };
  await wait();
  const mark = async (...names: string[]) => {
    fireEvent(screen.getByTestId('itemBlock-0'), 'longPress');
    await press(...names);
  };
  const find = (type: string) => actions.filter(action => action.type === type);
  return {store, mark, find, wait};
};

const navigate = jest.fn();
const push = jest.fn();
beforeEach(() => setInstance({navigate, push, getCurrentRoute: () => undefined} as never));
afterEach(() => setInstance(undefined));

test('selected favourites stay selected until the server has removed them', async () => {
  const removeItemsFromWishList = mockClientError();
  const {mark} = await open({api: {removeItemsFromWishList}});
  await mark('Кружка');
  screen.getByText('Выбрано: 1');
  await press('Удалить');
  screen.getByText('Выбрано: 1');
  screen.getByText('Кружка');

  removeItemsFromWishList.mockImplementation(mockSuccess() as never);
  await press('Удалить');
  expect(removeItemsFromWishList).toHaveBeenCalledWith([1]);
  expect(screen.queryByText('Кружка')).toBeNull();
  screen.getByText('1 товар');
});

test('a long press on the badge of a favourite starts the selection, during which the buttons of items do nothing', async () => {
  const badges = [{type: 'b-hit', link: '/hits/', fields: [{type: 'text', value: 'Хит'}]}];
  const items = ITEMS.map(item => ({...item, badges: item.id === 1 ? badges : []}));
  const {store, find} = await open({api: {getWishItems: mockItems(items)}});
  const status = {is_available_in_settlement: true, wish_item: 71};
  const inStock = {...status, id: 1, is_enough: true};
  const soldOut = {...status, id: 2, balance: 0};
  act(() => {
    store.dispatch(itemStatusActions.itemStatusSuccess({items: [inStock, soldOut]}, 'list'));
  });
  fireEvent(screen.getByText('Хит'), 'longPress');
  screen.getByTestId('wishActionTab');
  await press('Аналоги товара', 'В лист ожидания');
  expect(push).not.toHaveBeenCalled();
  expect(find(catalogActions.addItemToWaitingListRequest.type)).toEqual([]);
});

test('only available favourites are added to the cart, and the cart opens only if that succeeds', async () => {
  const massAdditionToCart = mockClientError();
  const {store, mark} = await open({api: {massAdditionToCart}});
  const soldOut = {id: 2, wish_item: 72, is_available_in_settlement: true, balance: 0};
  const inStock = {id: 1, wish_item: 71, is_available_in_settlement: true, is_enough: true};
  act(() => {
    store.dispatch(itemStatusActions.itemStatusSuccess({items: [inStock, soldOut]}, 'list'));
  });
  await mark('Кружка', 'Чайник');
  await press('В корзину');
  expect(massAdditionToCart).toHaveBeenCalledWith([{item_sid: 11}]);
  expect(navigate).not.toHaveBeenCalled();
  massAdditionToCart.mockImplementation(mockSuccess() as never);
  await press('В корзину');
  expect(navigate).toHaveBeenCalledWith('Cart');
});

test.each([
  {
    name: 'its status says that it is no longer a favourite, even before the whole list has reloaded',
    items: OTHERS,
    pageCount: 2,
    wishEntry: 0,
  },
  {
    name: 'the whole list is loaded and doesn’t contain it',
    items: ITEMS.slice(1),
    collectionId: 5,
    wishEntry: 71,
  },
])(
  'a selected favourite that was removed elsewhere is deselected if $name',
  async ({wishEntry, ...after}) => {
    const {items, pageCount = 1, collectionId} = after;
    const getWishItems = mockItems(ITEMS);
    const massAdditionToCart = mockSuccess();
    const {store, mark, wait} = await open({collectionId, api: {getWishItems, massAdditionToCart}});
    await mark('Кружка', 'Чайник');
    screen.getByText('Выбрано: 2');

    // The next page never loads.
    getWishItems.mockReturnValue(new Promise(() => undefined));
    getWishItems.mockResolvedValueOnce({
      ok: true,
      status: 200,
      data: {items, meta: {currentPage: 1, pageCount, totalCount: 22}},
    });
    const inStock = {is_available_in_settlement: true, is_enough: true};
    const statuses = [wishEntry, 72].map((wish_item, i) => ({id: i + 1, wish_item, ...inStock}));
    act(() => {
      store.dispatch(wishActions.wishListChanged());
      store.dispatch(itemStatusActions.itemStatusSuccess({items: statuses}));
    });
    await wait();
    screen.getByText('Выбрано: 1');
    await press('В корзину');
    expect(massAdditionToCart).toHaveBeenCalledWith([{item_sid: 12}]);
  },
);

test('removing items from a list of favourites skips those that are no longer favourites', async () => {
  const removeItemsFromCollection = mockSuccess();
  const {store, find, mark} = await open({
    collectionId: 5,
    api: {removeItemsFromCollection},
  });
  act(() => void store.dispatch(itemStatusActions.updateWish(1, 0)));
  await mark('Кружка', 'Чайник');
  await press('Удалить', 'Только из списка');
  expect(removeItemsFromCollection).toHaveBeenCalledWith(5, '72');
  expect(find(catalogActions.removeFromItemList.type)).toMatchObject([{itemIds: [2]}]);
});

test('if the entry id of a favourite isn’t loaded yet, adding the item to a list works only on the second attempt', async () => {
  const addItemsToCollection = mockSuccess({});
  const getItemStatus = mockSuccess({items: [{id: 1, wish_item: 71}]});
  MutableConstants.screens.activeScreen = 'list';
  const {store, mark, wait} = await open({api: {addItemsToCollection, getItemStatus}});
  act(() => void store.dispatch(itemStatusActions.updateWish(1, UNKNOWN_ENTRY)));
  await mark('Кружка');
  await press('В список', 'Дача');
  screen.getByText('Выбрано: 1');
  expect(store.getState().stuff.toastMessages).toMatchObject([
    {text: 'Что-то пошло не так. Попробуйте ещё раз'},
  ]);
  await wait();
  await press('В список', 'Дача');
  expect(addItemsToCollection.mock.calls).toEqual([['71', 5, undefined]]);
});

test('if the entry id of one favourite isn’t loaded yet, the other selected items are still removed from the list', async () => {
  const removeItemsFromCollection = mockSuccess({});
  const {store, mark} = await open({collectionId: 5, api: {removeItemsFromCollection}});
  act(() => void store.dispatch(itemStatusActions.updateWish(1, UNKNOWN_ENTRY)));
  await mark('Кружка', 'Чайник');
  await press('Удалить', 'Только из списка');
  expect(removeItemsFromCollection).toHaveBeenCalledWith(5, '72');
  expect(store.getState().stuff.toastMessages).toMatchObject([
    {text: 'Не удалось изменить: 1 товар. Попробуйте ещё раз'},
    {text: 'Удалено из списка: 1 товар'},
  ]);
});

test.each([
  {button: 'Перенести', does: 'moved', oldCollectionId: 5},
  {button: 'Скопировать', does: 'copied', oldCollectionId: undefined},
])('a selected favourite can be $does to another list', async ({button, oldCollectionId}) => {
  const collections = [5, 6].map(id => ({id, name: `Список ${id}`}));
  const getWishCollections = mockSuccess({items: collections, _meta: {}});
  const addItemsToCollection = mockSuccess({});
  const {mark} = await open({collectionId: 5, api: {addItemsToCollection, getWishCollections}});
  await mark('Кружка');
  await press('В список', button, 'Список 6');
  expect(addItemsToCollection.mock.calls).toEqual([['71', 6, oldCollectionId]]);
});

test.each([
  {
    button: 'Удалить только список',
    what: 'a list of favourites, but not its items',
    areItemsRemoved: false,
  },
  {
    button: 'Удалить список и товары',
    what: 'a list of favourites and its items',
    areItemsRemoved: true,
  },
])('the user can delete $what', async row => {
  const removeWishCollection = mockSuccess();
  await open({collectionId: 5, api: {removeWishCollection}});
  await press('Меню', row.button);
  expect(removeWishCollection.mock.calls).toEqual([[5, row.areItemsRemoved]]);
});

test.each<[string, string, Options]>([
  ['a sign-in button to guests', 'Войти', {isGuest: true}],
  [
    'a message if there are no favourites',
    'В избранном пока пусто',
    {api: {getWishItems: mockItems([])}},
  ],
  [
    'a message in an empty list',
    'Список пока пуст',
    {api: {getWishItems: mockItems([])}, collectionId: 5},
  ],
  [
    'a retry button if the items fail to load',
    'Обновить',
    {api: {getWishItems: mockClientError()}},
  ],
  [
    "a retry link if the user's lists fail to load",
    'Не удалось загрузить ваши списки. Попробовать ещё раз',
    {api: {getWishCollections: mockClientError()}},
  ],
])('the page of favourites shows %s', async (_case, text, options) => {
  await open(options);
  screen.getByText(text);
});

test('the keyboard’s search key searches the favourites at once, and closing the search immediately shows all of them', async () => {
  const getWishItems = mockItems(ITEMS);
  const {wait} = await open({api: {getWishItems}});
  fireEvent.press(screen.getByLabelText('Поиск'));
  getWishItems.mockImplementation(mockItems(ITEMS.slice(1)) as never);
  fireEvent.changeText(screen.getByTestId('itemListSearchInput'), 'чай');
  fireEvent(screen.getByTestId('itemListSearchInput'), 'submitEditing');
  await wait();
  const searchQuery = getWishItems.mock.lastCall?.[5];
  expect(searchQuery).toBe('чай');
  expect(screen.queryByText('Кружка')).toBeNull();
  const requestCount = getWishItems.mock.calls.length;
  await press('Отмена');
  screen.getByText('Кружка');
  expect(getWishItems).toHaveBeenCalledTimes(requestCount);
});

test.each([
  {name: 'the list of all favourites', presses: ['Удалить']},
  {name: 'a single list', collectionId: 5, presses: ['Удалить', 'Только из списка']},
])('if the user removes a favourite from search results, $name has one item less', async row => {
  const {collectionId, presses} = row;
  const getWishItems = mockItems(OTHERS);
  const removals = {
    removeItemsFromWishList: mockSuccess(),
    removeItemsFromCollection: mockSuccess(),
  };
  const {wait} = await open({collectionId, api: {getWishItems, ...removals}});
  fireEvent.press(screen.getByLabelText('Поиск'));
  getWishItems.mockImplementation(mockItems(ITEMS) as never);
  fireEvent.changeText(screen.getByTestId('itemListSearchInput'), 'чай');
  fireEvent(screen.getByTestId('itemListSearchInput'), 'submitEditing');
  await wait();
  getWishItems.mockImplementation(mockItems(OTHERS.slice(1)) as never);
  fireEvent(screen.getByTestId('itemBlock-0'), 'longPress');
  await press('Чайник', ...presses);
  screen.getByText('19 товаров');
});

test('the filters of the favourites reload after an item was removed', async () => {
  const items = [1, 2, 3, 4, 5].map(id => ({id, sid: id, name: `Кружка ${id}`}));
  const {mark, find} = await open({
    api: {getWishItems: mockItems(items), removeItemsFromWishList: mockSuccess()},
  });
  expect(find(catalogActions.filtersRequest.type)).toHaveLength(1);
  await mark('Кружка 1');
  await press('Удалить');
  expect(find(catalogActions.filtersRequest.type)).toHaveLength(2);
});
