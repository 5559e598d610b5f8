import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ServerItem} from 'App/api/records/item';
import {renderInApp} from 'App/components/renderInApp';
import {Constants} from 'App/config/Constants';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {cartActions} from 'App/store/cart';
import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {RelatedItemsBlock} from './RelatedItemsBlock';

jest.mock('App/components/cart/Calculator', () => ({Calculator: () => null}));
jest.mock('App/components/wish/WishButton', () => ({WishButton: () => null}));

const {_cart, _lastItems} = Constants.recommendationTypes;
const toItem = (id: number): ServerItem => ({id, sid: id * 10, name: `Товар ${id}`});
const items = [1, 2, 3].map(toItem);

const push = jest.fn();
const popTo = jest.fn();
const navigate = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  setInstance({push, popTo, navigate} as Partial<NavigationHandle> as NavigationHandle);
  jest.spyOn(IvuAnalytics, 'rsView').mockReturnValue();
  jest.spyOn(IvuAnalytics, 'rsClick').mockReturnValue();
});
afterEach(() => {
  setInstance();
  jest.useRealTimers();
});

const renderBlock = (
  props: ComponentProps<typeof RelatedItemsBlock>,
  origin?: ComponentProps<typeof PressOriginProvider>,
) => {
  const test = startTestStore({});
  const getElement = (more?: typeof props) => (
    <PressOriginProvider {...origin}>
      <RelatedItemsBlock {...props} {...more} />
    </PressOriginProvider>
  );
  const {rerender} = renderInApp(getElement(), test);
  return {...test, update: (more: typeof props) => rerender(getElement(more))};
};

test('personal recommendations load once, and are reported to analytics when they become visible', () => {
  jest
    .spyOn(View.prototype, 'measure')
    .mockImplementation(callback => callback(0, 0, 390, 300, 0, 100));
  const {store, types} = renderBlock({type: _cart.id, rsId: 'cart'});
  expect(types()).toEqual(['PERSONAL_RECOMMENDATIONS_REQUEST']);
  expect(screen.queryByTestId(/^relatedBlocks/)).toBeNull();

  act(() => {
    store.dispatch(catalogActions.personalRecommendationsSuccess(items));
  });
  expect(screen.getByText('Обратите внимание')).toBeTruthy();
  act(() => jest.advanceTimersByTime(5000));
  expect(jest.mocked(IvuAnalytics.rsView).mock.calls).toEqual([
    [_cart.algo, [10, 20, 30], 'cart', undefined, undefined],
  ]);
});

test('after a change of currency, personal recommendations keep their old prices until they are reloaded', () => {
  const {store, types} = renderBlock({type: _cart.id, isList: true});
  const receive = (price: number) =>
    act(() => {
      const item: ServerItem = {...toItem(1), price};
      store.dispatch(catalogActions.personalRecommendationsSuccess([item]));
    });
  receive(390);
  act(() => {
    store.dispatch(userActions.setCurrencySuccess({id: 2, name: 'USD', grapheme: '$'}));
  });
  expect(types().filter(type => type === 'PERSONAL_RECOMMENDATIONS_REQUEST')).toHaveLength(2);
  expect(screen.getByText(/^390\s₽$/)).toBeTruthy();
  // A block that is opened now doesn't know the currency of the old prices, so it hides the items.
  renderInApp(<RelatedItemsBlock type={_cart.id} isList />, {store});
  expect(screen.queryByText(/^390/)).toBeNull();
  receive(5);
  expect(screen.getByText(/^5\s\$$/)).toBeTruthy();
});

test('if the cart can’t be cleared, the recommended items reload their delivery dates', () => {
  const {store, actions} = renderBlock({items}, {listId: 'list'});
  expect(actions).toEqual([]);
  act(() => {
    store.dispatch(cartActions.clearCartRequest());
  });
  act(() => {
    store.dispatch(cartActions.clearCartFailure());
  });
  expect(actions).toEqual([
    cartActions.clearCartRequest(),
    cartActions.clearCartFailure(),
    catalogActions.itemsDeliveryRequest({itemsId: [1, 2, 3], listId: 'list'}),
  ]);
});

test('when a block of recommendations gets other items, only the delivery dates of the new items load', () => {
  const {update, actions} = renderBlock({items, isGetItemStatusInMount: true});
  update({items: [...items]});
  update({items: [toItem(4)]});
  expect(actions).toEqual([
    catalogActions.itemsDeliveryRequest({itemsId: [1, 2, 3]}),
    catalogActions.itemsDeliveryRequest({itemsId: [4]}),
  ]);
});

test('the block of recently viewed items is hidden if it has only one item', () => {
  renderBlock({type: _lastItems.id, items: items.slice(0, 1)});
  expect(screen.queryByTestId(/^relatedBlocks/)).toBeNull();
});

test.each([
  ['carousel', false, undefined],
  ['grid', true, 'own'],
])(
  'a press on a recommended item in a %s opens the item and reports its position to analytics',
  (_case, isList, algo) => {
    const shown = items.map(item => ({...item, algo}));
    renderBlock({items: shown, algo: 'algo', isList, itemId: isList ? undefined : 1});
    if (!isList) {
      expect(screen.queryByLabelText('Товар Товар 1')).toBeNull();
    }
    fireEvent.press(screen.getByLabelText(isList ? 'Товар 3' : 'Товар Товар 3'));
    expect(push).toHaveBeenCalledWith('ItemView', {itemId: 3, itemSid: 30, pageType: 'item'});
    expect(IvuAnalytics.rsClick).toHaveBeenCalledWith(algo ?? 'algo', 30, 3, undefined, undefined);
  },
);

test.each([
  ['carousel', false],
  ['grid', true],
])(
  'a %s of recommendations shows the price per kilogram of items that are sold by weight',
  (_case, isList) => {
    const sweets: ServerItem = {...toItem(1), price: 45.5};
    const {store} = renderBlock({items: [sweets], isList});
    const status = {id: 1, is_weighted_goods: true, is_available_in_settlement: true};
    act(() => {
      store.dispatch(itemStatusActions.itemStatusSuccess({items: [status]}, 'list'));
    });
    expect(screen.getByText(/^455\s₽\/кг$/)).toBeTruthy();
  },
);

test('on the page after an order, pressing a recommended item opens it in the catalogue tab', () => {
  renderBlock({items}, {route: {name: 'OrderDone'}});
  fireEvent.press(screen.getByLabelText('Товар Товар 1'));
  expect(push).not.toHaveBeenCalled();
  expect(popTo).toHaveBeenCalledWith('Main', expect.objectContaining({screen: 'TabCatalog'}));
});

test('a guest has to sign in to confirm their age for an adult item', () => {
  const item: ServerItem = {...toItem(1), isAdult: true};
  renderBlock({items: [item]});
  fireEvent.press(screen.getByLabelText('Товар Товар 1'));
  expect(push).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('Подтвердить'));
  expect(navigate).toHaveBeenCalledWith('SignScreens', expect.objectContaining({screen: 'Login'}));
});
