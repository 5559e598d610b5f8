import {categoryActions, OrderReadyWidgetSelector} from './category';
import {rootReducer} from './rootReducer';
import {userActions} from './user';

type Action = Parameters<typeof rootReducer>[1];
const reduce = (...actions: Action[]) =>
  actions.reduce(rootReducer, rootReducer(undefined, {type: ''}));

const banner = {type: 'MainCarousel', row_num: 1};
const orders = {type: 'OrderReadyWidget', row_num: 2, data: {items: [5]}};

describe('composed pages', () => {
  test.each([
    {name: 'a page', pages: [[banner], [orders]], blocks: [banner, orders]},
    {name: 'an empty page', pages: [[banner], []], blocks: [{...banner, isLast: true}]},
    {name: 'nothing at all', pages: [[], []], blocks: []},
  ])('the home page after $name', ({pages: [first = [], next = []], blocks}) => {
    const {category} = reduce(
      categoryActions.homeBlocksSuccess(first, true),
      categoryActions.homeBlocksSuccess(next),
    );
    expect(category.homeBlocks).toEqual(blocks);
  });

  test("the user's orders leave the home page with the user", () => {
    const loaded = categoryActions.homeBlocksSuccess([banner, orders], true);
    expect(OrderReadyWidgetSelector(reduce(loaded))).toBe(orders.data);
    expect(reduce(loaded, userActions.logoutSuccess()).category.homeBlocks).toEqual([banner]);
  });
});
