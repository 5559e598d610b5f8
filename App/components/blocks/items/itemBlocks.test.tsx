import type {BlockRecord} from 'App/api/records/block';
import {ServerBlocks} from 'App/components/blocks/ServerBlocks';
import {HandlerContainer} from 'App/components/handlers/HandlerContainer';
import {renderInApp} from 'App/components/renderInApp';
import {toggleSelector} from 'App/store/block';
import {itemStatusActions} from 'App/store/itemStatus';
import {userActions} from 'App/store/user';
import {customRequestBindings} from 'App/workers/customRequests';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {wishBindings} from 'App/workers/wish/wishBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';

const renderBlocks = (records: BlockRecord[], api: object = {}) => {
  const {store, actions} = startTestStore(api, ...customRequestBindings, ...wishBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const page = (shown: BlockRecord[]) => (
    <>
      <HandlerContainer />
      <ServerBlocks records={shown} />
    </>
  );
  const {rerender} = renderInApp(page(records), {store});
  return {
    store,
    find: (type: string) => actions.filter(action => action.type === type),
    refresh: (next: BlockRecord[]) => rerender(page(next)),
  };
};

const toStatusAction = (wish_item: number) =>
  itemStatusActions.itemStatusSuccess({items: [{id: 5, wish_item}]}, 'list');

describe('favourites button in a server-driven block', () => {
  const show = (wishItemId?: number, api?: object) => {
    const iconStateUriList = {active: {uri: '/full.svg'}, notActive: {uri: '/empty.svg'}};
    const handlerProps = {itemId: 5, wishItemId, iconStateUriList};
    const {store} = renderBlocks(
      [{component: 'Icon', props: {handler: 'wishIconItem', handlerProps}}],
      api,
    );
    const heart = screen.getByTestId('icon-wishIconItem');
    return {
      store,
      press: () => fireEvent.press(heart),
      isFull: () => heart.props.accessibilityState?.selected ?? heart.props['aria-selected'],
    };
  };

  test('the heart changes as soon as it is pressed, and later shows the loaded status of the item', () => {
    const {store, press, isFull} = show(77);
    expect(isFull()).toBe(true);
    press();
    expect(isFull()).toBe(false);
    // Signing out clears the pending change, so only the item's status counts from here on.
    act(() => void store.dispatch(userActions.logoutSuccess()));
    act(() => void store.dispatch(toStatusAction(0)));
    expect(isFull()).toBe(false);
    act(() => void store.dispatch(toStatusAction(78)));
    expect(isFull()).toBe(true);
  });

  test.each([
    {change: 'adding an item to the favourites', wishItemId: undefined},
    {change: 'removing an item from the favourites', wishItemId: 77},
  ])(
    'if the server rejects $change, the heart shows its old state again and one message appears',
    async ({wishItemId}) => {
      const {store, press, isFull} = show(wishItemId, {
        getItemsByField: mockSuccess({items: [{id: 5, sid: 50}]}),
        addItemToWishList: mockClientError(),
        removeItemsFromWishList: mockClientError(),
      });
      press();
      expect(isFull()).toBe(!wishItemId);
      await act(flushPromises);
      expect(isFull()).toBe(!!wishItemId);
      const {snackbarData, toastMessages} = store.getState().stuff;
      expect([snackbarData, toastMessages.length]).toEqual([undefined, 1]);
    },
  );
});

test('a deleted entry disappears from its carousel, and a refresh shows every entry of the new list', async () => {
  const carousel = (...names: string[]): BlockRecord => ({
    component: 'CarouselWithTemplate',
    id: 'offers',
    props: {
      componentTemplate: {component: 'Text', id: 'entry', props: {handler: 'blockDelete'}},
      components: names.map(value => ({
        entry: {value, handlerProps: {uri: '/offers/', params: {queryType: 'DELETE'}}},
      })) as never,
    },
  });
  const {refresh} = renderBlocks([carousel('а', 'б')], {customDeleteRequest: mockSuccess({})});
  await act(async () => {
    fireEvent.press(screen.getByText('а'));
    await flushPromises();
  });
  expect(screen.queryByText('а')).toBeNull();
  screen.getByText('б');
  refresh([carousel('б', 'в')]);
  screen.getByText('б');
  screen.getByText('в');
});

test.each([
  ['the entry for favourites only toggles the favourite', {isWish: true}, 'wish'],
  [
    'the entry for the comparison only removes the item from the comparison',
    {isCompare: true},
    'REMOVE_ITEM_FROM_COMPARE',
  ],
  ['any other entry only runs its handler', {isWish: false}, 'HANDLER_ACTION'],
])('in the menu of an item, %s', (_name, entry, outcome) => {
  const onPressWish = jest.fn();
  const {store, find} = renderBlocks([
    {
      component: 'ModalActions',
      props: {
        itemId: 5,
        onPressWish,
        actions: [
          {text: 'Сделать', action: {handler: 'changeToggle', handlerProps: {type: 'a'}}, ...entry},
        ],
      },
    },
  ]);
  act(
    () =>
      void store.dispatch(
        itemStatusActions.itemStatusSuccess({items: [{id: 5, comparison_category_id: 8}]}, 'list'),
      ),
  );
  fireEvent.press(screen.getByText('Сделать'));
  expect(onPressWish).toHaveBeenCalledTimes(outcome === 'wish' ? 1 : 0);
  expect(find('HANDLER_ACTION')).toHaveLength(outcome === 'HANDLER_ACTION' ? 1 : 0);
  expect(find('REMOVE_ITEM_FROM_COMPARE')).toHaveLength(
    outcome === 'REMOVE_ITEM_FROM_COMPARE' ? 1 : 0,
  );
  expect(find('HIDE_SWIPE_MODAL')).toHaveLength(1);
});

test('a switch keeps the value that the user has set, while an untouched switch follows the server', async () => {
  const toRows = (checked: boolean): BlockRecord[] =>
    ['news', 'offers'].map(type => ({
      component: 'BooleanRow',
      props: {type: 'switch', title: type, checked, handler: 'changeToggle', handlerProps: {type}},
    }));
  const {store, refresh} = renderBlocks(toRows(false));
  const getToggles = () => ['news', 'offers'].map(type => toggleSelector(store.getState(), type));
  await act(flushPromises);
  expect(getToggles()).toEqual([false, false]);
  fireEvent.press(screen.getByLabelText('news'));
  fireEvent.press(screen.getByLabelText('news'));
  await act(flushPromises);
  refresh([]);
  refresh(toRows(true));
  await act(flushPromises);
  expect(getToggles()).toEqual([false, true]);
  expect(screen.getByLabelText('news').props.value).toBe(false);
});
