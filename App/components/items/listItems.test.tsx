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
  {status: {}, said: /^199.₽ вместо 249.₽, оценка 4.9$/},
  {status: soldOut, said: /^Нет в наличии, оценка 4.9$/},
])('whoever hears a card only is told: $said', ({status, said}) => {
  const rated = {...item, oldPrice: 249, averageRating: 4.9};
  renderInApp(<ItemCards item={rated} index={0} />, {state: withStatus(status)});
  expect(screen.getByLabelText('Товар Кружка')).toHaveAccessibilityValue({text: said});
});

test.each<[string, ItemStatus, string[], string[]]>([
  ['unknown', {}, ['В корзину', '+2 варианта'], ['Нет в наличии']],
  ['few', few, ['Осталось 3 шт', 'В корзину'], ['В лист ожидания']],
  ['sold out', soldOut, ['Нет в наличии', 'В лист ожидания'], ['В корзину']],
  [
    'sold elsewhere',
    {...soldOut, is_available_in_settlement: false},
    ['Товар недоступен в вашем регионе'],
    ['В корзину', 'В лист ожидания'],
  ],
])('a card of an item whose stock is %s', (_case, status, shown, hidden) => {
  renderInApp(<ItemCards item={item} index={0} />, {state: withStatus(status)});
  expect(shown.filter(text => !screen.queryByText(text))).toEqual([]);
  expect(hidden.filter(text => screen.queryByText(text))).toEqual([]);
});

describe.each([
  ['card', ItemCards],
  ['row', ItemRow],
  ['new row', NewItemRow],
])('in a %s', (_design, Design) => {
  test('nobody is told how many are left of what isn’t sold to him', () => {
    const state = withStatus({...few, is_available_in_settlement: false});
    renderInApp(<Design item={item} index={0} />, {state});
    expect(screen.getByText('Товар недоступен в вашем регионе')).toBeTruthy();
    expect(screen.queryByText(/3 шт/)).toBeNull();
  });

  test('an item for companies waits for the guest to sign in', () => {
    const {dispatch} = renderInApp(
      <Design item={{...item, isOnlyForLegalEntities: true}} index={0} />,
    );
    expect(screen.queryByText('Кружка')).toBeNull();
    dispatch({type: 'USER_SUCCESS', user});
    expect(screen.getByText('Кружка')).toBeTruthy();
  });

  test.each([
    {age: {isAdult: true}, who: 'a guest'},
    {age: {is_protected: true}, who: 'a guest'},
    // What they said before they signed in doesn't count.
    {
      age: {isAdult: true},
      who: 'a user',
      state: {user: {user}, stuff: {isUnauthorizedMature: true}},
    },
  ])('$age hides an item until $who has said that they are of age', async ({age, state}) => {
    renderInApp(<Design item={{...item, ...age}} index={0} />, {state});
    expect(screen.queryByText('Кружка')).toBeNull();
    await press('Да, мне есть 18');
    expect(screen.getByText('Кружка')).toBeTruthy();
  });
});

test.each([
  {photos: ['a.jpg', 'b.jpg'], pages: 2},
  {photos: ['a.jpg'], pages: 0},
])('a row tells that there are more pictures: $photos', ({photos, pages}) => {
  renderInApp(<NewItemRow item={{...item, photos, videoCoverUrl: 'a.mp4'}} index={0} />);
  expect(screen.queryAllByLabelText(/^Страница 1 из/)).toHaveLength(pages && 1);
});

test('two presses open one page', () => {
  const list: ActiveRoute = {name: 'Category', key: 'list'};
  let inFront = list;
  const push = jest.fn(() => {
    inFront = {name: 'ItemView', key: 'item'};
  });
  const navigation: Partial<NavigationHandle> = {push, getCurrentRoute: () => inFront};
  setInstance(navigation as NavigationHandle);
  renderInApp(
    <PressOriginProvider route={list}>
      <ItemCards item={item} index={0} testID="card" />
    </PressOriginProvider>,
  );
  fireEvent.press(screen.getByTestId('card'));
  fireEvent.press(screen.getByTestId('card'));
  expect(push).toHaveBeenCalledTimes(1);
  inFront = list;
  fireEvent.press(screen.getByTestId('card'));
  expect(push).toHaveBeenCalledTimes(2);
  setInstance(undefined);
});

test('a row that waits for another variant takes no press', () => {
  const push = jest.fn();
  setInstance({push} as Partial<NavigationHandle> as NavigationHandle);
  const {store} = renderInApp(<NewItemRow item={item} index={0} />, {
    state: {catalog: {loadingVariants: {1: 2}}},
  });
  const before = store.getState();
  for (const target of [screen.getByTestId('itemRow-0'), screen.getByText('В корзину')]) {
    fireEvent.press(target);
  }
  expect(push).not.toHaveBeenCalled();
  expect(store.getState()).toBe(before);
  setInstance(undefined);
});

test('a guest signs in before an item goes on the waiting list', () => {
  setInstance({} as NavigationHandle);
  renderInApp(<ItemCards item={item} index={0} />, {state: withStatus(soldOut)});
  fireEvent.press(screen.getByText('В лист ожидания'));
  expect(getDialogAction).toHaveBeenCalled();
  setInstance(undefined);
});

describe('another variant', () => {
  const blue = {id: 2, sid: 20, name: 'Синяя'};
  const white: ServerItem = {
    ...item,
    modifier: {type: 'image', items: [{id: 1, sid: 10, name: 'Белая'}, blue]},
  };

  const choose = async (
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

  test('takes the item’s place with its own dates and stock', async () => {
    const {items, types} = await choose(mockSuccess({items: [blue]}));
    expect(items).toEqual([blue]);
    expect(types).toContain('ITEMS_DELIVERY_REQUEST');
  });

  test('that stands in the list already changes places with the item', async () => {
    const {items} = await choose(mockSuccess({items: [blue]}), [blue]);
    expect(items).toEqual([blue, white]);
  });

  test.each([
    ['fails', mockClientError()],
    ['doesn’t exist', mockSuccess({items: []})],
  ])('that %s leaves the item as it was, and says so', async (_case, getItemsByField) => {
    const {items, types} = await choose(getItemsByField);
    expect(items).toEqual([white]);
    expect(types).toContain('SHOW_TOAST_MESSAGE');
    expect(screen.getByLabelText('Белая')).toBeChecked();
  });
});
