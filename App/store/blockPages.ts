import type {BlockRecord} from 'App/api/records/block';
import {Constants} from 'App/config/Constants';
import {type ActionsOf, createActions, createReducer} from './actions';
import {type Answer, askFor, failAnswer} from './answer';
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

/** By what was asked for. */
export type BlockPagesState = Partial<Record<string, Answer<BlockRecord[]>>>;

export const INITIAL_STATE: BlockPagesState = {};

export const blockPageActions = createActions({
  blockPageRequest: (page: BlockPage, question: string) => ({page, question}),
  blockPageSuccess: (page: BlockPage, blocks: BlockRecord[]) => ({page, blocks}),
  blockPageFailure: (page: BlockPage) => ({page}),
});

const toKey = (page: BlockPage) => JSON.stringify(page);

const changePage = (
  state: BlockPagesState,
  page: BlockPage,
  change: (answer: Answer<BlockRecord[]>) => Answer<BlockRecord[]>,
) => ({...state, [toKey(page)]: change(state[toKey(page)] ?? {})});

export const reducer = createReducer<BlockPagesState, ActionsOf<typeof blockPageActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),
    BLOCK_PAGE_REQUEST: (state, {page, question}) =>
      changePage(state, page, answer => askFor(answer, question)),
    // A page comes unasked too, such as another form with the refusal of the one before.
    BLOCK_PAGE_SUCCESS: (state, {page, blocks}) =>
      changePage(state, page, ({asked, answered}) => ({answered: asked ?? answered, data: blocks})),
    BLOCK_PAGE_FAILURE: (state, {page}) => changePage(state, page, failAnswer),
  },
);

export const selectBlockPage = ({blockPages}: RootState, page: BlockPage): Answer<BlockRecord[]> =>
  blockPages[toKey(page)] ?? Constants.object;
