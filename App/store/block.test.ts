import {blockActions, toggleSelector} from './block';
import {deferredSlices} from './deferredSlices';
import {addSlices, rootReducer} from './rootReducer';
import {userActions} from './user';

addSlices(deferredSlices);

type Action = Parameters<typeof rootReducer>[1];
const reduce = (...actions: Action[]) =>
  actions.reduce(rootReducer, rootReducer(undefined, {type: ''}));
const {blockListSuccess, setBlockFilters, addDeletedIndex, clearBlockList, changeToggle} =
  blockActions;

describe('server-composed lists', () => {
  test('the next page of a server-composed list is appended, and an invalid page is ignored', () => {
    const {block} = reduce(
      blockListSuccess({data: [{id: 1}], key: 'orders', reset: true}),
      blockListSuccess({data: [{id: 2}], key: 'orders'}),
      blockListSuccess({data: null, key: 'orders'}),
      blockListSuccess({data: {message: 'not a list'} as never, key: 'orders'}),
    );
    expect(block.lists.orders?.items).toEqual([{id: 1}, {id: 2}]);
  });

  test('reloading a server-composed list clears the indexes of its deleted rows, but keeps their number', () => {
    const loaded = [
      blockListSuccess({data: [{id: 1}], key: 'orders', reset: true}),
      addDeletedIndex({data: {}, key: 'orders', index: 3}),
      addDeletedIndex({data: {}, key: 'orders', index: 3}),
    ];
    const {block} = reduce(...loaded);
    expect(block.deletedIndexes.orders).toEqual({list: [3, 3], size: 2});
    const reloaded = reduce(
      ...loaded,
      blockListSuccess({data: null, key: 'orders', reset: true}),
    ).block;
    expect(reloaded.lists.orders?.items).toEqual([]);
    expect(reloaded.deletedIndexes.orders).toEqual({list: [], size: 2});
  });

  test('selecting a filter value again deselects it, and `reset` replaces all selected values with the new ones', () => {
    const red = setBlockFilters({data: {type: 'color', value: 'red'}, key: 'orders'});
    const blue = setBlockFilters({data: {type: 'color', value: 'blue'}, key: 'orders'});
    expect(reduce(red, blue, red).block.selectedFilters.orders).toEqual({color: ['blue']});
    expect(
      reduce(red, setBlockFilters({data: {size: [1]}, key: 'orders', reset: true})).block
        .selectedFilters.orders,
    ).toEqual({size: [1]});
  });

  test('closing a server-composed list removes its state', () => {
    const key = 'orders';
    const {block} = reduce(
      blockListSuccess({data: [{id: 1}], key}),
      addDeletedIndex({data: {}, key, index: 0}),
      clearBlockList(key),
    );
    expect(block).toEqual(reduce().block);
  });

  test('a switch is on until the user turns it off, and is on again after a sign-out', () => {
    const off = changeToggle({refundForm: false});
    expect(toggleSelector(reduce(), 'RefundForm')).toBe(true);
    expect(toggleSelector(reduce(off, changeToggle({sms: false})), 'RefundForm')).toBe(false);
    expect(toggleSelector(reduce(off, userActions.logoutSuccess()), 'RefundForm')).toBe(true);
  });
});
