/*
 * Runs the search bars and the search history against a test store with mocked hints, and checks
 * what the user ends up seeing or opening. `setup` renders the catalogue search field and counts
 * three outcomes: the list of results, a single item, or a page. Most of its tests type or submit
 * a text, let timers and promises settle, then compare these counts or the stored query.
 * `setupList` does the same job for the search bar of an item list, whose props can change after
 * the first render.
 */
import type {ServerSearchHints} from 'App/api/records/search';
import {renderInApp} from 'App/components/renderInApp';
import {TimeDelay} from 'App/config/TimeDelay';
import {type NavigationHandle, setInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {searchBindings} from 'App/workers/catalog/searchBindings';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, screen} from '@testing-library/react-native';
import type {ComponentProps, ContextType} from 'react';
import {SearchHistory} from './SearchHistory';
import {SearchBarContent, SearchBarItemList} from './searchBars';

/**
 * The query goes into the store before rendering, so the field starts with `q` and a test can
 * submit without typing. `navigation` stays undefined unless a test has to control whether the
 * screen is focused.
 */
const setup = (
  q: string,
  tips: ServerSearchHints = {},
  navigation?: ContextType<typeof NavigationContext>,
) => {
  const getSearchHints = mockSuccess(tips);
  const {store, types} = startTestStore({getSearchHints}, ...searchBindings);
  store.dispatch(catalogActions.setSearchQuery(q));
  const navigate = jest.fn();
  // Single items open through this global handle and not through the navigation context, so
  // `navigate` has to be registered here for `getVisits` to count them.
  setInstance({
    navigate,
    getCurrentRoute: () => undefined,
  } as Partial<NavigationHandle> as NavigationHandle);
  const onNavigateSearch = jest.fn();
  renderInApp(
    <NavigationContext.Provider value={navigation}>
      <SearchBarContent onNavigateSearch={onNavigateSearch} />
    </NavigationContext.Provider>,
    {store},
  );
  const field = screen.getByTestId('searchTextField');
  return {
    store,
    field,
    getSearchHints,
    onNavigateSearch,
    // The counts are totals since `setup` and are never reset. A test that searches twice has to
    // expect the sum, such as `page: 1` still standing after a second search that opened the list.
    getVisits: () => ({
      list: onNavigateSearch.mock.calls.length,
      item: navigate.mock.calls.length,
      page: types().filter(type => type === 'OPEN_URL').length,
    }),
    // A search without current hints opens its result in two stages: the reply reaches the store,
    // then an effect that sees the end of loading opens something. The second flush leaves time
    // for that later stage.
    submit: async () => {
      fireEvent(field, 'submitEditing');
      await act(flushPromises);
      await act(flushPromises);
    },
  };
};

/** After this delay, the store contains the typed text. */
const pause = () => new Promise(resolve => setTimeout(resolve, TimeDelay.delay300));

/**
 * Only the number of products matters: one opens the item, while two equal ones already count as
 * several.
 */
const product = {id: 1, sid: 2};
const redirect = {manualRedirect: '/new/'};

// The hints hold products either as an array or as an object with `items`, and the cases use both
// forms. The case with a page also has exactly one product, so it passes only if the redirect is
// checked before the single item. The cases that open nothing have a redirect too, which proves
// that the text itself stops the search.
test.each([
  [
    'a search with several matching items opens the list of results',
    'кепка',
    {products: {items: [product, product]}},
    'list',
  ],
  [
    'a search with a single matching item opens this item',
    'кепка',
    {products: {items: [product]}},
    'item',
  ],
  [
    'a search for a word with its own page opens this page',
    'кепка',
    {...redirect, products: [product]},
    'page',
  ],
  ['a search without hints opens the list of results', 'кепка', {infoLinks: {items: null}}, 'list'],
  ['a search for one letter opens nothing', 'к', redirect, undefined],
  ['a search for one emoji opens the list of results', '👍🏽', {}, 'list'],
  ['a search for spaces opens nothing', '  ', redirect, undefined],
])('%s', async (_case, q, tips, destination) => {
  const {submit, getVisits} = setup(q, tips);
  await submit();
  // Spreading an undefined `destination` adds nothing, so all counts must be 0. With 'item', the
  // expected value becomes `{list: 0, item: 1, page: 0}`.
  expect(getVisits()).toEqual({list: 0, item: 0, page: 0, ...(destination && {[destination]: 1})});
});

// After the failure, the store may still hold the redirect for «мяч». Its key no longer matches
// the current text, so the search must fall back to the list; using the old redirect would raise
// `page` to 2.
test('if the hints of a new text fail to load, the search ignores the hints of the old text', async () => {
  const {field, submit, getVisits, getSearchHints, onNavigateSearch} = setup('мяч', redirect);
  await submit();
  expect(getVisits().page).toBe(1);

  // Replaces one reply only. It has to be set before the new text is submitted, because that
  // submit sends the request that should fail.
  getSearchHints.mockResolvedValueOnce({ok: false, status: 500} as never);
  fireEvent.changeText(field, 'мяч красный ');
  await submit();
  // The callback gets the text without the trailing space that was typed.
  expect(onNavigateSearch.mock.calls).toEqual([['мяч красный']]);
  expect(getVisits()).toEqual({list: 1, item: 0, page: 1});
});

// The second change comes while the search for «кукла» waits for its hints, and has to cancel it.
// The redirect in the mocked reply would otherwise show up as a visit to a page.
test('if the user keeps typing after starting a search, nothing opens', async () => {
  const {store, field, getVisits} = setup('мяч', redirect);
  fireEvent.changeText(field, 'кукла');
  fireEvent(field, 'submitEditing');
  fireEvent.changeText(field, 'кукла в коробке');
  await act(pause);
  expect(getVisits()).toEqual({list: 0, item: 0, page: 0});
  expect(store.getState().catalog.q).toBe('кукла в коробке');
});

// The fake navigation keeps each listener regardless of its event type, so the test can announce
// the loss of focus by calling them all.
test('if the user leaves the page before the search hints arrive, nothing opens', async () => {
  const listeners: (() => void)[] = [];
  let isFocused = true;
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_type: string, listener: () => void) => {
      listeners.push(listener);
      return () => {};
    },
  };
  const {field, getVisits, getSearchHints} = setup('кепка', redirect, navigation as never);
  let reply = (_response: object) => {};
  // The promise callback runs at once, so `reply` is already the real resolver when the test calls
  // it. Until then, the request sent by the submit stays pending.
  getSearchHints.mockReturnValueOnce(
    new Promise(resolve => {
      reply = resolve as typeof reply;
    }),
  );
  fireEvent(field, 'submitEditing');
  // Has to change before the listeners run, so that a listener that asks `isFocused()` gets the
  // new answer.
  isFocused = false;
  await act(async () => {
    for (const listener of listeners) {
      listener();
    }
  });
  reply({ok: true, status: 200, data: redirect});
  await act(flushPromises);
  expect(getVisits()).toEqual({list: 0, item: 0, page: 0});
});

// «кеп» was typed while the store held «ке». When the delayed save runs, the store holds «кепка
// синяя», so the typed text is outdated and must be dropped. Waiting for the pause shows that the
// save doesn't bring it back.
test('a press on a search hint replaces the typed text, even right after the user has typed a letter', async () => {
  const {store, field} = setup('ке');
  fireEvent.changeText(field, 'кеп');
  act(() => void store.dispatch(catalogActions.setSearchQuery('кепка синяя')));
  await act(pause);
  expect([store.getState().catalog.q, field.props.value]).toEqual(['кепка синяя', 'кепка синяя']);
});

test('clearing the search field removes all hints, even pending ones', async () => {
  const {store, field, submit} = setup('кепка', {products: [product, product]});
  await submit();
  expect(store.getState().catalog.searchHint.data?.products).toHaveLength(2);
  fireEvent.changeText(field, 'синяя   кепка');
  fireEvent(field, 'submitEditing');
  // Checked without a pause: submitting stores the text immediately, with each run of spaces
  // reduced to one.
  expect(store.getState().catalog.q).toBe('синяя кепка');
  fireEvent.changeText(field, '');
  // The request for «синяя кепка» was started just before the field was cleared. Waiting here
  // gives a late reply the chance to put hints back, which the next check would notice.
  await act(pause);
  expect(store.getState().catalog.searchHint).toEqual({});
});

// Names are compared without regard to case: «кружка» is dropped because of the search «Кружка».
// «посуда» stays, because the matching entry is a category.
test("search suggestions don't repeat earlier searches, but can repeat the names of categories in the search history", async () => {
  renderInApp(
    <SearchHistory
      searchHistory={[
        {type: 'search', name: 'Кружка'},
        {type: 'category', name: 'Посуда', id: 5, url: '/posuda/'},
      ]}
      searchRecommendations={[{type: 'labels', items: ['кружка', 'посуда', 'мяч']}]}
      clearHistory={jest.fn()}
      onPress={jest.fn()}
    />,
  );
  await act(async () => undefined);
  const labels = screen.getAllByTestId(/searchRecommendation-/);
  expect(labels.map(({props}) => props.accessibilityLabel)).toEqual(['посуда', 'мяч']);
});

// Both cups share a name and differ only in `id`, so a row key made from the name alone would
// collide. Removing the first entry forces React to match the remaining rows by key.
test('when the search history changes, each remaining entry has exactly one row, even if two have the same name', () => {
  const cups = [1, 2].map(id => ({type: 'item' as const, id, name: 'Кружка'}));
  const getElement = (searchHistory: ComponentProps<typeof SearchHistory>['searchHistory']) => (
    <SearchHistory searchHistory={searchHistory} clearHistory={jest.fn()} onPress={jest.fn()} />
  );
  const {rerender} = renderInApp(getElement([{type: 'search', name: 'мяч'}, ...cups]));
  rerender(getElement(cups));
  // Count the names in the output. If two rows had the same key, an old row could stay on screen,
  // but queries wouldn't find it.
  expect(JSON.stringify(screen.toJSON(), ['children']).match(/Кружка/g)).toHaveLength(2);
});

/**
 * `update` merges its argument with the initial props, not with those of the previous update. A
 * prop changed earlier returns to its first value unless it is passed again.
 */
const setupList = (props: ComponentProps<typeof SearchBarItemList>) => {
  const {store} = startTestStore({});
  const getElement = (more?: typeof props) => (
    <SearchBarItemList onChangeText={jest.fn()} {...props} {...more} />
  );
  const {rerender} = renderInApp(getElement(), {store});
  const field = screen.getByTestId('itemListSearchInput');
  return {
    type: (text: string) => fireEvent.changeText(field, text),
    blur: () => fireEvent(field, 'blur'),
    getText: () => field.props.value,
    update: (more: typeof props) => rerender(getElement(more)),
  };
};

// The field starts out focused, so the count is hidden until `blur`. Zero is a real count and must
// be shown, with its own plural form.
test('the search bar of a list shows the number of items while the field isn’t focused', () => {
  const {blur, update} = setupList({query: 'кепка', totalCount: 54});
  expect(screen.queryByTestId('itemsCount')).toBeNull();
  blur();
  expect(screen.getByText('54 товара')).toBeTruthy();
  update({totalCount: 0});
  expect(screen.getByText('0 товаров')).toBeTruthy();
});

// The field shows the text with single spaces, but `onChangeText` receives it as typed. With
// `updateInput` still 1, the query «шапка» leaves the text alone; going from 1 to 2 empties the
// field and doesn't fill in «шарф».
test('a new `query` clears the typed text in the search bar of a list only if `updateInput` changes, too', () => {
  const onChangeText = jest.fn();
  const {type, getText, update} = setupList({query: 'кепка', onChangeText, updateInput: 1});
  type('синяя   кепка');
  expect(getText()).toBe('синяя кепка');
  expect(onChangeText).toHaveBeenLastCalledWith('синяя   кепка');
  update({query: 'шапка'});
  expect(getText()).toBe('синяя кепка');
  update({query: 'шарф', updateInput: 2});
  expect(getText()).toBe('');
  fireEvent.press(screen.getByText('Отмена'));
  expect([getText(), onChangeText.mock.lastCall]).toEqual(['', ['']]);
});

// Emptying the field doesn't lose the query given by the props: cancelling goes back to it, not to
// an empty text.
test('if the user clears the search bar of a list and presses “Отмена”, the query of the list reappears', () => {
  const {type, getText} = setupList({query: 'шарф', withoutDismissKeyboard: true});
  type('');
  fireEvent.press(screen.getByText('Отмена'));
  expect(getText()).toBe('шарф');
});
