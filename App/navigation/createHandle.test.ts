import {startTestStore} from 'App/workers/testStore';
import {type NavigationAction, StackActions} from '@react-navigation/native';
import {createHandle} from './createHandle';
import type {Params} from './navigationHandle';

/**
 * Creates a handle for an app on the home page. `OrderInfo` and `ContentScreens` are flows that
 * aren't open.
 */
const start = () => {
  const state = {
    index: 0,
    routeNames: ['Main', 'OrderInfo', 'ContentScreens'],
    routes: [{name: 'Main', state: {routeNames: ['Catalog', 'ItemView'], routes: []}}],
  };
  const container = {
    isReady: () => true,
    getRootState: () => state,
    getCurrentRoute: jest.fn(() => ({key: 'a', name: 'Catalog'})),
    navigate: jest.fn(),
    dispatch: jest.fn(),
  };
  const handle = createHandle(container as never, startTestStore({}).store as never);
  handle.prevNavigationRef = {name: 'Catalog'};
  return {handle, container};
};
const {push, popTo} = StackActions;
const popToWishList = (params: Params, {isFirstPage}: {isFirstPage: boolean}) =>
  popTo(
    'Main',
    {
      initial: false,
      merge: false,
      screen: 'TabWish',
      params: {
        screen: 'WishList',
        params,
        pop: isFirstPage,
        initial: isFirstPage,
        merge: isFirstPage,
      },
    },
    {merge: false},
  );

test.each<[string, string, Params | undefined, NavigationAction | [string, Params]]>([
  [
    'an item on top of the current page',
    'ItemView',
    {itemId: 1},
    push('ItemView', {itemId: 1, merge: true}),
  ],
  [
    'an order in its own flow',
    'OrderInfo',
    {id: 1},
    ['OrderInfo', {screen: 'OrderInfo', params: {id: 1}}],
  ],
  [
    'all favourites as the first page of their tab',
    'WishList',
    {tabName: 'TabWish'},
    popToWishList({tabName: 'TabWish'}, {isFirstPage: true}),
  ],
  [
    'a single wish list on top of all favourites',
    'WishList',
    {tabName: 'TabWish', collectionId: 5},
    popToWishList({tabName: 'TabWish', collectionId: 5}, {isFirstPage: false}),
  ],
  [
    'a page in the flow that the param `tabName` names',
    'Info',
    {tabName: 'ContentScreens'},
    ['ContentScreens', {screen: 'Info', params: {tabName: 'ContentScreens'}}],
  ],
  [
    'an item in the current tab if the tab in its params no longer exists',
    'ItemView',
    {tabName: 'TabOffers'},
    push('ItemView', {tabName: 'TabOffers', merge: true}),
  ],
])('the navigation method `open` shows %s', (_case, name, params, move) => {
  const {handle, container} = start();
  handle.open(name, params);
  if (Array.isArray(move)) {
    expect(container.navigate.mock.calls).toEqual([[...move, expect.anything()]]);
  } else {
    expect(container.dispatch.mock.calls).toEqual([[move]]);
  }
});

test.each([
  {link: 'to another list opens that list', slice: 'is_hit', isOpenedFromUrl: false, opens: true},
  {
    link: 'to the current list does nothing',
    slice: 'is_novelty',
    isOpenedFromUrl: false,
    opens: false,
  },
  {
    link: 'from outside the app opens even the current list again',
    slice: 'is_novelty',
    isOpenedFromUrl: true,
    opens: true,
  },
])('a link $link', ({slice, opens, isOpenedFromUrl}) => {
  const {handle, container} = start();
  const params = {slice, title: 'Новинки'};
  container.getCurrentRoute.mockReturnValue({
    key: 'a',
    name: 'ItemList',
    params: {slice: 'is_novelty', referer: '/new/', isItemList: true},
  } as never);
  handle.handleRoutesLoad(
    '/new/',
    {routeName: 'ItemList', path: '/new/', params},
    {isOpenedFromUrl},
  );
  expect(container.dispatch.mock.calls.length + container.navigate.mock.calls.length).toBe(
    opens ? 1 : 0,
  );
});

test('the old route name `SimilarItemList` opens its replacement, `OtherItemList`', () => {
  const {handle, container} = start();
  handle.open('SimilarItemList', {itemSid: 5});
  const params = {listType: 'similarWaitingList', itemSid: 5};
  expect(container.navigate).toHaveBeenCalledWith('OtherItemList', {
    screen: 'OtherItemList',
    params: expect.objectContaining(params),
  });
});

test('opening an unknown route only logs a warning', () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  const {handle, container} = start();
  handle.open('ItemVeiw', {itemId: 1});
  expect(warn).toHaveBeenCalledWith('No tab or flow has a route "ItemVeiw"');
  expect([container.navigate, container.dispatch].flatMap(({mock}) => mock.calls)).toEqual([]);
});
