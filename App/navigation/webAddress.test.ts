import {webAddress} from './webAddress';

type Screen = {name: string; params?: object};

const onTab = (name: string, ...routes: Screen[]) => ({
  routes: [{name: 'Main', state: {routes: [{name, state: {routes}}]}}],
});

test.each([
  ['/', onTab('TabCatalog', {name: 'Catalog', params: {title: 'Главная'}})],
  ['/cart', onTab('TabCart', {name: 'Cart'})],
  [
    '/home/ItemView?itemId=5&title=%22%D0%9C%D0%B8%D1%88%D0%BA%D0%B0%20%26%20%D0%BC%D1%91%D0%B4%22',
    onTab(
      'TabCatalog',
      {name: 'Catalog'},
      {name: 'ItemView', params: {itemId: 5, title: 'Мишка & мёд'}},
    ),
  ],
  [
    '/ContentScreens/Info?url=%22https%3A%2F%2Fwww.tavimart.ru%2F%3Fb%3D1%22',
    {
      index: 1,
      routes: [
        {name: 'Main'},
        {
          name: 'ContentScreens',
          state: {routes: [{name: 'Info', params: {url: 'https://www.tavimart.ru/?b=1'}}]},
        },
      ],
    },
  ],
])('%s leads back to the screen that it was made for', (address, state) => {
  const {getPathFromState, getStateFromPath} = webAddress;
  expect(getPathFromState?.(state, undefined)).toBe(address);
  const restored = getStateFromPath?.(address, undefined);
  expect(restored && getPathFromState?.(restored, undefined)).toBe(address);
  if (address.includes('?')) {
    expect(restored).toMatchObject(state);
  }
});

test('what a screen has anyway, or keeps for itself, stays out of the address', () => {
  const params = {
    onBack: () => undefined,
    data: [{}],
    title: undefined,
    itemId: 5,
    pageType: 'item',
    disabled: true,
  };
  const state = onTab('TabWish', {name: 'WishList'}, {name: 'ItemView', params});
  expect(webAddress.getPathFromState?.(state, undefined)).toBe('/wish/ItemView?itemId=5');
});

test.each([
  'url="https://evil.example/"',
  'url="//evil.example/"',
  'html="<form>"',
  'injectScript="alert(1)"',
  // Nor can it bring back what the app had put together.
  'title="Правила"',
])("an address can't bring a page of its own: %s", query => {
  const {getStateFromPath} = webAddress;
  expect(getStateFromPath?.(`/ContentScreens/Info?${query}`, undefined)).toEqual(
    getStateFromPath?.('/', undefined),
  );
});

test('before the tabs are there, the address is that of the start', () => {
  expect(webAddress.getPathFromState?.({routes: [{name: 'Main'}]}, undefined)).toBe('/');
});
