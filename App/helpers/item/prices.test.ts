import {getCardPrices, getItemPrice, getSubtitleCartButton} from './prices';

test('item prices can come from separate fields, a list or an object, and a lower old price is ignored', () => {
  expect(getItemPrice({minPrice: 90, old_price: 100})).toMatchObject({price: 90, maxPrice: 100});
  expect(getItemPrice({prices: [{value: 90}, {value: 100}]})).toMatchObject({
    price: 90,
    maxPrice: 100,
  });
  expect(
    getItemPrice({
      price: 0,
      prices: {main: 90, old: 100, discount: 10, bonus: 5},
      wholesalePrice: 80,
    }),
  ).toEqual({price: 90, maxPrice: 100, discount: 10, bonus: 5, wholesale: 80});
  expect(getItemPrice({price: 17, old_price: 15}).maxPrice).toBeUndefined();
  expect(getItemPrice(null).price).toBeUndefined();
});

test.each([
  ['one piece of a set', {is_price_unit: true, in_set: 16}, 6.25, 12.5, 5],
  ['a set of unknown size', {is_price_unit: true}, 100, 200, 80],
  ['one kilogram', {is_weighted_goods: true}, 1000, 2000, 800],
])(
  "an item's price, old price and wholesale price are for %s",
  (_, status, price, maxPrice, wholesale) => {
    const item = {price: 100, oldPrice: 200, wholesale: {prices: {main: 80}}};
    expect(getItemPrice(item, status)).toMatchObject({price, maxPrice, wholesale});
  },
);

test.each([
  ['the minimum quantity', {min_qty: 3}, 300],
  ['the smallest quantity without a surcharge', {min_qty: 3, retail_fee_markup: {count: 5}}, 500],
  ['the minimum quantity if there is no surcharge', {min_qty: 3, retail_fee_markup: {}}, 300],
  ['one piece', {}, 100],
])('the cart button shows the price of %s', (_, status, price) => {
  expect(getItemPrice({price: 100}, status, true).price).toBe(price);
  expect(getSubtitleCartButton(status, {price: 100}, '₽')).toBe(`${price}\u2009₽`);
});

test('an item card shows the wholesale price per metre if the retail price is per metre', () => {
  const wholesale = {prices: {main: 5399, unit: 'шт', ref: 269.95, refUnit: 'пог. м'}};
  const byMetre = {prices: {main: 334.95, ref: 6699, unit: 'пог. м'}, wholesale};
  expect(getCardPrices(byMetre)).toMatchObject({price: 334.95, wholesale: 269.95, unit: 'пог. м'});
  const bySheet = {prices: {main: 6699, ref: 334.95, refUnit: 'пог. м', unit: 'шт'}, wholesale};
  expect(getCardPrices(bySheet)).toEqual(getItemPrice(bySheet));
});

test('the card of a similar item shows its wholesale price', () => {
  const analogue = {prices: {main: 249, wholesale: 199}, wholesale: {id: 88, price: 199}};
  expect(getCardPrices(analogue)).toMatchObject({price: 249, wholesale: 199});
});

test('the retail price of a single piece is calculated only for items sold in sets', () => {
  expect(getItemPrice({price: 1}, {in_set: 3, retailPrice: 100}).retailPriceUnit).toBe(33.33);
  expect(getItemPrice({price: 1}, {in_set: 1, retailPrice: 100}).retailPriceUnit).toBeUndefined();
});
