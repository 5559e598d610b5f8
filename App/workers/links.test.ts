import type {ResolvedRoute} from 'App/api/records/app';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {stuffActions} from 'App/store/stuff';
import type {NavigationState} from '@react-navigation/native';
import {Linking, Platform} from 'react-native';
import {linkBindings} from './links';
import {navigationBindings} from './navigation';
import {mockClientError, mockServerError, mockSuccess, startTestStore} from './testStore';

const handle = {
  getCurrentRoute: jest.fn(() => ({key: 'home'})),
  getRootState: () => ({routes: [{key: 'home', name: 'Catalog'}]}) as NavigationState,
  open: jest.fn(),
  goBack: jest.fn(),
  handleRoutesLoad: jest.fn(),
  handleRoutesError: jest.fn(),
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  setInstance(handle as Partial<NavigationHandle> as NavigationHandle);
});
afterEach(() => jest.useRealTimers());

describe('links', () => {
  const home: ResolvedRoute = {routeName: 'Catalog'};
  const route: ResolvedRoute = {routeName: 'ItemView'};
  const start = (getRouteForLinks: ReturnType<typeof mockSuccess<ResolvedRoute[]>>) => {
    const {store, actions} = startTestStore(
      {getRouteForLinks},
      ...linkBindings,
      ...navigationBindings,
    );
    const open = async (link: string) => {
      store.dispatch(stuffActions.openUrl(link, {pageType: 'item'}));
      await jest.advanceTimersByTimeAsync(5000);
      expect(store.getState().stuff.fetchingOpenUrl).toBe(false);
    };
    return {store, actions, open};
  };

  test('a link opens its screen, and its route is requested only once', async () => {
    const getRouteForLinks = mockSuccess([route]);
    const {open} = start(getRouteForLinks);
    await open('/item/1/');
    await open('/item/1/');
    expect(getRouteForLinks).toHaveBeenCalledTimes(1);
    expect(handle.handleRoutesLoad.mock.calls).toEqual(
      Array(2).fill(['/item/1/', route, {pageType: 'item'}]),
    );
  });

  test.each([
    {why: 'the server finds no route for it', getRoute: mockSuccess<ResolvedRoute[]>([])},
    {why: 'the server rejects the request for its route', getRoute: mockClientError()},
    {why: 'the request for its route ends in a server error', getRoute: mockServerError()},
  ])('a link opens in the web view if $why', async ({getRoute}) => {
    await start(getRoute).open('/promo/');
    expect(handle.handleRoutesError).toHaveBeenCalledWith('/promo/');
  });

  test.each([
    {
      name: 'to the home page opens it, even with query parameters',
      link: 'https://www.tavimart.ru/?utm_source=mail',
      opened: home,
    },
    {
      name: 'to the domain without a path opens the home page',
      link: 'https://tavimart.ru',
      opened: home,
    },
    {
      name: 'to another page opens that page, even if its query ends with a slash',
      link: 'https://www.tavimart.ru/promo/?from=/',
      opened: route,
    },
    {
      name: 'to a subdomain does not open the home page',
      link: 'https://help.tavimart.ru/',
      opened: route,
    },
  ])('a link $name', async ({link, opened}) => {
    await start(mockSuccess([route])).open(link);
    expect(handle.handleRoutesLoad.mock.calls).toEqual([[link, opened, {pageType: 'item'}]]);
  });

  test('null fields in the route of a link are ignored', async () => {
    const sent = {...route, path: null, params: null};
    await start(mockSuccess([sent as unknown as ResolvedRoute])).open('/item/1/');
    expect(handle.handleRoutesLoad.mock.calls[0]?.[1]).toEqual(route);
  });

  test('a link does not open if the user has left the page in the meantime', async () => {
    const {open} = start(mockSuccess([route]));
    handle.getCurrentRoute.mockReturnValueOnce({key: 'item'});
    await open('/item/1/');
    expect(handle.handleRoutesLoad).not.toHaveBeenCalled();
  });

  test('a link for another app opens in that app, even without a network', async () => {
    const openOutside = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
    const getRouteForLinks = mockSuccess([route]);
    const {store, open} = start(getRouteForLinks);
    store.dispatch(stuffActions.saveConnectionStatus(false));
    await open('viber://chat?number=5');
    expect(openOutside.mock.calls).toEqual([['viber://chat?number=5']]);
    expect(getRouteForLinks).not.toHaveBeenCalled();
    expect(store.getState().stuff.snackbarData).toBeFalsy();
  });

  test('a link to a document starts a download on Android, because web views there cannot show it', async () => {
    const system = jest.replaceProperty(Platform, 'OS', 'android');
    const {actions, open} = start(mockSuccess([route]));
    const link = '/files/gift/5.pdf?v=1';
    const viewer = 'https://docs.tavimart.ru/viewer?url=/files/gift/5.pdf';
    await open(link);
    await open(viewer);
    system.restore();
    const download = stuffActions.handlerAction('download', {value: link, withToast: true});
    expect(actions).toContainEqual(download);
    // A page that contains a document viewer still opens as a page.
    expect(handle.handleRoutesLoad.mock.calls).toEqual([[viewer, route, {pageType: 'item'}]]);
  });

  test('a link shows a message if there is no network', async () => {
    const getRouteForLinks = mockSuccess([route]);
    const {store, open} = start(getRouteForLinks);
    store.dispatch(stuffActions.saveConnectionStatus(false));
    await open('/item/1/');
    expect(store.getState().stuff.snackbarData?.message).toBe('Пропало интернет-соединение');
    expect(getRouteForLinks).not.toHaveBeenCalled();
  });

  test.each([
    {
      name: 'from outside the app opens even if the device has reported no connection',
      getRoute: mockSuccess([route]),
      opens: 1,
      message: undefined,
    },
    {
      name: 'from outside the app shows a message if its request fails while the app is offline',
      getRoute: mockServerError(),
      opens: 0,
      message: 'Пропало интернет-соединение',
    },
  ])('a link $name', async row => {
    const {store} = start(row.getRoute);
    store.dispatch(stuffActions.saveConnectionStatus(false));
    store.dispatch(stuffActions.openUrl('/item/1/', {isOpenedFromUrl: true}));
    await jest.advanceTimersByTimeAsync(5000);
    expect(handle.handleRoutesLoad).toHaveBeenCalledTimes(row.opens);
    expect(store.getState().stuff.snackbarData?.message).toBe(row.message);
  });
});

test('when two lists request the routes of their links, all routes load, even if the first request fails', async () => {
  const getRouteForLinks = mockSuccess<ResolvedRoute[]>([{routeName: 'Category'}]);
  getRouteForLinks.mockImplementationOnce(mockServerError());
  const {store} = startTestStore({getRouteForLinks}, ...linkBindings);
  for (const link of ['/first/', '/second/']) {
    store.dispatch(stuffActions.checkAppLink({links: [link]}));
  }
  await jest.advanceTimersByTimeAsync(5000);
  expect(Object.keys(store.getState().stuff.resolvedLinks ?? {})).toEqual(['/second/', '/first/']);
  expect(getRouteForLinks).toHaveBeenCalledTimes(3);
});

test('an action sent by the server can open another screen or go back', () => {
  const {store} = startTestStore({}, ...navigationBindings);
  store.dispatch(stuffActions.navigateAction({navigateTo: 'WishList', navigateParams: {id: 1}}));
  expect(handle.open.mock.calls).toEqual([['WishList', {id: 1}]]);
  store.dispatch(stuffActions.navigateAction({navigateToBackScreen: true}));
  expect(handle.goBack).toHaveBeenCalledTimes(1);
});
