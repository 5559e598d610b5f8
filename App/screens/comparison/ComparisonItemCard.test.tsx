import {press, renderInApp} from 'App/components/renderInApp';
import {itemStatusActions} from 'App/store/itemStatus';
import {stuffActions} from 'App/store/stuff';
import {cartBindings} from 'App/workers/cart/cartBindings';
import {answer, startTestStore} from 'App/workers/testStore';
import {ComparisonItemCard} from './ComparisonItemCard';

test.each([
  {sold: 'by the piece', status: {}, sent: [1, 2]},
  {sold: 'from three pieces', status: {min_qty: 3}, sent: [3, 6]},
])('each press puts more of an item sold $sold into the cart', async ({status, sent}) => {
  const addOrUpdateItemInCart = answer({});
  const {store} = startTestStore({addOrUpdateItemInCart}, ...cartBindings);
  store.dispatch(stuffActions.saveConnectionStatus(true));
  const inStock = {id: 1, is_available_in_settlement: true, is_enough: true, ...status};
  store.dispatch(itemStatusActions.itemStatusSuccess({items: [inStock]}, 'list'));
  renderInApp(<ComparisonItemCard item={{id: 1}} index={0} count={2} categoryId={5} />, {store});
  await press('Добавить в корзину', 'Добавить в корзину');
  expect(addOrUpdateItemInCart.mock.calls.map(([qty]) => qty)).toEqual(sent);
});
