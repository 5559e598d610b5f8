import type {ItemStatus, ServerItem} from 'App/api/records/item';
import {StoreProvider} from 'App/components/StoreProvider';
import {Constants} from 'App/config/Constants';
import {itemStatusActions} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import type {ComponentProps, ReactElement} from 'react';
import {CurrencySignProvider} from './CurrencySignProvider';
import {ItemCardPrices} from './ItemCardPrices';
import {Markup} from './Markup';
import {Price} from './Price';
import {WholesaleRow} from './WholesaleRow';

const SMALL = Constants.unicodeCharacter.smallSpace;

/** Returns all visible texts, with normal spaces. */
const readTexts = () =>
  screen
    .queryAllByText(/./)
    .map(({props}) =>
      [props.children]
        .flat(9)
        .filter(part => part && part !== true)
        .join(''),
    )
    .map(text => text.replaceAll(SMALL, ' '));

const renderIn = (element: ReactElement, {store, ...test} = startTestStore({})) => {
  const wrap = (child: ReactElement) => <StoreProvider store={store}>{child}</StoreProvider>;
  const {rerender} = render(wrap(element));
  return {...test, store, update: (next: ReactElement) => rerender(wrap(next))};
};

describe('Price', () => {
  const layOutPrice = (width: number) =>
    fireEvent(screen.getByTestId('price'), 'layout', {nativeEvent: {layout: {width}}});

  test.each<[string, ComponentProps<typeof Price>, string[]]>([
    ['groups digits', {price: 18320}, ['18 320 ₽']],
    ['shows kopecks with two digits', {price: 356.8}, ['356.80 ₽']],
    ['shows a discount', {price: 90, oldPrice: 100, discount: 10}, ['90 ₽', '100 ₽', '-10%']],
    [
      'hides the discount if the old price equals the price',
      {price: 90, oldPrice: 90, discount: 10},
      ['90 ₽'],
    ],
    ['also shows bonus points', {price: 90, bonus: 1500}, ['90 ₽', '+1 500']],
  ])('a price line %s', (_case, props, texts) => {
    renderIn(<Price currencySign="₽" {...props} />);
    expect(readTexts()).toEqual(texts);
  });

  test('a price line hides the old price if the price takes too much space', () => {
    renderIn(<Price price={90} oldPrice={100} maxSize={100} isHorizontal priceTestID="price" />);
    layOutPrice(58);
    expect(screen.queryByTestId('oldPrice')).toBeNull();
    layOutPrice(56);
    expect(screen.getByTestId('oldPrice')).toBeTruthy();
  });

  test('a price line shows a currency sign and bonus points that load later', () => {
    const {update} = renderIn(<Price price={90} />);
    update(<Price price={90} currencySign="₽/кг" bonus={5} />);
    expect(readTexts()).toEqual(['90 ₽/кг', '+5']);
  });
});

describe('ItemCardPrices', () => {
  const guest = {user: null};
  const privatePerson = {user: {id: 1, person_type: 1}};
  const both = {price: 20000, wholesale: 18900, maxPrice: 21000};

  const renderFor = (buyer: object, props: ComponentProps<typeof ItemCardPrices>) => {
    const test = startTestStore({});
    const state = test.store.getState();
    jest.spyOn(test.store, 'getState').mockReturnValue({...state, user: {...state.user, ...buyer}});
    return renderIn(<ItemCardPrices sid={7} {...props} />, test);
  };

  test.each<[string, object, ComponentProps<typeof ItemCardPrices>, string[]]>([
    [
      'show guests the wholesale price first',
      guest,
      {itemPrices: both},
      ['18 900 ₽', 'опт', '20 000 ₽', '21 000 ₽', 'розница'],
    ],
    [
      'show private persons the retail price first',
      privatePerson,
      {itemPrices: both},
      ['20 000 ₽', '21 000 ₽', '18 900 ₽ опт'],
    ],
    [
      'hide a wholesale price that is higher than the retail price',
      guest,
      {itemPrices: {price: 9, wholesale: 10}},
      ['9 ₽'],
    ],
    [
      'show guests only the wholesale price in recommendations',
      guest,
      {itemPrices: both, isRecommendation: true},
      ['18 900 ₽', 'опт'],
    ],
    [
      'show private persons only the retail price in recommendations',
      privatePerson,
      {itemPrices: both, isRecommendation: true},
      ['20 000 ₽', '21 000 ₽'],
    ],
  ])('small cards %s', (_title, buyer, props, texts) => {
    renderFor(buyer, props);
    expect(readTexts()).toEqual(texts);
  });

  test('a press on the wholesale price of a small card opens the wholesale terms', () => {
    const {actions} = renderFor(guest, {itemPrices: both});
    fireEvent.press(screen.getByRole('button'));
    expect(actions).toMatchObject([{typeModal: 'Wholesale', params: {itemSid: 7}}]);
  });
});

describe('WholesaleRow', () => {
  const item: ServerItem = {
    id: 1,
    prices: {main: 100, ref: 25, refUnit: 'м2'},
    wholesale: {prices: {main: 80, ref: 20, refUnit: 'м2'}},
  };
  const old: ServerItem = {
    id: 1,
    wholesale_price: 80,
    wholesale_price_unit: 40,
    wholesale_description: 'от 10 штук',
  };
  const inStock = {is_available_in_settlement: true, is_enough: true};

  type Props = Omit<ComponentProps<typeof WholesaleRow>, 'item'> & {item: ServerItem};
  type Case = [string, Props, ItemStatus, string[]];
  test.each<Case>([
    [
      'also shows the prices per unit in a list',
      {item},
      {},
      ['25 ₽ / за м2', '80 ₽ / опт', '20 ₽ / м2 оптом'],
    ],
    ['shows only the wholesale price on a card', {item, isCard: true}, {}, ['80 ₽ опт']],
    [
      'shows the retail price if the main price is the wholesale one',
      {item, isCard: true, isNewItemRow: true, withMainPrice: true},
      {},
      ['20 ₽ / м2', '100 ₽ розница', '25 ₽ / м2'],
    ],
    [
      'shows only the retail price per unit if there is no wholesale price',
      {item: {...item, wholesale: {}}},
      {},
      ['25 ₽ / за м2'],
    ],
    [
      "is empty if the item isn't sold in the user's region",
      {item},
      {is_available_in_settlement: false},
      [],
    ],
    [
      'also shows the price per pair if the item is sold in pairs',
      {item: old},
      {...inStock, in_set: 2},
      ['80 ₽ / опт', '40 ₽ / пара оптом'],
    ],
    [
      'shows the retail price if the main price is a wholesale price in the old format',
      {item: {...old, price: 100}, isCard: true, withMainPrice: true},
      {},
      ['100 ₽ розница'],
    ],
    [
      'shows the price per piece if the item is sold by the piece',
      {item: old, isCard: true},
      {...inStock, is_price_unit: true},
      ['40 ₽ опт'],
    ],
  ])('the row of wholesale prices %s', (_case, props, status, texts) => {
    const test = startTestStore({});
    if (Object.keys(status).length) {
      test.store.dispatch(
        itemStatusActions.itemStatusSuccess({items: [{id: 1, ...status}]}, 'list'),
      );
    }
    renderIn(<WholesaleRow postfix="₽" {...props} />, test);
    expect(readTexts()).toEqual(texts);
  });
});

test('after a change of currency, a surcharge keeps the old currency sign until the new prices have loaded', () => {
  const {store} = renderIn(
    <CurrencySignProvider isStale>
      <Markup markup={50} />
    </CurrencySignProvider>,
  );
  act(() => {
    store.dispatch(userActions.setCurrencySuccess({id: 2, name: 'USD', grapheme: '$'}));
  });
  expect(readTexts()).toEqual([expect.stringMatching(/ 50\s₽$/)]);
});
