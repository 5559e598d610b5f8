import {showAgain} from './browserHistory.web';
import type {Route} from './webAddress';

const page = (name: string, key?: string, params?: object): Route => ({name, key, params});
const onTab = (index: number, home: Route[], cart: Route[]) => ({
  index: 0,
  type: 'stack',
  routes: [
    {
      name: 'Main',
      key: 'main',
      state: {
        index,
        type: 'tab',
        routes: [
          {
            name: 'TabCatalog',
            key: 'a',
            params: {screen: 'Promotions'},
            state: {type: 'stack', routes: home},
          },
          {name: 'TabCart', key: 'b', state: {type: 'stack', routes: cart}},
        ],
      },
    },
  ],
});

test('a page that is shown again finds all else as it has been left', () => {
  const home = page('Catalog', '1');
  const then = onTab(0, [home, page('ItemView', '2', {itemId: 5})], [page('Cart', '3')]);
  const cart = [page('Cart', '3'), page('ItemView', '4', {itemId: 9})];
  // Meanwhile the item has been closed, and the home page has set a param.
  const now = onTab(1, [{...home, params: {isVisibleModal: true}}], cart);
  const state = showAgain(then, now);
  // It isn't sent to another page once more.
  expect(state.routes[0]?.state?.routes[0]?.params).toEqual({});
  expect(state).toMatchObject({
    routes: [
      {
        key: 'main',
        state: {
          index: 0,
          routes: [
            {
              state: {index: 1, routes: [{params: {isVisibleModal: true}}, {params: {itemId: 5}}]},
            },
            {state: {routes: cart}},
          ],
        },
      },
    ],
  });
});
