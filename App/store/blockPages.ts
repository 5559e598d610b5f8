import type {BlockRecord} from 'App/api/records/block';
import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';

/** The pages that a server composes, and what each is asked for with. */
export type BlockPageName = keyof BlockPageParams;
type BlockPageParams = {
  BonusInfo: object;
  Login: object;
  WaitingList: {sort?: string};
};
export type BlockPage = {
  [Name in BlockPageName]: {name: Name} & BlockPageParams[Name];
}[BlockPageName];

type PageState = {
  /** They stay while newer ones load, and when these fail. */
  blocks?: BlockRecord[];
  isLoading?: boolean;
  hasFailed?: boolean;
};

/** By what was asked for. */
export type BlockPagesState = Partial<Record<string, PageState>>;

export const INITIAL_STATE: BlockPagesState = {};

export const blockPageActions = createActions({
  blockPageRequest: (page: BlockPage) => ({page}),
  blockPageSuccess: (page: BlockPage, blocks: BlockRecord[]) => ({page, blocks}),
  blockPageFailure: (page: BlockPage) => ({page}),
});

const toKey = (page: BlockPage) => JSON.stringify(page);

const changePage = (state: BlockPagesState, page: BlockPage, change: PageState) => ({
  ...state,
  [toKey(page)]: {...state[toKey(page)], ...change},
});

export const reducer = createReducer<BlockPagesState, ActionsOf<typeof blockPageActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),
    BLOCK_PAGE_REQUEST: (state, {page}) =>
      changePage(state, page, {isLoading: true, hasFailed: false}),
    BLOCK_PAGE_SUCCESS: (state, {page, blocks}) =>
      changePage(state, page, {blocks, isLoading: false}),
    BLOCK_PAGE_FAILURE: (state, {page}) =>
      changePage(state, page, {isLoading: false, hasFailed: true}),
  },
);

export const selectBlockPage = ({blockPages}: RootState, page: BlockPage): PageState | undefined =>
  blockPages[toKey(page)];
