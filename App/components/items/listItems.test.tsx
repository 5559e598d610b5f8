import type {ItemStatus, ServerItem} from 'App/api/records/item';
import {press, renderInApp} from 'App/components/renderInApp';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {getDialogAction} from 'App/platform/dialogs';
import {catalogActions} from 'App/store/catalog';
import {itemListBindings} from 'App/workers/catalog/itemLists';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {ItemCards} from './ItemCards';
import {ItemRow} from './row/ItemRow';
import {NewItemRow} from './row/NewItemRow';

jest.mock('App/platform/dialogs', () => ({getDialogAction: jest.fn()}));

const item: ServerItem = {id: 1, sid: 10, name: 'Кружка', price: 199, modifiersCount: 3};
const soldOut: ItemStatus = {id: 1, is_available_in_settlement: true, balance: 0};
const few: ItemStatus = {
  id: 1,
  is_available_in_settlement: true,
  balance: 3,
  plural_name_format: 'шт',
};
const user = {id: 7};

const withStatus = (status: ItemStatus) => ({itemStatus: {list: {list: {1: status}}}});

test.each([
  {
    name: 'price and rating of an item',
    status: {},
    description: /^199.₽ вместо 249.₽, оценка 4.9$/,
  },
  {
    name: 'rating of a sold-out item, and that it is sold out',
    status: soldOut,
    description: /^Нет в наличии, оценка 4.9$/,
  },
])('on a card, screen readers announce the $name', ({status, description}) => {
  const rated = {...item, oldPrice: 249, averageRating: 4.9};
  renderInApp(<ItemCards item={rated} index={0} />, {state: withStatus(status)});
  expect(screen.getByLabelText('Товар Кружка')).toHaveAccessibilityValue({text: description});
});

test.each<[string, ItemStatus, string[], string[]]>([
  [
    'an item can be bought before its stock is loaded',
    {},
    ['В корзину', '+2 варианта'],
    ['Нет в наличии'],
  ],
  [
    'an item with little stock shows how much is left',
    few,
    ['Осталось 3 шт', 'В корзину'],
    ['В лист ожидания'],
  ],
  [
    'a sold-out item can be added to the waiting list, but not to the cart',
    soldOut,
    ['Нет в наличии', 'В лист ожидания'],
    ['В корзину'],
  ],
  [
    "an item that isn't sold in the user's region can't be added to the cart or the waiting list",
    {...soldOut, is_available_in_settlement: false},
    ['Товар недоступен в вашем регионе'],
    ['В корзину', 'В лист ожидания'],
  ],
])('on a card, %s', (_title, status, shown, hidden) => {
  renderInApp(<ItemCards item={item} index={0} />, {state: withStatus(status)});
  const missing = shown.filter(text => !screen.queryByText(text));
  const unexpected = hidden.filter(text => screen.queryByText(text));
  expect({missing, unexpected}).toEqual({missing: [], unexpected: []});
});

describe.each([
  ['card', ItemCards],
  ['row', ItemRow],
  ['row of the new design', NewItemRow],
])('in a %s', (_design, Design) => {
  test("the remaining stock is hidden if the item isn't sold in the user's region", () => {
    const state = withStatus({...few, is_available_in_settlement: false});
    renderInApp(<Design item={item} index={0} />, {state});
    expect(screen.getByText('Товар недоступен в вашем регионе')).toBeTruthy();
    expect(screen.queryByText(/3 шт/)).toBeNull();
  });

  test('an item for companies is hidden until the guest signs in', () => {
    const {dispatch} = renderInApp(
      <Design item={{...item, isOnlyForLegalEntities: true}} index={0} />,
    );
    expect(screen.queryByText('Кружка')).toBeNull();
    dispatch({type: 'USER_SUCCESS', user});
    expect(screen.getByText('Кружка')).toBeTruthy();
  });

  test.each([
    {field: 'isAdult', who: 'a guest'},
    {field: 'is_protected', who: 'a guest'},
    // Guests who have confirmed their age must do so again after they sign in.
    {
      field: 'isAdult',
      who: 'a user',
      state: {user: {user}, stuff: {isUnauthorizedMature: true}},
    },
  ])('an item with `$field` is hidden until $who confirms their age', async ({field, state}) => {
    renderInApp(<Design item={{...item, [field]: true}} index={0} />, {state});
    expect(screen.queryByText('Кружка')).toBeNull();
    await press('Да, мне есть 18');
    expect(screen.getByText('Кружка')).toBeTruthy();
  });
});

test.each([
  {
    title: 'the row of an item with several photos shows page dots',
    photos: ['a.jpg', 'b.jpg'],
    hasDots: true,
  },
  {
    title: 'the row of an item with a single photo has no page dots, even if there is a video',
    photos: ['a.jpg'],
    hasDots: false,
  },
])('$title', ({photos, hasDots}) => {
  renderInApp(<NewItemRow item={{...item, photos, videoCoverUrl: 'a.mp4'}} index={0} />);
  expect(screen.queryAllByLabelText(/^Страница 1 из/)).toHaveLength(hasDots ? 1 : 0);
});

test('a double press on the card of an item opens the item only once', () => {
  const list: ActiveRoute = {name: 'Category', key: 'list'};
  let currentRoute = list;
  const push = jest.fn(() => {
    currentRoute = {name: 'ItemView', key: 'item'};
  });
  const navigation: Partial<NavigationHandle> = {push, getCurrentRoute: () => currentRoute};
  setInstance(navigation as NavigationHandle);
  renderInApp(
    <PressOriginProvider route={list}>
      <ItemCards item={item} index={0} testID="card" />
    </PressOriginProvider>,
  );
  fireEvent.press(screen.getByTestId('card'));
  fireEvent.press(screen.getByTestId('card'));
  expect(push).toHaveBeenCalledTimes(1);
  currentRoute = list;
  fireEvent.press(screen.getByTestId('card'));
  expect(push).toHaveBeenCalledTimes(2);
  setInstance(undefined);
});

test('the row of an item ignores presses while another variant of the item loads', () => {
  const push = jest.fn();
  setInstance({push} as Partial<NavigationHandle> as NavigationHandle);
  const {store} = renderInApp(<NewItemRow item={item} index={0} />, {
    state: {catalog: {loadingVariants: {1: 2}}},
  });
  const stateBefore = store.getState();
  for (const target of [screen.getByTestId('itemRow-0'), screen.getByText('В корзину')]) {
    fireEvent.press(target);
  }
  expect(push).not.toHaveBeenCalled();
  expect(store.getState()).toBe(stateBefore);
  setInstance(undefined);
});

test('a guest is asked to sign in before an item is added to the waiting list', () => {
  setInstance({} as NavigationHandle);
  renderInApp(<ItemCards item={item} index={0} />, {state: withStatus(soldOut)});
  fireEvent.press(screen.getByText('В лист ожидания'));
  expect(getDialogAction).toHaveBeenCalled();
  setInstance(undefined);
});

describe('variants of an item', () => {
  const blue = {id: 2, sid: 20, name: 'Синяя'};
  const white: ServerItem = {
    ...item,
    modifier: {type: 'image', items: [{id: 1, sid: 10, name: 'Белая'}, blue]},
  };

  const selectBlue = async (
    getItemsByField: ReturnType<typeof mockSuccess> | ReturnType<typeof mockClientError>,
    others: ServerItem[] = [],
  ) => {
    const {store, actions} = startTestStore({getItemsByField} as never, ...itemListBindings);
    store.dispatch(catalogActions.itemsByIdsSuccess([white, ...others], 'list'));
    store.dispatch({type: 'SAVE_CONNECTION_STATUS', isConnected: true});
    renderInApp(
      <NewItemRow
        item={white}
        index={0}
        onItemSelected={(itemModificationId, itemId) =>
          store.dispatch(
            catalogActions.itemModificationRequest({
              itemModificationId,
              itemId,
              itemListID: 'list',
            }),
          )
        }
      />,
      {store},
    );
    fireEvent(screen.getByTestId('modifiersRow'), 'layout', {nativeEvent: {layout: {width: 200}}});
    fireEvent.press(screen.getByLabelText('Синяя'));
    expect(store.getState().catalog.loadingVariants).toEqual({1: 2});
    await waitFor(() => expect(store.getState().catalog.loadingVariants).toEqual({}));
    await act(async () => undefined);
    return {
      types: actions.map(({type}) => type),
      items: store.getState().catalog.itemLists.list?.items,
    };
  };

  test('a selected variant replaces the item in the list, and the delivery date of the variant loads', async () => {
    const {items, types} = await selectBlue(mockSuccess({items: [blue]}));
    expect(items).toEqual([blue]);
    expect(types).toContain('ITEMS_DELIVERY_REQUEST');
  });

  test('a selected variant that is already in the list swaps places with the item', async () => {
    const {items} = await selectBlue(mockSuccess({items: [blue]}), [blue]);
    expect(items).toEqual([blue, white]);
  });

  test.each([
    ['fails to load', mockClientError()],
    ['doesn’t exist', mockSuccess({items: []})],
  ])(
    'if the selected variant %s, the item stays in the list, and a message appears',
    async (_case, getItemsByField) => {
      const {items, types} = await selectBlue(getItemsByField);
      expect(items).toEqual([white]);
      expect(types).toContain('SHOW_TOAST_MESSAGE');
      expect(screen.getByLabelText('Белая')).toBeChecked();
    },
  );
});
