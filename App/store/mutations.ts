import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {resetOnSignOut, type SignOut} from './signOut';

type Action = {type: string};

/**
 * Choices of the user that the server hasn't confirmed yet: the dispatched actions, in their order.
 * The other slices contain the confirmed data, which the app shows if no choice is pending.
 */
type MutationsState = {pending: {choice: Action; queue: string}[]};

const INITIAL_STATE: MutationsState = {pending: []};

export const mutationActions = createActions({
  /** Choices in the same queue are sent one after another. */
  mutationStarted: (choice: Action, queue: string) => ({choice, queue}),
  /** The choice was accepted, rejected or lost, so the app shows the confirmed data again. */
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

/**
 * Latest pending choice of this action type that `concerns` accepts. The app shows it instead of
 * the confirmed data.
 */
export const selectPendingMutation = <Choice extends Action>(
  {mutations}: RootState,
  {type}: {(...args: never[]): Choice; type: string},
  concerns: (choice: Choice) => boolean,
) =>
  mutations.pending.findLast(({choice}) => choice.type === type && concerns(choice as Choice))
    ?.choice as Choice | undefined;

/**
 * First pending choice in a queue, which is being sent or is sent next. Undefined if none is
 * pending.
 */
export const selectNextMutation = ({mutations}: RootState, queue: string): Action | undefined =>
  mutations.pending.find(other => other.queue === queue)?.choice;
