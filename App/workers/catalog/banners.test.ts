import {catalogActions} from 'App/store/catalog';
import {selectAreBannersKnown, selectBanners} from 'App/store/catalog/banners';
import {locationActions} from 'App/store/location';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
import {bannerBindings} from './banners';

const wide = {banners: [{id: 1}]};
const tall = {banners: [{id: 2}]};

test.each([
  {name: 'the first place', api: answer({5: {680: wide, 753: tall}}), page: {680: wide.banners}},
  {name: 'the next place', api: answer({5: {753: tall}}), page: {753: tall.banners}},
  {name: 'no banners', api: answer({5: {680: {banners: []}, 753: tall}}), page: {}},
  {
    name: 'a gap',
    api: answer({5: {680: {banners: [null as never, {id: 1}]}}}),
    page: {680: wide.banners},
  },
  {name: 'another page', api: answer({6: {680: wide}}), page: {}},
  {name: 'nothing', api: answer({}), page: {}},
  {name: 'a failure', api: refuse(), page: {}},
])('a page shows the banners of its best place: $name', async ({api, page}) => {
  const {store} = startTestStore({getBanners: api}, ...bannerBindings);
  store.dispatch(
    catalogActions.bannersRequest({categoryId: 5, placeId: [680, 753], pageType: 'category'}),
  );
  expect(store.getState().catalog.fetchingBanners).toBe(true);
  await settle();
  const {banners, fetchingBanners} = store.getState().catalog;
  expect(banners).toEqual({category: {5: page}});
  expect(fetchingBanners).toBe(false);
});

test('what comes for the city before says nothing of this one', async () => {
  const {store} = startTestStore({getBanners: answer({5: {680: wide}})}, ...bannerBindings);
  store.dispatch(locationActions.setCitySuccess({id: 1}));
  store.dispatch(
    catalogActions.bannersRequest({categoryId: 5, placeId: 680, pageType: 'category'}),
  );
  store.dispatch(locationActions.setCitySuccess({id: 2}));
  await settle();
  expect(selectAreBannersKnown(store.getState(), 'category', 5)).toBe(false);
  expect(store.getState().catalog.fetchingBanners).toBe(false);
});

test('a page stands still until the banners of another day take the place of its own', async () => {
  const getBanners = answer({5: {680: wide}});
  const {store} = startTestStore({getBanners}, ...bannerBindings);
  const look = async () => {
    const fields = {categoryId: 5, placeId: 680, pageType: 'category', isWhole: true};
    store.dispatch(catalogActions.bannersRequest(fields));
    const before = selectBanners(store.getState(), 'category', 5, 680);
    await settle();
    return [before, selectBanners(store.getState(), 'category', 5, 680)];
  };
  expect(await look()).toEqual([undefined, wide.banners]);
  getBanners.mockImplementation(answer({5: {680: tall}}));
  expect(await look()).toEqual([wide.banners, tall.banners]);
});
