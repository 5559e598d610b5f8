import {OUTDATED, outdate} from './pages';

/** How far a request for data has come: what was asked last, what the data answer, and what has failed. */
export type Asked = {
  /** The question under way: all that the answer depends on, in one text. */
  asked?: string;
  /** The question that the data answer. */
  answered?: string;
  /** Counts for its question alone: `hasFailedFor` tells whether the screen asks that one. */
  failure?: {question: string};
  /**
   * What the data stay valid for while their question changes: the ways to pay for one delivery, say, whatever the
   * order costs. It is the question itself where they stay only while the same is asked anew. `askedScope` is the
   * `scope` of the question under way.
   */
  scope?: string;
  askedScope?: string;
};

/** What was asked for, and what came of it. What comes page after page is a `Pages`. */
export type Answer<Data> = Asked & {data?: Data};

/** The data stay until others take their place. */
export const askFor = <Data>(
  answer: Answer<Data>,
  question: string,
  askedScope?: string,
): Answer<Data> => ({
  ...answer,
  asked: question,
  askedScope,
  // Data that are out of date are asked for once: the request takes the `OUTDATED` mark away.
  answered: answer.answered === OUTDATED ? undefined : answer.answered,
  failure: undefined,
});

/** An answer that nobody waits for, or no longer, is dropped. */
export const storeAnswer = <Data>(answer: Answer<Data>, data: Data): Answer<Data> =>
  answer.asked === undefined ? answer : {answered: answer.asked, scope: answer.askedScope, data};

export const failAnswer = <Data>(answer: Answer<Data>): Answer<Data> =>
  answer.asked === undefined
    ? answer
    : {...answer, asked: undefined, failure: {question: answer.asked}};

/**
 * Whether this question is the one that failed: whoever takes back the choice that led to it sees the data from before,
 * and no failure. Also for the `Pages` of a list.
 */
export const hasFailedFor = (known: Pick<Asked, 'failure'> | undefined, question?: string) =>
  !!known?.failure && known.failure.question === question;

/** What failed to load is asked for anew as soon as it is in sight. */
export const tryAgain = <Data>(answer: Answer<Data>): Answer<Data> =>
  answer.failure ? {data: answer.data, answered: OUTDATED} : answer;

/** Neither the data nor an answer on its way is true any more: they are asked for anew as soon as they are in sight. */
export const askAgain = <Data>({asked, ...answer}: Answer<Data>): Answer<Data> =>
  outdate({...answer, answered: answer.answered ?? asked});
