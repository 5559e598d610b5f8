import {cartActions} from 'App/store/cart';
import {stuffActions} from 'App/store/stuff';
import {startBindings} from './start/startBindings';
import {startTestStore} from './testStore';

const pass = () => jest.advanceTimersByTimeAsync(100);

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  {
    name: 'loads',
    begin: cartActions.cartRequest({page: 2}),
    end: cartActions.cartSuccess({data: {}, page: 2}),
  },
  {
    name: 'waits for the removal of a row',
    begin: cartActions.cartRemoveItemRequest({item: {id: 1}}),
    end: cartActions.cartRemoveItemSuccess({item: {id: 1}}),
  },
])('a buyer who comes back while his cart $name gets it anew afterwards', async ({begin, end}) => {
  const {store, actions} = startTestStore({}, ...startBindings);
  store.dispatch(begin);
  store.dispatch(stuffActions.appReturned());
  await pass();
  expect(actions).not.toContainEqual(cartActions.cartRequest({page: 1}));
  store.dispatch(end);
  await pass();
  expect(actions.at(-1)).toEqual(cartActions.cartRequest({page: 1}));
});
