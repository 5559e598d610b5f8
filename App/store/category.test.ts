import {categoryActions, OrderReadyWidgetSelector} from './category';
import {rootReducer} from './rootReducer';
import {userActions} from './user';

type Action = Parameters<typeof rootReducer>[1];
const reduce = (...actions: Action[]) =>
  actions.reduce(rootReducer, rootReducer(undefined, {type: ''}));

const banner = {type: 'MainCarousel', row_num: 1};
const orders = {type: 'OrderReadyWidget', row_num: 2, data: [{id: 5}]};

describe('home page', () => {
  test.each([
    {
      name: 'the next page of blocks is added below the first one',
      pages: [[banner], [orders]],
      blocks: [banner, orders],
      hasMore: true,
    },
    {
      name: 'an empty page of blocks ends the list',
      pages: [[banner], []],
      blocks: [banner],
      hasMore: false,
    },
  ])('on the home page, $name', ({pages: [first = [], next = []], blocks, hasMore}) => {
    const {items, meta = {}} = reduce(
      categoryActions.homeBlocksSuccess(first, true),
      categoryActions.homeBlocksSuccess(next),
    ).category.homeBlocks;
    expect(items).toEqual(blocks);
    expect(meta.currentPage !== meta.pageCount).toBe(hasMore);
  });

  test("after a sign-out, the user's orders are gone from the home page", () => {
    const loaded = categoryActions.homeBlocksSuccess([banner, orders], true);
    expect(OrderReadyWidgetSelector(reduce(loaded))).toBe(orders.data);
    // The empty block stays, so that a user who has lost their session returns to the same position
    // on the page.
    const left = reduce(loaded, userActions.logoutSuccess()).category.homeBlocks.items;
    expect(left).toEqual([banner, {...orders, data: []}]);
  });
});
