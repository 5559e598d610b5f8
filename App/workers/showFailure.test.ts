import {catalogActions} from 'App/store/catalog';
import {comparisonBindings} from './item/comparisonBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from './testStore';

test('when the user repeats a failed change, the message about its failure disappears, but other messages stay', async () => {
  const api = {addItemsToCompare: mockClientError()};
  const {store} = startTestStore(api, ...comparisonBindings);
  const add = async (itemId: number) => {
    store.dispatch(catalogActions.addItemsToCompare(itemId));
    await flushPromises();
  };
  const getFailed = () => store.getState().stuff.toastMessages.map(({failed}) => failed);
  await add(1);
  await add(2);
  await add(2);
  expect(getFailed()).toMatchObject([{itemIds: 1}, {itemIds: 2}]);
  api.addItemsToCompare = mockSuccess([]) as never;
  await add(1);
  expect(getFailed()).toMatchObject([{itemIds: 2}]);
});
