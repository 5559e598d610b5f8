import type {CatalogPagePart, PageBlock} from 'App/api/records/catalogPage';
import type {Item} from 'App/api/records/item';
import {withoutKeys} from 'App/helpers/collections';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {type ActionsOf, createActions, createReducer} from './actions';
import {failPage, joinPage, type PagedList, requestPage} from './pagedList';
import {failQuery, finishQuery, type Query, startQuery} from './query';
import type {RootState} from './rootReducer';

/** Server-driven page of a category, a brand or the catalogue tab (`root`). */
export type CatalogPage = {kind: 'root' | 'category' | 'trademark'; id: number};

type PageState = {
  /** Number of screens that show the page. Its state is removed when the last one closes. */
  screens: number;
  blocks: PagedList<PageBlock>;
  /** Items of all blocks, by the block's id. They load in a separate request. */
  items: Query<Record<string, Item[]>>;
};

type CatalogPagesState = Partial<Record<string, PageState>>;

export const INITIAL_STATE: CatalogPagesState = {};

export const catalogPageActions = createActions({
  openCatalogPage: (page: CatalogPage) => ({page}),
  closeCatalogPage: (page: CatalogPage) => ({page}),
  /** Part 1 replaces the loaded blocks. Later parts are added to them. */
  pageBlocksRequest: (fields: {page: CatalogPage; part: number; queryKey: string}) => fields,
  pageBlocksSuccess: (page: CatalogPage, data: CatalogPagePart) => ({page, data}),
  pageBlocksFailure: (page: CatalogPage) => ({page}),
  pageItemsRequest: (page: CatalogPage, queryKey: string) => ({page, queryKey}),
  pageItemsSuccess: (page: CatalogPage, byBlock: Record<string, Item[]>) => ({page, byBlock}),
  pageItemsFailure: (page: CatalogPage) => ({page}),
});

export const getCatalogPageKey = ({kind, id}: CatalogPage) => `${kind} ${id}`;

const EMPTY: PageState = {screens: 0, blocks: {}, items: {}};

/** Changes the blocks or the items of a page, unless the page was closed. */
const changePart = <Part extends 'blocks' | 'items'>(
  state: CatalogPagesState,
  page: CatalogPage,
  part: Part,
  update: (data: PageState[Part]) => PageState[Part],
): CatalogPagesState => {
  const key = getCatalogPageKey(page);
  const pageState = state[key];
  return pageState ? {...state, [key]: {...pageState, [part]: update(pageState[part])}} : state;
};

/** Blocks of different types can have the same id. */
const joinBlocks = (loaded: PageBlock[], part: PageBlock[]) =>
  uniqBy([...loaded, ...part], ({type, id}) => `${type}-${id}`);

export const reducer = createReducer<CatalogPagesState, ActionsOf<typeof catalogPageActions>>(
  INITIAL_STATE,
  {
    OPEN_CATALOG_PAGE: (state, {page}) => {
      const pageState = state[getCatalogPageKey(page)] ?? EMPTY;
      return {...state, [getCatalogPageKey(page)]: {...pageState, screens: pageState.screens + 1}};
    },
    CLOSE_CATALOG_PAGE: (state, {page}) => {
      const key = getCatalogPageKey(page);
      const pageState = state[key];
      return pageState && pageState.screens > 1
        ? {...state, [key]: {...pageState, screens: pageState.screens - 1}}
        : withoutKeys(state, key);
    },
    PAGE_BLOCKS_REQUEST: (state, {page, part, queryKey}) =>
      changePart(state, page, 'blocks', blocks => requestPage(blocks, {queryKey, page: part})),
    PAGE_BLOCKS_SUCCESS: (state, {page, data: {blocks: items, meta}}) =>
      changePart(state, page, 'blocks', blocks => joinPage(blocks, {items, meta}, joinBlocks)),
    PAGE_BLOCKS_FAILURE: (state, {page}) => changePart(state, page, 'blocks', failPage),
    PAGE_ITEMS_REQUEST: (state, {page, queryKey}) =>
      changePart(state, page, 'items', items => startQuery(items, queryKey)),
    PAGE_ITEMS_SUCCESS: (state, {page, byBlock}) =>
      changePart(state, page, 'items', items => finishQuery(items, byBlock)),
    PAGE_ITEMS_FAILURE: (state, {page}) => changePart(state, page, 'items', failQuery),
  },
);

export const selectCatalogPage = ({catalogPages}: RootState, page: CatalogPage): PageState =>
  catalogPages[getCatalogPageKey(page)] ?? EMPTY;
