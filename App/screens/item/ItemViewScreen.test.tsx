import type {ServerItem} from 'App/api/records/item';
import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {shareModal} from 'App/platform/shareModal';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {itemPageBindings} from 'App/workers/item/itemPageBindings';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {useState} from 'react';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import ItemViewScreen from './ItemViewScreen';

jest.mock('App/platform/shareModal', () => ({shareModal: jest.fn()}));

const NAMES: Record<number, string> = {
  1: 'Кружка белая',
  2: 'Кружка мятная',
  3: 'Кружка оранжевая',
};
const toItem = (id: number): ServerItem => ({
  id,
  sid: id * 10,
  name: NAMES[id],
  prices: {main: id * 100},
});

const groups = {
  items: [
    {title: 'Цвет', items: [1, 2, 3].map(id => ({id, sid: id * 10, name: NAMES[id], href: '/'}))},
  ],
};

/** Returns a response that arrives when the test calls `respond`. */
const createLateResponse = (data: unknown) => {
  let respond = (_answer: unknown) => {};
  const promise = new Promise(resolve => {
    respond = resolve;
  });
  return {promise, respond: () => respond({ok: true, status: 200, data})};
};

/**
 * Renders the screen with a working `setParams`, because choosing a variant changes the route's
 * params.
 */
const Page = () => {
  const [params, setParams] = useState({itemId: 1});
  const navigation = {
    setParams: (next: object) => setParams(last => ({...last, ...next})),
    goBack: jest.fn(),
  };
  const props = {route: {key: 'page', name: 'ItemView', params}, navigation};
  return <ItemViewScreen {...(props as unknown as ScreenProps<'ItemView'>)} />;
};

const openPage = (
  getItem: unknown,
  getModifiersGroup: unknown = mockSuccess(groups),
  others: object = {},
) => {
  const statuses = jest.fn(async (id: number) => ({
    ok: true,
    data: {items: [{id, is_available_in_settlement: true, is_enough: true}]},
  }));
  const {store, actions} = startTestStore(
    {getItemStatus: statuses, getModifiersGroup, getItem, ...others} as never,
    ...itemPageBindings,
    ...itemStatusBindings,
  );
  store.dispatch(catalogActions.itemCardOpened(toItem(1)));
  renderInApp(<Page />, {store});
  return {store, actions};
};

test('the back button of an item page is below the status bar', () => {
  renderInApp(
    <SafeAreaInsetsContext value={{top: 59, bottom: 34, left: 0, right: 0}}>
      <Page />
    </SafeAreaInsetsContext>,
  );
  expect(screen.getByTestId('ItemView')).toHaveStyle({position: 'absolute', top: 59});
});

test('if the user quickly presses two colours of an item, the page shows the second one, and the cart button adds it', async () => {
  const respondTo: Record<number, () => void> = {};
  const getItem = jest.fn(
    (_field: string, id: number) =>
      new Promise(resolve => {
        respondTo[id] = () => resolve({ok: true, status: 200, data: toItem(id)});
      }),
  );
  const {actions} = openPage(getItem);
  // The data of the pressed card appears before any response.
  expect(screen.getByTestId('itemNameCard-1')).toHaveTextContent('Кружка белая');
  await waitFor(() => expect(respondTo[1]).toBeDefined());
  await act(async () => respondTo[1]?.());

  fireEvent.press(await screen.findByTestId('modifiers-1'));
  await waitFor(() => expect(respondTo[2]).toBeDefined());
  fireEvent.press(screen.getByTestId('modifiers-2'));
  await waitFor(() => expect(respondTo[3]).toBeDefined());
  await act(async () => {
    respondTo[3]?.();
    await flushPromises();
    respondTo[2]?.();
    await flushPromises();
  });
  expect(screen.getByTestId('itemNameCard-3')).toHaveTextContent('Кружка оранжевая');
  fireEvent.press(await screen.findByTestId('addToCart'));
  expect(actions).toContainEqual(
    expect.objectContaining({type: 'CART_UPDATE_ITEM_REQUEST', item: toItem(3)}),
  );
});

test('while another colour of an item loads, pressing the colour that is still visible cancels the switch', async () => {
  const variantResponse = createLateResponse(toItem(2));
  openPage((_field: string, id: number) =>
    id === 1 ? mockSuccess(toItem(1))() : variantResponse.promise,
  );
  await screen.findByTestId('itemViewTab-specification');
  fireEvent.press(await screen.findByTestId('modifiers-1'));
  fireEvent.press(screen.getByTestId('modifiers-0'));
  await act(async () => {
    variantResponse.respond();
    await flushPromises();
  });
  expect(screen.getByTestId('itemNameCard-1')).toBeOnTheScreen();
});

test('while another colour of an item loads, the visible one can’t be bought, but if loading fails, it can again', async () => {
  const emptyResponse = createLateResponse(undefined);
  const fee = {cost: 5, count: 3, templates: {modal_count_text: 'Взять 3 штуки'}};
  const status = {id: 1, is_available_in_settlement: true, is_enough: true, retail_fee_markup: fee};
  const {actions} = openPage(
    (_field: string, id: number) => (id === 1 ? mockSuccess(toItem(1))() : emptyResponse.promise),
    mockSuccess(groups),
    {getItemStatus: mockSuccess({items: [status]})},
  );
  await screen.findByTestId('addToCart');
  fireEvent.press(await screen.findByTestId('modifiers-1'));
  expect(screen.queryByTestId('addToCart')).toBeNull();
  fireEvent.press(screen.getByText('Взять 3 штуки'));
  expect(actions.map(({type}) => type)).not.toContain('CART_UPDATE_ITEM_REQUEST');
  await act(async () => {
    emptyResponse.respond();
    await flushPromises();
  });
  fireEvent.press(screen.getByTestId('addToCart'));
  expect(actions).toContainEqual(
    expect.objectContaining({type: 'CART_UPDATE_ITEM_REQUEST', item: toItem(1)}),
  );
});

test('after a change of the currency, recommended items keep their old prices until the new ones are loaded', async () => {
  const toStrips = (main: number) => ({
    similar: {items: [5, 6, 7].map(id => ({id, prices: {main}}))},
  });
  const dollarResponse = createLateResponse(toStrips(5));
  const {store} = openPage(mockSuccess(toItem(1)), undefined, {
    // A sold-out item, because its recommendations load immediately.
    getItemStatus: mockSuccess({items: [{id: 1, is_available_in_settlement: true}]}),
    getItemRecommendations: (_sid: number, currency: string) =>
      currency === 'USD' ? dollarResponse.promise : mockSuccess(toStrips(390))(),
  });
  expect(await screen.findAllByText(/^390\s₽$/)).toHaveLength(3);
  await act(async () => {
    store.dispatch(userActions.setCurrencySuccess({id: 2, name: 'USD', grapheme: '$'}));
    await flushPromises();
  });
  expect(screen.getAllByText(/^390\s₽$/)).toHaveLength(3);
  // A new page of the same item doesn't know the currency of the old prices, so it hides them.
  renderInApp(<Page />, {store});
  expect(screen.queryByText(/^390/)).toBeNull();
  await act(async () => {
    dollarResponse.respond();
    await flushPromises();
  });
  expect(screen.getAllByText(/^5\s\$$/)).toHaveLength(3);
});

test("if an item page fails to load, it shows the data from the item's card, and the user can share the item and retry", async () => {
  const getItem = jest
    .fn()
    .mockImplementationOnce(mockClientError())
    .mockImplementation(mockSuccess(toItem(1)));
  openPage(getItem);
  fireEvent.press(screen.getByLabelText('Поделиться'));
  const link = expect.stringMatching(/\/10\/\?utm_source=/);
  expect(shareModal).toHaveBeenCalledWith(link, 'Кружка белая, арт. 10');
  fireEvent.press(await screen.findByTestId('retryLine'));
  expect(screen.getByTestId('itemNameCard-1')).toBeOnTheScreen();
  expect(await screen.findByTestId('itemViewTab-specification')).toBeOnTheScreen();
});

test('an item page opens even if the server sends hardly any data', async () => {
  const unknown = 'photos photo3dUrls videoFileUrl rating badges properties files notices wholesale'
    .split(' ')
    .map(field => [field, null]);
  openPage(
    mockSuccess({...toItem(1), ...Object.fromEntries(unknown)}),
    mockSuccess({items: [{title: 'Цвет', items: null}]}),
  );
  expect(await screen.findByTestId('itemViewTab-specification')).toBeOnTheScreen();
});

test('after the user has signed in on an item page, the item can still be added to the cart', async () => {
  const {store} = openPage(mockSuccess(toItem(1)));
  expect(await screen.findByTestId('addToCart')).toBeOnTheScreen();
  await act(async () => {
    store.dispatch(itemStatusActions.clearItemStatusList());
    store.dispatch(userActions.userSuccess({id: 5} as never));
  });
  expect(await screen.findByTestId('addToCart')).toBeOnTheScreen();
});
