/*
 * Checks which text the waiting list button shows after a series of presses, with a test store,
 * the store's bindings and a fake API. In the table test, the fake API keeps the server's state in
 * one variable, so a status request returns what the earlier presses have really changed. The last
 * test renders the whole purchase bar and swaps its item in place, to check that the state of one
 * variant doesn't carry over to another.
 */
import {press, renderInApp} from 'App/components/renderInApp';
import {MutableConstants} from 'App/config/MutableConstants';
import {itemStatusActions} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {waitingListBindings} from 'App/workers/item/waitingList';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {screen} from '@testing-library/react-native';
import {PurchaseBar} from './PurchaseBar';
import {WaitingListLink} from './stockParts';

const ADD = 'В лист ожидания';
const ADDED = 'В листе ожидания';

test.each([
  {name: 'adding an item', presses: [ADD], ends: ADDED},
  {name: 'adding and removing an item', presses: [ADD, ADDED], ends: ADD},
  {name: 'a rejected attempt to add an item', presses: [ADD], ends: ADD, isRefused: true},
  {name: 'adding an item whose status loads late', presses: [ADD], ends: ADDED, isStatusLate: true},
  {name: 'adding an item with a lost response', presses: [ADD], ends: ADDED, isLost: true},
  {
    name: 'adding and removing with lost responses',
    presses: [ADD, ADDED],
    ends: ADD,
    isLost: true,
  },
])(
  'after $name, the waiting list button says "$ends"',
  async ({presses, ends, isRefused, isStatusLate, isLost}) => {
    let isWaiting = false;
    // Saves the change before it answers. A refused request keeps the old value, while a lost one
    // saves the new value and still answers with 504. The expected text therefore follows the
    // saved value, not the reply.
    const change = (value: boolean) => async () => {
      isWaiting = isRefused ? isWaiting : value;
      return {ok: !isRefused && !isLost, status: isLost ? 504 : 200};
    };
    const api = {
      addItemToWaitingList: change(true),
      removeItemInWaitingList: change(false),
      // With `isStatusLate`, a status request never settles once the item is on the list, so the
      // button has to get its text without a fresh status.
      getItemStatus: () =>
        isStatusLate && isWaiting
          ? new Promise(() => undefined)
          : mockSuccess({items: [{id: 1, is_in_waiting_list: isWaiting}]})(),
    };
    MutableConstants.screens.activeScreen = 'list';
    const {store} = startTestStore(api as never, ...waitingListBindings, ...itemStatusBindings);
    store.dispatch(userActions.userSuccess({id: 3}));
    store.dispatch(itemStatusActions.itemStatusRequest({ids: 1}));
    renderInApp(<WaitingListLink item={{id: 1}} />, {store});
    await press(...presses);
    await screen.findByText(ends);
  },
);

test('if the user selects another variant, the waiting list button shows the state of that variant', async () => {
  const {store} = startTestStore({addItemToWaitingList: mockSuccess()}, ...waitingListBindings);
  store.dispatch(userActions.userSuccess({id: 3}));
  const items = [1, 2].map(id => ({id, is_available_in_settlement: true}));
  store.dispatch(itemStatusActions.itemStatusSuccess({items: items.slice(1)}, 'list'));
  store.dispatch(itemStatusActions.itemStatusSuccess({items}, 'page'));
  const {rerender} = renderInApp(<PurchaseBar item={{id: 1}} currencySign="₽" />, {store});
  await press(ADD);
  expect(screen.getByText(ADDED)).toBeOnTheScreen();
  // Rerendering in the same place keeps the mounted `PurchaseBar`, which a second render wouldn't
  // do.
  rerender(<PurchaseBar item={{id: 2}} currencySign="₽" />);
  expect(screen.getByText(ADD)).toBeOnTheScreen();
});
