import {catalogActions} from 'App/store/catalog';
import {itemStatusActions} from 'App/store/itemStatus';
import {itemListBindings} from './itemLists';
import {answer, refuse, settle, startTestStore} from './testStore';

test.each([
  {name: 'arrive with their statuses', api: answer({items: [{id: 5}]}), items: [{id: 5}]},
  {name: 'fail', api: refuse(), items: undefined},
])('items by their ids $name', async ({api, items}) => {
  const {store, actions} = startTestStore({getItemsByField: api}, ...itemListBindings);
  store.dispatch(catalogActions.itemsByIdsRequest('5,6', 'list'));
  await settle();
  expect(api).toHaveBeenCalledWith('id', '5,6', 'RUB');
  expect(store.getState().catalog).toMatchObject({fetchingItemList: false});
  expect(store.getState().catalog.itemLists.list).toEqual(items);
  const request = itemStatusActions.itemStatusRequest({ids: '5,6', listId: 'list'});
  expect(actions.filter(({type}) => type === request.type)).toEqual(items ? [request] : []);
});
