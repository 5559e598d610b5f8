import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {OfferType} from 'App/api/records/catalog';
import {renderInApp} from 'App/components/renderInApp';
import {catalogActions} from 'App/store/catalog';
import {locationActions} from 'App/store/location';
import {bannerBindings} from 'App/workers/catalog/banners';
import {offerBindings} from 'App/workers/catalog/offerBindings';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import OfferScreen from './OfferScreen';

const OFFERS: OfferType[] = ['SpecialOffer', 'Gift', 'SuperPrice'].map(type => ({
  name: `Вкладка ${type}`,
  type,
  url: `https://shop.example/${type}/`,
}));

type Params = {routeIndex?: number; tabName?: string};

const open = async (params: Params, getOffers = mockSuccess({items: OFFERS})) => {
  const customGetRequest = jest.fn(async (url: string) => ({
    ok: true,
    data: {items: [{id: 1, title: `Акция ${url}`}], _meta: {currentPage: 1, pageCount: 1}},
  }));
  const {store} = startTestStore(
    {getOffers, customGetRequest, getBanners: mockSuccess({})} as never,
    ...offerBindings,
    ...bannerBindings,
  );
  let currentParams: Params = params;
  const renderScreen = () => (
    <OfferScreen
      route={{key: 'Promotions-1', name: 'Promotions', params: currentParams}}
      navigation={
        {
          setParams: (next: Params) => {
            currentParams = {...currentParams, ...next};
          },
        } as never
      }
    />
  );
  const {rerender} = renderInApp(renderScreen(), {store});
  const run = async (change: () => unknown = () => undefined) => {
    await act(async () => {
      change();
      await flushPromises();
    });
    rerender(renderScreen());
    await act(flushPromises);
    await act(flushPromises);
  };
  await run();
  const getRequestedTabs = () => customGetRequest.mock.calls.map(([url]) => url.split('/').at(-2));
  return {
    store,
    run,
    getRequestedTabs,
    getParams: () => currentParams,
    follow: (link: Params) => {
      currentParams = {...currentParams, ...link};
    },
  };
};

const hit = jest.spyOn(IvuAnalytics, 'hit').mockReturnValue();
beforeEach(() => hit.mockClear());

test('a link to a tab of the promotions opens that tab, both before and after the tabs have loaded', async () => {
  const {getRequestedTabs, getParams, run, follow} = await open({routeIndex: 0, tabName: 'Gift'});
  expect(getRequestedTabs()).toEqual(['Gift']);
  expect(getParams()).toEqual({
    routeIndex: 1,
    tabName: undefined,
    referer: 'Gift',
    pageType: 'gift',
  });
  expect(hit.mock.calls).toEqual([['gift', 'SpecialOffer']]);

  await run(() => follow({tabName: 'SuperPrice', routeIndex: 2}));
  screen.getByText('Все товары');
  expect(hit.mock.calls.at(-1)).toEqual(['superprice', 'Gift']);
});

test('each tab of the promotions loads only once per city', async () => {
  const {getRequestedTabs, run, store} = await open({});
  const press = (index: number) =>
    run(() => fireEvent.press(screen.getByTestId(`tabBar-${index}`)));
  await press(1);
  await press(0);
  expect(getRequestedTabs()).toEqual(['SpecialOffer', 'Gift']);
  await run(() => store.dispatch(locationActions.setCitySuccess({id: 7, name: 'Омск'})));
  expect(getRequestedTabs()).toEqual(['SpecialOffer', 'Gift', 'SpecialOffer']);
});

test('if the tabs of the promotions fail to load, the user can retry', async () => {
  const getOffers = mockClientError();
  const {run, store} = await open({}, getOffers as never);
  await run(() => fireEvent.press(screen.getByText('Обновить')));
  expect(getOffers).toHaveBeenCalledTimes(2);
  await run(() => store.dispatch(catalogActions.getOffersSuccess(OFFERS)));
  screen.getByText('Вкладка Gift');
});
