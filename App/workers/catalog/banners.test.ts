/*
 * Runs the banner bindings in a test store with a mocked `getBanners` and checks which banners end
 * up in the state. The first table covers the choice of banners from a single response, and the
 * test after it a change of city during loading. The last table compares what a page shows right
 * after a new day or city with what it shows once the second answer is in. Mocked answers arrive
 * during `flushPromises`, so checks placed before it see the state while loading.
 */
import type {BannersResponse} from 'App/api/records/banner';
import {Constants} from 'App/config/Constants';
import {catalogActions} from 'App/store/catalog';
import {selectAreBannersSettled, selectBanners} from 'App/store/catalog/banners';
import {locationActions} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {bannerBindings} from './banners';

/**
 * The ids tell the answers apart: in the last table, 1 stands for the old banners and 2 for the
 * new ones.
 */
const wide = {banners: [{id: 1}]};
const tall = {banners: [{id: 2}]};

// Responses are keyed by page id, then by place id. The request is for page 5 with places 680 and
// 753, in that order, and `page` is what the state should hold for page 5.
test.each([
  {
    name: 'if both requested places have banners, the page shows the banners of the first place',
    api: mockSuccess({5: {680: wide, 753: tall}}),
    page: {680: wide.banners},
  },
  {
    name: 'if only the second requested place has banners, the page shows the banners of that place',
    api: mockSuccess({5: {753: tall}}),
    page: {753: tall.banners},
  },
  {
    name: 'if the first requested place has an empty list of banners, the banners of the second one are not shown',
    api: mockSuccess({5: {680: {banners: []}, 753: tall}}),
    page: {},
  },
  {
    name: 'null in a list of banners is skipped',
    api: mockSuccess({5: {680: {banners: [null as never, {id: 1}]}}}),
    page: {680: wide.banners},
  },
  {name: 'banners of another page are ignored', api: mockSuccess({6: {680: wide}}), page: {}},
  {name: 'after an empty response, the page shows no banners', api: mockSuccess({}), page: {}},
  {name: 'after a failed request, the page shows no banners', api: mockClientError(), page: {}},
])('$name', async ({api, page}) => {
  const {store} = startTestStore({getBanners: api}, ...bannerBindings);
  store.dispatch(
    catalogActions.bannersRequest({categoryId: 5, placeId: [680, 753], pageType: 'category'}),
  );
  expect(store.getState().catalog.fetchingBanners).toBe(true);
  await flushPromises();
  const {banners, fetchingBanners} = store.getState().catalog;
  // Compares the whole banner state, so banners stored for page 6 would fail the test. Page 5
  // needs an entry even after a failure, then an empty one.
  expect(banners).toEqual({category: {5: page}});
  expect(fetchingBanners).toBe(false);
});

test('if the city changes while banners load, the banners for the old city are ignored', async () => {
  const {store} = startTestStore({getBanners: mockSuccess({5: {680: wide}})}, ...bannerBindings);
  store.dispatch(locationActions.setCitySuccess({id: 1}));
  store.dispatch(
    catalogActions.bannersRequest({categoryId: 5, placeId: 680, pageType: 'category'}),
  );
  // Dispatched before the promises are flushed, so the answer for city 1 is still on its way.
  store.dispatch(locationActions.setCitySuccess({id: 2}));
  await flushPromises();
  // The page doesn't count as settled, because it has no answer for city 2 yet. The loading flag
  // must still be cleared, or it would stay on after the ignored answer.
  expect(selectAreBannersSettled(store.getState(), 'category', 5)).toBe(false);
  expect(store.getState().catalog.fetchingBanners).toBe(false);
});

const {pageType, pageId, placeId} = Constants.banners;
const CATEGORY = {pageType: 'category', categoryId: 5, placeId: 680};
const STORIES = {
  pageType: pageType.mainScreen,
  categoryId: pageId.catalog,
  placeId: placeId.stories,
};
const goTo = (id: number) => locationActions.setCitySuccess({id});
const nextDay = stuffActions.dayBegan('2026-12-29');

// `shows` holds the id of the first visible banner right after the change, then after the second
// answer. [1, 2] means that the old banner stays until the new one arrives, and [undefined,
// undefined] that it disappears at once and nothing replaces it.
test.each([
  {
    name: 'on a new day, a category gets new banners',
    page: CATEGORY,
    change: nextDay,
    server: 'answers',
    shows: [1, 2],
  },
  {
    name: 'on a new day, a category keeps its banners if the new ones fail to load',
    page: CATEGORY,
    change: nextDay,
    server: 'fails',
    shows: [1, 1],
  },
  {
    name: 'in another city, a category gets new banners',
    page: CATEGORY,
    change: goTo(2),
    server: 'answers',
    shows: [1, 2],
  },
  {
    name: 'in another city, a category loses its banners if the new ones fail to load',
    page: CATEGORY,
    change: goTo(2),
    server: 'fails',
    shows: [1, undefined],
  },
  {
    name: 'on a new day, the stories reload',
    page: STORIES,
    change: nextDay,
    server: 'answers',
    shows: [1, 2],
  },
  {
    name: 'on a new day, the stories stay if the new ones fail to load',
    page: STORIES,
    change: nextDay,
    server: 'fails',
    shows: [1, 1],
  },
  {
    name: 'if the user selects the same city again, the stories stay',
    page: STORIES,
    change: goTo(1),
    server: 'fails',
    shows: [1, 1],
  },
  {
    name: 'in another city, the old stories disappear immediately',
    page: STORIES,
    change: goTo(2),
    server: 'fails',
    shows: [undefined, undefined],
  },
])('$name', async row => {
  const {page, change, server, shows} = row;
  const {categoryId, placeId: place} = page;
  const getBanners = mockSuccess<BannersResponse>({[categoryId]: {[place]: wide, 416: wide}});
  const {store} = startTestStore({getBanners}, ...bannerBindings);
  const ask = (request = page) =>
    store.dispatch(catalogActions.bannersRequest({...request, isReload: true}));
  const getShown = () => selectBanners(store.getState(), page.pageType, categoryId, place)?.[0]?.id;
  // Sets the city before the first load, so that a later `goTo(1)` selects the same city again and
  // `goTo(2)` a different one.
  store.dispatch(goTo(1));
  ask();
  if (page === STORIES) {
    // Also load the pages of an open story. They are banners with another place id.
    ask({...STORIES, placeId: 416});
  }
  await flushPromises();

  const next =
    server === 'fails' ? mockClientError() : mockSuccess({[categoryId]: {[place]: tall}});
  // Change the existing mock instead of creating another, because the store was started with this
  // one. The first answers have already arrived, so only later requests are affected.
  getBanners.mockImplementation(next);
  store.dispatch(change);
  // A category asks for its banners again itself. The stories get no request from the test, so the
  // bindings have to reload them in response to the change.
  if (page === CATEGORY) {
    ask();
  }
  // Read before flushing, while no new answer can have arrived. This separates banners that are
  // dropped immediately from those dropped after a failed load.
  const before = getShown();
  await flushPromises();
  expect([before, getShown()]).toEqual(shows);
});
