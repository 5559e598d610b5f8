import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {userActions} from 'App/store/user';
import {blockBindings} from 'App/workers/blocks';
import {waitingListBindings} from 'App/workers/item/waitingList';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import WaitingListScreen from './WaitingListScreen';

test('the waiting list reloads after an item was removed elsewhere, but not after a removal in the list itself', async () => {
  const getWaitingList = mockSuccess({items: []});
  const {store} = startTestStore(
    {getWaitingList, removeItemInWaitingList: mockSuccess({})},
    ...blockBindings,
    ...waitingListBindings,
  );
  store.dispatch(userActions.userSuccess({id: 1}));
  const props = {route: {key: 'list', params: {}}, navigation: {setParams: jest.fn()}};
  renderInApp(<WaitingListScreen {...(props as unknown as ScreenProps<'WaitingList'>)} />, {store});
  const remove = async ({isInList}: {isInList: boolean}) => {
    await act(async () => {
      // The list itself has already removed the item on the server, so it needs no request.
      const item = {itemId: isInList ? 5 : 6, isNeedRequest: !isInList};
      store.dispatch(catalogActions.removeItemFromWaitingList(item));
      await flushPromises();
    });
    return getWaitingList.mock.calls.length;
  };
  expect(await remove({isInList: true})).toBe(1);
  expect(await remove({isInList: false})).toBe(2);
});
