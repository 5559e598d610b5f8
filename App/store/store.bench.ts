/** Benchmark, not a test. Run it with `node scripts/bench/store.js`. */
import {chunk} from 'es-toolkit/array/chunk';
import {range} from 'es-toolkit/math/range';
import {cartActions} from './cart';
import {itemStatusActions} from './itemStatus';
import {rootReducer} from './rootReducer';

const RUNS = 500;

const measure = (name: string, run: (i: number) => void) => {
  range(RUNS / 10).forEach(run);
  const start = performance.now();
  range(RUNS).forEach(run);
  const microseconds = ((performance.now() - start) / RUNS) * 1000;
  process.stdout.write(`${name}: ${microseconds.toFixed(0)} µs\n`);
};

const statuses = range(5000).map(i => ({
  id: 1_000_000 + i * 137,
  sid: i,
  cart_item: {id: i, qty: 1},
}));
const rows = statuses.slice(0, 1000).map(({id}) => ({id, price: 10, is_calculated_cart: true}));

/** State with 5,000 items in lists of `size` items, and 1,000 rows in the cart. */
const fill = (size: number) =>
  chunk(statuses, size).reduce(
    (state, items, i) =>
      rootReducer(state, itemStatusActions.itemStatusSuccess({items}, `list ${i}`)),
    rootReducer(undefined, cartActions.cartSuccess({data: {itemList: rows}})),
  );

test.each([200, 1000, 5000])('one of 5,000 items changes, in lists of %i items', size => {
  let state = fill(size);
  const row = (i: number) => rows[i % rows.length] ?? {id: 0};
  measure('change a quantity', i => {
    state = rootReducer(state, cartActions.cartUpdateItemRequest({item: row(i), qty: i}));
    state = {...state, itemStatus: {...state.itemStatus, pendingChanges: {}}};
  });
  measure('store the response for a row', i => {
    const data = {item_id: row(i).id, price: i};
    state = rootReducer(state, cartActions.cartUpdateItemSuccess(data));
  });
  measure('update an item status', i => {
    const data = {items: [{id: row(i).id, balance: i}]};
    state = rootReducer(state, itemStatusActions.itemStatusSuccess(data));
  });
});
