import {startTestStore} from 'App/workers/testStore';
import {type NavigationAction, StackActions} from '@react-navigation/native';
import {createHandle} from './createHandle';
import type {Params} from './navigationHandle';

/** The home page, over it possibly a flow. */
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
const inWish = (params: Params, isOwn: boolean) =>
  popTo(
    'Main',
    {
      initial: false,
      merge: false,
      screen: 'TabWish',
      params: {screen: 'WishList', params, pop: isOwn, initial: isOwn, merge: isOwn},
    },
    {merge: false},
  );

test.each<[string, Params | undefined, NavigationAction | [string, Params]]>([
  ['ItemView', {itemId: 1}, push('ItemView', {itemId: 1, merge: true})],
  ['OrderInfo', {id: 1}, ['OrderInfo', {screen: 'OrderInfo', params: {id: 1}}]],
  ['WishList', {tabName: 'TabWish'}, inWish({tabName: 'TabWish'}, true)],
  // All favourites lie below one of the lists.
  [
    'WishList',
    {tabName: 'TabWish', collectionId: 5},
    inWish({tabName: 'TabWish', collectionId: 5}, false),
  ],
  [
    'Info',
    {tabName: 'ContentScreens'},
    ['ContentScreens', {screen: 'Info', params: {tabName: 'ContentScreens'}}],
  ],
  // A tab that there isn't any more.
  ['ItemView', {tabName: 'TabOffers'}, push('ItemView', {tabName: 'TabOffers', merge: true})],
])('a server leads to %s with %j', (name, params, move) => {
  const {handle, container} = start();
  handle.open(name, params);
  if (Array.isArray(move)) {
    expect(container.navigate.mock.calls).toEqual([[...move, expect.anything()]]);
  } else {
    expect(container.dispatch.mock.calls).toEqual([[move]]);
  }
});

test.each([
  {slice: 'is_hit', isOpenedFromUrl: false, opens: true},
  {slice: 'is_novelty', isOpenedFromUrl: false, opens: false},
  {slice: 'is_novelty', isOpenedFromUrl: true, opens: true},
])('a link to the page in sight opens it anew only from outside: %j', ({slice, opens, ...from}) => {
  const {handle, container} = start();
  const params = {slice, title: 'Новинки'};
  container.getCurrentRoute.mockReturnValue({
    key: 'a',
    name: 'ItemList',
    params: {slice: 'is_novelty', referer: '/new/', isItemList: true},
  } as never);
  handle.handleRoutesLoad('/new/', {routeName: 'ItemList', path: '/new/', params}, from);
  expect(container.dispatch.mock.calls.length + container.navigate.mock.calls.length).toBe(
    opens ? 1 : 0,
  );
});

test('the analogues open by the name that servers have for them', () => {
  const {handle, container} = start();
  handle.open('SimilarItemList', {itemSid: 5});
  const params = {listType: 'similarWaitingList', itemSid: 5};
  expect(container.navigate).toHaveBeenCalledWith('OtherItemList', {
    screen: 'OtherItemList',
    params: expect.objectContaining(params),
  });
});

test('a name that no route has is told, and leads nowhere', () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  const {handle, container} = start();
  handle.open('ItemVeiw', {itemId: 1});
  expect(warn).toHaveBeenCalledWith('No tab or flow has a route "ItemVeiw"');
  expect([container.navigate, container.dispatch].flatMap(({mock}) => mock.calls)).toEqual([]);
});
