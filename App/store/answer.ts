import {OUTDATED, outdate} from './pages';

/** How far something has come with what it was asked for last. */
export type Asked = {
  /** The question under way: all that the answer depends on, in one text. */
  asked?: string;
  /** The question that the data answer. */
  answered?: string;
  /** Belongs to its question alone: `hasFailedFor` tells whether that is the screen's. */
  failure?: {question: string};
  /**
   * What the data belong to, where that outlives the question, and what they will, once the answer is there. It is the
   * question itself where they still hold while the same is asked anew.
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
  // Whoever finds it out of date asks once.
  answered: answer.answered === OUTDATED ? undefined : answer.answered,
  failure: undefined,
});

/** Nobody waits for it where nothing was asked, or no more. */
export const storeAnswer = <Data>(answer: Answer<Data>, data: Data): Answer<Data> =>
  answer.asked === undefined ? answer : {answered: answer.asked, scope: answer.askedScope, data};

export const failAnswer = <Data>(answer: Answer<Data>): Answer<Data> =>
  answer.asked === undefined
    ? answer
    : {...answer, asked: undefined, failure: {question: answer.asked}};

/** Whoever takes back a choice that has failed has what he had before it. Also for the `Pages` of a list. */
export const hasFailedFor = (known: Pick<Asked, 'failure'> | undefined, question?: string) =>
  !!known?.failure && known.failure.question === question;

/** What failed to load comes as soon as it is in sight. */
export const tryAgain = <Data>(answer: Answer<Data>): Answer<Data> =>
  answer.failure ? {data: answer.data, answered: OUTDATED} : answer;

/** What is there is no longer true, and neither is what is on its way: it is asked for anew, as soon as it is in sight. */
export const askAgain = <Data>({asked, ...answer}: Answer<Data>): Answer<Data> =>
  outdate({...answer, answered: answer.answered ?? asked});
