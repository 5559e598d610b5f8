import type {CatalogPagePart, PageBlock} from 'App/api/records/catalogPage';
import type {Item} from 'App/api/records/item';
import {withoutKeys} from 'App/helpers/collections';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {type ActionsOf, createActions, createReducer} from './actions';
import {type Answer, askFor, failAnswer, storeAnswer} from './answer';
import {askPage, failPage, joinPage, type Pages} from './pages';
import type {RootState} from './rootReducer';

/** The page that a server composes for a category, a brand or the catalogue tab (`root`). */
export type CatalogPage = {kind: 'root' | 'category' | 'trademark'; id: number};

type PageState = {
  /** How many screens show the page: it is forgotten when the last of them closes. */
  screens: number;
  blocks: Pages<PageBlock>;
  /** The goods of all blocks, by the block's id: they come by a request of their own. */
  goods: Answer<Record<string, Item[]>>;
};

export type CatalogPagesState = Partial<Record<string, PageState>>;

export const INITIAL_STATE: CatalogPagesState = {};

export const catalogPageActions = createActions({
  openCatalogPage: (page: CatalogPage) => ({page}),
  closeCatalogPage: (page: CatalogPage) => ({page}),
  /** Part 1 takes the place of the blocks that are there, later ones follow them. */
  pageBlocksRequest: (fields: {page: CatalogPage; part: number; question: string}) => fields,
  pageBlocksSuccess: (page: CatalogPage, data: CatalogPagePart) => ({page, data}),
  pageBlocksFailure: (page: CatalogPage) => ({page}),
  pageGoodsRequest: (page: CatalogPage, question: string) => ({page, question}),
  pageGoodsSuccess: (page: CatalogPage, byBlock: Record<string, Item[]>) => ({page, byBlock}),
  pageGoodsFailure: (page: CatalogPage) => ({page}),
});

export const getCatalogPageKey = ({kind, id}: CatalogPage) => `${kind} ${id}`;

const EMPTY: PageState = {screens: 0, blocks: {}, goods: {}};

/** Changes one part of a page, unless the page was closed. */
const change = <Part extends 'blocks' | 'goods'>(
  state: CatalogPagesState,
  page: CatalogPage,
  part: Part,
  step: (known: PageState[Part]) => PageState[Part],
): CatalogPagesState => {
  const key = getCatalogPageKey(page);
  const shown = state[key];
  return shown ? {...state, [key]: {...shown, [part]: step(shown[part])}} : state;
};

/** Blocks of two types may have the same id. */
const joinBlocks = (loaded: PageBlock[], part: PageBlock[]) =>
  uniqBy([...loaded, ...part], ({type, id}) => `${type}-${id}`);

export const reducer = createReducer<CatalogPagesState, ActionsOf<typeof catalogPageActions>>(
  INITIAL_STATE,
  {
    OPEN_CATALOG_PAGE: (state, {page}) => {
      const shown = state[getCatalogPageKey(page)] ?? EMPTY;
      return {...state, [getCatalogPageKey(page)]: {...shown, screens: shown.screens + 1}};
    },
    CLOSE_CATALOG_PAGE: (state, {page}) => {
      const key = getCatalogPageKey(page);
      const shown = state[key];
      return shown && shown.screens > 1
        ? {...state, [key]: {...shown, screens: shown.screens - 1}}
        : withoutKeys(state, key);
    },
    PAGE_BLOCKS_REQUEST: (state, {page, part, question}) =>
      change(state, page, 'blocks', blocks => askPage(blocks, {question, page: part})),
    PAGE_BLOCKS_SUCCESS: (state, {page, data: {blocks: items, meta}}) =>
      change(state, page, 'blocks', blocks => joinPage(blocks, {items, meta}, joinBlocks)),
    PAGE_BLOCKS_FAILURE: (state, {page}) => change(state, page, 'blocks', failPage),
    PAGE_GOODS_REQUEST: (state, {page, question}) =>
      change(state, page, 'goods', goods => askFor(goods, question)),
    PAGE_GOODS_SUCCESS: (state, {page, byBlock}) =>
      change(state, page, 'goods', goods => storeAnswer(goods, byBlock)),
    PAGE_GOODS_FAILURE: (state, {page}) => change(state, page, 'goods', failAnswer),
  },
);

export const selectCatalogPage = ({catalogPages}: RootState, page: CatalogPage): PageState =>
  catalogPages[getCatalogPageKey(page)] ?? EMPTY;
