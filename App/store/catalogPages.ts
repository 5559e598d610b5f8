import type {Item} from 'App/api/records/item';
import type {BlockPage, PageBlock} from 'App/api/records/trademark';
import {withoutKeys} from 'App/helpers/collections';
import {uniqBy} from 'es-toolkit/array/uniqBy';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {Asked} from './answer';
import type {RootState} from './rootReducer';

/** The page that a server composes for a category, a brand or the catalogue tab (`root`). */
export type CatalogPage = {kind: 'root' | 'category' | 'trademark'; id: number};

type PageState = {
  /** So many screens show it; with the last of them it is forgotten. */
  screens: number;
  blocks: Asked & {
    /** They stay until others take their place. */
    list?: PageBlock[];
    /** The part that was asked for last, from 1. */
    part?: number;
    /** Missing after the last part. */
    nextPart?: number;
  };
  /** The goods of all its blocks come by themselves. */
  goods: Asked & {byBlock?: Record<string, Item[]>};
};

export type CatalogPagesState = Partial<Record<string, PageState>>;

export const INITIAL_STATE: CatalogPagesState = {};

export const catalogPageActions = createActions({
  openCatalogPage: (page: CatalogPage) => ({page}),
  closeCatalogPage: (page: CatalogPage) => ({page}),
  /** Part 1 takes the place of the blocks that are there, later ones follow them. */
  pageBlocksRequest: (fields: {page: CatalogPage; part: number; question: string}) => fields,
  pageBlocksSuccess: (page: CatalogPage, data: BlockPage) => ({page, data}),
  pageBlocksFailure: (page: CatalogPage) => ({page}),
  pageGoodsRequest: (page: CatalogPage, question: string) => ({page, question}),
  pageGoodsSuccess: (page: CatalogPage, byBlock: Record<string, Item[]>) => ({page, byBlock}),
  pageGoodsFailure: (page: CatalogPage) => ({page}),
});

export const getPageKey = ({kind, id}: CatalogPage) => `${kind} ${id}`;

const EMPTY: PageState = {screens: 0, blocks: {}, goods: {}};

const started = (question: string): Asked => ({asked: question, hasFailed: false});
const answered = ({asked}: Asked): Asked => ({asked: undefined, answered: asked});
const FAILED: Asked = {asked: undefined, hasFailed: true};

type Change = {[Part in 'blocks' | 'goods']?: Partial<PageState[Part]>};

/** Nobody waits any more for what a closed page has asked for. */
const changePage = (
  state: CatalogPagesState,
  page: CatalogPage,
  getChange: (shown: PageState) => Change,
): CatalogPagesState => {
  const shown = state[getPageKey(page)];
  if (!shown) {
    return state;
  }
  const {blocks, goods} = getChange(shown);
  return {
    ...state,
    [getPageKey(page)]: {
      ...shown,
      blocks: {...shown.blocks, ...blocks},
      goods: {...shown.goods, ...goods},
    },
  };
};

const addBlocks = ({list = [], part = 1}: PageState['blocks'], {blocks = [], meta}: BlockPage) => {
  const known = part === 1 ? [] : list;
  const all = uniqBy([...known, ...blocks], ({type, id}) => `${type}-${id}`);
  const {currentPage = 0, totalCount = 0} = meta ?? {};
  // Whatever the server counts there, a part that brings nothing new is the last one.
  const hasMore = all.length > known.length && currentPage > 0 && totalCount > currentPage;
  return {list: all, nextPart: hasMore ? currentPage + 1 : undefined};
};

export const reducer = createReducer<CatalogPagesState, ActionsOf<typeof catalogPageActions>>(
  INITIAL_STATE,
  {
    OPEN_CATALOG_PAGE: (state, {page}) => {
      const shown = state[getPageKey(page)] ?? EMPTY;
      return {...state, [getPageKey(page)]: {...shown, screens: shown.screens + 1}};
    },
    CLOSE_CATALOG_PAGE: (state, {page}) => {
      const key = getPageKey(page);
      const shown = state[key];
      return shown && shown.screens > 1
        ? {...state, [key]: {...shown, screens: shown.screens - 1}}
        : withoutKeys(state, key);
    },
    PAGE_BLOCKS_REQUEST: (state, {page, part, question}) =>
      changePage(state, page, () => ({blocks: {...started(question), part}})),
    PAGE_BLOCKS_SUCCESS: (state, {page, data}) =>
      changePage(state, page, ({blocks}) =>
        blocks.asked ? {blocks: {...answered(blocks), ...addBlocks(blocks, data)}} : {},
      ),
    PAGE_BLOCKS_FAILURE: (state, {page}) => changePage(state, page, () => ({blocks: FAILED})),
    PAGE_GOODS_REQUEST: (state, {page, question}) =>
      changePage(state, page, () => ({goods: started(question)})),
    PAGE_GOODS_SUCCESS: (state, {page, byBlock}) =>
      changePage(state, page, ({goods}) =>
        goods.asked ? {goods: {...answered(goods), byBlock}} : {},
      ),
    PAGE_GOODS_FAILURE: (state, {page}) => changePage(state, page, () => ({goods: FAILED})),
  },
);

export const selectCatalogPage = ({catalogPages}: RootState, page: CatalogPage): PageState =>
  catalogPages[getPageKey(page)] ?? EMPTY;
