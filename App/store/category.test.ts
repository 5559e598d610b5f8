import {categoryActions, OrderReadyWidgetSelector} from './category';
import {rootReducer} from './rootReducer';
import {userActions} from './user';

type Action = Parameters<typeof rootReducer>[1];
const reduce = (...actions: Action[]) =>
  actions.reduce(rootReducer, rootReducer(undefined, {type: ''}));

const banner = {type: 'MainCarousel', row_num: 1};
const orders = {type: 'OrderReadyWidget', row_num: 2, data: [{id: 5}]};

describe('composed pages', () => {
  test.each([
    {name: 'another page', pages: [[banner], [orders]], blocks: [banner, orders], hasMore: true},
    {name: 'an empty page', pages: [[banner], []], blocks: [banner], hasMore: false},
  ])('$name of the home page', ({pages: [first = [], next = []], blocks, hasMore}) => {
    const {items, meta = {}} = reduce(
      categoryActions.homeBlocksSuccess(first, true),
      categoryActions.homeBlocksSuccess(next),
    ).category.homeBlocks;
    expect(items).toEqual(blocks);
    expect(meta.currentPage !== meta.pageCount).toBe(hasMore);
  });

  test("the user's orders leave the home page with the user", () => {
    const loaded = categoryActions.homeBlocksSuccess([banner, orders], true);
    expect(OrderReadyWidgetSelector(reduce(loaded))).toBe(orders.data);
    // The page keeps its length: whoever has lost his session on a page over it finds his place when he is back.
    const left = reduce(loaded, userActions.logoutSuccess()).category.homeBlocks.items;
    expect(left).toEqual([banner, {...orders, data: []}]);
  });
});
