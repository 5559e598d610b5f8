import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item, ServerItem} from 'App/api/records/item';
import {renderInApp} from 'App/components/renderInApp';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {startTestStore} from 'App/workers/testStore';
import {fireEvent, screen, within} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {ItemsTile} from './ItemsTile';

const items = [
  {id: 1, sid: 11, name: 'Мишка', algo: 'bears'},
  {id: 2, name: 'Чайник'},
];

const setup = (
  props: Partial<ComponentProps<typeof ItemsTile>> = {},
  idsWithDates: number[] = [],
) => {
  const {store, actions} = startTestStore({});
  if (idsWithDates.length) {
    store.dispatch(
      catalogActions.itemsDeliverySuccess(
        idsWithDates.map(id => ({id})),
        'home',
      ),
    );
  }
  const renderTiles = (more?: typeof props) => (
    <PressOriginProvider listId="home">
      <ItemsTile item={{items}} tilesId={7} algo="hits" {...props} {...more} />
    </PressOriginProvider>
  );
  const {rerender, dispatch} = renderInApp(renderTiles(), {store});
  return {
    actions,
    dispatch,
    update: (more: typeof props) => rerender(renderTiles(more)),
    countRequests: () => actions.filter(({type}) => type === 'ITEMS_DELIVERY_REQUEST').length,
  };
};

test.each([
  ['a block of items requests no delivery dates if all of them are loaded', [1, 2], 0],
  ['a block of items requests the delivery dates if the date of one item is missing', [1], 1],
])('%s', (_case, idsWithDates, requests) => {
  expect(setup({}, idsWithDates).countRequests()).toBe(requests);
});

test('the delivery dates of a block of items reload after a refresh and after the cart is emptied', () => {
  const {update, dispatch, countRequests} = setup({}, [1, 2]);
  update({isStretched: true});
  expect(countRequests()).toBe(0);
  update({item: {items: [...items]}});
  expect(countRequests()).toBe(1);
  dispatch(cartActions.clearCartRequest());
  expect(countRequests()).toBe(1);
  dispatch(cartActions.clearCartSuccess());
  expect(countRequests()).toBe(2);
});

test('the heart and the cart button are beside the link to the item, not inside this link', () => {
  setup();
  const link = within(screen.getByTestId('tilesItem-7-0'));
  expect(screen.getAllByTestId('wishButton')).toHaveLength(items.length);
  expect(link.queryByTestId('wishButton')).toBeNull();
  expect(link.queryByText('В корзину')).toBeNull();
});

test('an item sold by weight shows its price per kilogram', () => {
  const sweets: ServerItem = {id: 1, name: 'Конфеты', price: 45.5};
  const {dispatch} = setup({item: {items: [sweets]}});
  const status = {id: 1, is_weighted_goods: true};
  dispatch(itemStatusActions.itemStatusSuccess({items: [status]}, 'home'));
  expect(screen.getByTestId('tilesItem-7-0')).toHaveTextContent(/^455\D/);
});

test('a press on an item in a block opens the item, and is reported to analytics if the item has a `sid`', () => {
  const push = jest.fn();
  setInstance({push} as Partial<NavigationHandle> as NavigationHandle);
  const report = jest.spyOn(IvuAnalytics, 'rsClick').mockImplementation();
  setup();
  fireEvent.press(screen.getByTestId('tilesItem-7-0'));
  fireEvent.press(screen.getByTestId('tilesItem-7-1'));
  expect(report.mock.calls).toEqual([['hits', 11, 1, undefined, undefined]]);
  expect(push.mock.calls).toEqual([
    ['ItemView', {itemId: 1, itemSid: 11, pageType: 'item'}],
    ['ItemView', {itemId: 2, itemSid: undefined, pageType: 'item'}],
  ]);
  setInstance(undefined);
});

test.each([
  ['on the home page', true],
  ['on other pages', false],
])('%s, the "Смотреть все" link of a block opens all its items', (_page, isMainScreen) => {
  const {dispatch, actions} = setup({
    isMainScreen,
    item: {items, title: {label: 'Хиты'}, moreUrl: '/hit/'},
  });
  dispatch(stuffActions.getManifestSuccess({viewAllBlocks: true}));
  fireEvent.press(screen.getByText('Смотреть все'));
  expect(actions).toContainEqual(stuffActions.openUrl('/hit/'));
});

test("a missing title or a broken item doesn't affect the rest of a block of items", () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const broken = {id: 3, badges: [{fields: 5}]} as unknown as Item;
  setup({item: {items: [broken, ...items], title: null}});
  expect(screen.getAllByTestId(/^tilesItem-/)).toHaveLength(items.length);
});
