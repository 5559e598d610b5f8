import {blockActions, toggleSelector} from './block';
import {rootReducer} from './rootReducer';
import {userActions} from './user';

type Action = Parameters<typeof rootReducer>[1];
const reduce = (...actions: Action[]) =>
  actions.reduce(rootReducer, rootReducer(undefined, {type: ''}));
const {blockListSuccess, setBlockFilters, addDeletedIndex, clearBlockList, changeToggle} =
  blockActions;

describe('server lists', () => {
  test('pages follow each other; a reload forgets deleted rows but not their number', () => {
    const loaded = [
      blockListSuccess([{id: 1}], 'orders', true),
      blockListSuccess([{id: 2}], 'orders'),
      blockListSuccess(null, 'orders'),
      blockListSuccess({message: 'not a list'} as never, 'orders'),
      addDeletedIndex({}, 'orders', 3),
      addDeletedIndex({}, 'orders', 3),
    ];
    const {block} = reduce(...loaded);
    expect(block.lists.orders).toEqual([{id: 1}, {id: 2}]);
    expect(block.deletedIndexes.orders).toEqual({list: [3, 3], size: 2});
    const reloaded = reduce(...loaded, blockListSuccess(null, 'orders', true)).block;
    expect(reloaded.lists.orders).toBeNull();
    expect(reloaded.deletedIndexes.orders).toEqual({list: [], size: 2});
  });

  test('a filter value is turned on and off, and a whole choice put back', () => {
    const red = setBlockFilters({type: 'color', value: 'red'}, 'orders');
    const blue = setBlockFilters({type: 'color', value: 'blue'}, 'orders');
    expect(reduce(red, blue, red).block.selectedFilters.orders).toEqual({color: ['blue']});
    expect(
      reduce(red, setBlockFilters({size: [1]}, 'orders', true)).block.selectedFilters.orders,
    ).toEqual({size: [1]});
  });

  test.each([
    {key: 'orders', kept: {}},
    {key: 'waitingList', kept: {waitingList: {list: [0], size: 1}}},
  ])('leaving $key forgets the list', ({key, kept}) => {
    const {block} = reduce(
      blockListSuccess([{id: 1}], key),
      addDeletedIndex({}, key, 0),
      clearBlockList(key),
    );
    expect(block).toMatchObject({lists: {}, selectedFilters: {}, deletedIndexes: kept});
    expect(Object.keys(block.deletedIndexes)).toEqual(Object.keys(kept));
  });

  test('a switch is on until it is turned off; the next user starts anew', () => {
    const off = changeToggle({RefundForm: false});
    expect(toggleSelector(reduce(), 'RefundForm')).toBe(true);
    expect(toggleSelector(reduce(off), 'RefundForm')).toBe(false);
    expect(toggleSelector(reduce(off, userActions.logoutSuccess()), 'RefundForm')).toBe(true);
  });
});
