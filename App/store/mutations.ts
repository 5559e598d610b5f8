import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

type Action = {type: string};

/**
 * The buyer's choices that the server hasn't answered yet: the actions of his presses, in their order. The other
 * slices keep what the server has said last, which shows where no choice is under way.
 */
export type MutationsState = {pending: {choice: Action; queue: string}[]};

const INITIAL_STATE: MutationsState = {pending: []};

export const mutationActions = createActions({
  /** Choices of the same queue are sent one after the other. */
  mutationStarted: (choice: Action, queue: string) => ({choice, queue}),
  /** The choice was taken over, refused or lost on its way: what the server is known to have shows again. */
  mutationSettled: (choice: Action) => ({choice}),
});

export const reducer = createReducer<MutationsState, ActionsOf<typeof mutationActions> | SignOut>(
  INITIAL_STATE,
  {
    ...resetOnSignOut(INITIAL_STATE),
    MUTATION_STARTED: ({pending}, {choice, queue}) => ({
      pending: [...pending, {choice, queue}],
    }),
    MUTATION_SETTLED: ({pending}, {choice}) => ({
      pending: pending.filter(other => other.choice !== choice),
    }),
  },
);

/** The last choice of a type that `concerns` accepts, while it is under way: it shows in place of the server's word. */
export const selectPendingMutation = <Choice extends Action>(
  {mutations}: RootState,
  {type}: {(...args: never[]): Choice; type: string},
  concerns: (choice: Choice) => boolean,
) =>
  mutations.pending.findLast(({choice}) => choice.type === type && concerns(choice as Choice))
    ?.choice as Choice | undefined;

/** The choice of a queue whose turn it is to be sent; undefined when all are answered. */
export const selectNextMutation = ({mutations}: RootState, queue: string): Action | undefined =>
  mutations.pending.find(other => other.queue === queue)?.choice;
