/*
 * Tests the sheet that adds an item to a collection, from a press in the rendered sheet to the
 * actions and state of the store. Each test calls `open`, which starts a store on a fake API,
 * fills it, opens the sheet through the store and renders it with the resulting params. The tests
 * then press or type, let promises or fake timers run, and check recorded actions, API calls or
 * visible text. The item always has id 1, and its entry in the favourites is 77 unless a test sets
 * another.
 */
import {renderInApp} from 'App/components/renderInApp';
import {itemStatusActions} from 'App/store/itemStatus';
import type {SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {UNKNOWN_ENTRY, wishActions} from 'App/store/wish';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {wishBindings} from 'App/workers/wish/wishBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {ModalCollection} from './ModalCollection';
import {openCollectionSheet} from './openCollectionSheet';

/** `wishItem`: id of the item's entry in the favourites. */
type Options = {wishItem?: number; api?: object};

/**
 * Leaves out whatever a test wants to be missing: `wishItem: 0` loads no item status, and
 * `collections: undefined` loads no collections. An empty array is different, because it counts as
 * loaded and leads straight to the naming step.
 */
const open = (
  collections: {id: number; name: string}[] | undefined,
  {wishItem = 77, api = {addItemsToCollection: mockSuccess({})}}: Options = {},
) => {
  const {store, actions} = startTestStore(api as never, ...wishBindings);
  const loadStatus = (wish_item: number) =>
    store.dispatch(itemStatusActions.itemStatusSuccess({items: [{id: 1, wish_item}]}, 'list'));
  if (wishItem) {
    loadStatus(wishItem);
  }
  const load = (items: typeof collections) => {
    store.dispatch(wishActions.wishCollectionsRequest());
    store.dispatch(wishActions.wishCollectionsSuccess({items}));
  };
  if (collections) {
    load(collections);
  }
  // The opener puts the params, callbacks included, into `swipeModal`. Rendering with these params
  // tests the callbacks that the opener supplies, not substitutes.
  openCollectionSheet(store as never, 1);
  const {params} = store.getState().stuff.swipeModal;
  const sheet = <ModalCollection {...(params as SheetParams['WishCollections'])} />;
  const {unmount} = renderInApp(sheet, {store});
  // Filters when it is called, so a test must call it after the step it checks.
  const find = (type: string) => actions.filter(action => action.type === type);
  return {store, find, loadStatus, load, unmount};
};

// Both cases send the same request and differ in the answer: success ends in a snackbar handler
// with the collection's id and name, a client error in an error toast.
test.each([
  [
    'when the user selects a collection, the item is added to it and a message says so',
    mockSuccess({}),
    'HANDLER_ACTION',
    {handler: 'addToCollection', handlerProps: {collectionId: 5, collectionName: 'Дача'}},
  ],
  [
    'if the server rejects the selected collection, the user sees an error',
    mockClientError(),
    'SHOW_TOAST_MESSAGE',
    {toastType: 'error'},
  ],
] as const)('%s', async (_name, api, type, fields) => {
  const {store, find} = open([{id: 5, name: 'Дача'}], {api: {addItemsToCollection: api}});
  await act(async () => fireEvent.press(screen.getByTestId('collectionRow-Дача')));
  expect(find('ADD_ITEMS_TO_COLLECTION_REQUEST')).toMatchObject([
    {itemWishIds: 77, collectionId: 5},
  ]);
  // The sheet hides before the item is handed over, so it is closed in the rejected case too.
  expect(store.getState().stuff.swipeModal.visible).toBe(false);
  await act(flushPromises);
  expect(find(type)).toMatchObject([fields]);
});

test.each([
  {
    name: 'the collections appear only after the item’s status has loaded',
    wishItem: 0,
    lists: [{id: 5, name: 'Дача'}],
    step: 'Добавить в список',
  },
  {
    name: 'the collections appear only after the id of the new favourite has loaded',
    wishItem: UNKNOWN_ENTRY,
    lists: [{id: 5, name: 'Дача'}],
    step: 'Добавить в список',
  },
  {
    name: 'the form for a new collection appears only after the id of the new favourite has loaded',
    wishItem: UNKNOWN_ENTRY,
    lists: [],
    step: 'Новый список',
  },
])('$name', ({wishItem, lists, step}) => {
  // The fake timers must be in place before `open`, because the sheet starts its polling interval
  // while it mounts.
  jest.useFakeTimers();
  const {find, loadStatus} = open(lists, {wishItem});
  expect(screen.queryByText(step)).toBeNull();
  // The status is requested every 2000 ms while the entry's id is missing, so this step covers
  // exactly one request.
  act(() => void jest.advanceTimersByTime(2000));
  expect(find('ITEM_STATUS_REQUEST')).toHaveLength(1);
  // Id 78 ends the wait. `void` makes the callback return undefined, which keeps `act`
  // synchronous.
  act(() => void loadStatus(78));
  screen.getByText(step);
  jest.useRealTimers();
});

// The first press is at 0 ms and its answer comes at 1000 ms. The second press, at 700 ms, falls
// while the form is still sending. The last step runs to 1700 ms, after the answer.
test('pressing “Готово” twice creates only one collection, which gets the item', async () => {
  const addWishCollection = jest.fn(
    () => new Promise(resolve => setTimeout(() => resolve({ok: true, data: {id: 6}}), 1000)),
  );
  jest.useFakeTimers();
  const {store, find, load} = open([], {api: {addWishCollection}});
  // The button's title depends on the name, so it is absent while the field is empty.
  expect(screen.queryByText('Готово')).toBeNull();
  // The leading spaces are cut while typing, so the API gets “Дача”.
  fireEvent.changeText(screen.getByTestId('collectionName'), '  Дача');
  // The collections load while the user types. The field must stay.
  act(() => void load([{id: 5, name: 'Школа'}]));
  fireEvent.press(screen.getByText('Готово'));
  await act(() => jest.advanceTimersByTimeAsync(700));
  fireEvent.press(screen.getByText('Готово'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(addWishCollection.mock.calls).toEqual([['Дача']]);
  // 6 is the id from the API's answer, which shows that the item goes to the new collection and
  // not to “Школа” with id 5.
  expect(find('ADD_ITEMS_TO_COLLECTION_REQUEST')).toMatchObject([
    {itemWishIds: 77, collectionId: 6},
  ]);
  expect(store.getState().stuff.swipeModal.visible).toBe(false);
  jest.useRealTimers();
});

test('if the sheet closes before a new collection is created, the collection still gets the item, and the next sheet stays open', async () => {
  // Gets replaced once the API is called, so the test can answer at a moment of its choice.
  // Calling it before the press on “Готово” would do nothing.
  let create: (answer: object) => void = () => undefined;
  const addWishCollection = () =>
    new Promise(resolve => {
      create = resolve;
    });
  const {store, find, unmount} = open([], {api: {addWishCollection}});
  fireEvent.changeText(screen.getByTestId('collectionName'), 'Дача');
  await act(async () => fireEvent.press(screen.getByText('Готово')));
  unmount();
  // Another sheet now occupies the same `swipeModal` state. If the late answer still ran the
  // form's `close`, it would hide this sheet.
  store.dispatch(stuffActions.showSwipeModal('Text', {text: 'Другое'}));
  create({ok: true, data: {id: 6}});
  await flushPromises();
  expect(find('ADD_ITEMS_TO_COLLECTION_REQUEST')).toMatchObject([
    {itemWishIds: 77, collectionId: 6},
  ]);
  expect(store.getState().stuff.swipeModal.visible).toBe(true);
});

test('if the server rejects the name of a new collection, the name stays in the field and the reason appears', async () => {
  // The error names the field `name`, which lets the form tie the message to its input.
  const refused = {
    ok: false,
    status: 422,
    data: [{field: 'name', message: 'Такой список уже есть'}],
  };
  open([], {api: {addWishCollection: async () => refused}});
  fireEvent.changeText(screen.getByTestId('collectionName'), 'Дача');
  await act(async () => fireEvent.press(screen.getByText('Готово')));
  await screen.findByText('Такой список уже есть');
  expect(screen.getByTestId('collectionName').props.value).toBe('Дача');
});

test('if the collections of favourites fail to load, the user can retry', async () => {
  // The first call fails and later calls succeed, so “Дача” can appear only after a retry. `open`
  // gets no collections, which leaves the loading to the sheet.
  const getWishCollections = jest
    .fn()
    .mockImplementationOnce(mockClientError())
    .mockImplementation(mockSuccess({items: [{id: 5, name: 'Дача'}]}));
  open(undefined, {api: {getWishCollections}});
  await act(async () => fireEvent.press(await screen.findByText('Обновить')));
  await screen.findByText('Дача');
});
