import {type ActionsOf, createActions, createReducer} from './actions';
import type {RootState} from './rootReducer';
import {forgetUser, type SignOut} from './signOut';

type Action = {type: string};

/**
 * The buyer's choices that the server hasn't answered yet: the actions of his presses, in their order. The other
 * slices keep what the server has said last, which shows where no choice is under way.
 */
export type ChoicesState = {underWay: {choice: Action; queue: string}[]};

const INITIAL_STATE: ChoicesState = {underWay: []};

export const choiceActions = createActions({
  /** Choices of the same queue are sent one after the other. */
  choiceMade: (choice: Action, queue: string) => ({choice, queue}),
  /** The choice was taken over, refused or lost on its way: what the server is known to have shows again. */
  choiceAnswered: (choice: Action) => ({choice}),
});

export const reducer = createReducer<ChoicesState, ActionsOf<typeof choiceActions> | SignOut>(
  INITIAL_STATE,
  {
    ...forgetUser(INITIAL_STATE),
    CHOICE_MADE: ({underWay}, {choice, queue}) => ({underWay: [...underWay, {choice, queue}]}),
    CHOICE_ANSWERED: ({underWay}, {choice}) => ({
      underWay: underWay.filter(other => other.choice !== choice),
    }),
  },
);

/** The last choice of a type that `concerns` accepts, while it is under way: it shows in place of the server's word. */
export const selectChoice = <Choice extends Action>(
  {choices}: RootState,
  {type}: {(...args: never[]): Choice; type: string},
  concerns: (choice: Choice) => boolean,
) =>
  choices.underWay.findLast(({choice}) => choice.type === type && concerns(choice as Choice))
    ?.choice as Choice | undefined;

/** The choice of a queue whose turn it is to be sent; undefined when all are answered. */
export const selectFirstChoice = ({choices}: RootState, queue: string): Action | undefined =>
  choices.underWay.find(other => other.queue === queue)?.choice;
