import {renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {userActions} from 'App/store/user';
import {blockBindings} from 'App/workers/blocks';
import {waitingListBindings} from 'App/workers/item/waitingList';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import WaitingListScreen from './WaitingListScreen';

test('the waiting list reloads after an item was removed elsewhere, but not after a removal in the list', async () => {
  const getWaitingList = mockSuccess({items: []});
  const {store} = startTestStore(
    {getWaitingList, removeItemInWaitingList: mockSuccess({})},
    ...blockBindings,
    ...waitingListBindings,
  );
  store.dispatch(userActions.userSuccess({id: 1}));
  const props = {route: {key: 'list', params: {}}, navigation: {setParams: jest.fn()}};
  renderInApp(<WaitingListScreen {...(props as unknown as ScreenProps<'WaitingList'>)} />, {store});
  const remove = async (itemId: number, isNeedRequest?: boolean) => {
    await act(async () => {
      store.dispatch(catalogActions.removeItemFromWaitingList({itemId, isNeedRequest}));
      await flushPromises();
    });
    return getWaitingList.mock.calls.length;
  };
  expect(await remove(5)).toBe(1);
  expect(await remove(6, true)).toBe(2);
});
