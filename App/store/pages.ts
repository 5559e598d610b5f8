import type {Problem} from 'App/api/ApiResponse';
import type {PageMeta} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutIds} from 'App/helpers/collections';
import type {FieldErrors} from 'App/helpers/server/errors';
import {isEqual} from 'es-toolkit/predicate/isEqual';

/** A list that loads page after page: what is there of it, and how far it has come. */
export type Pages<Entry> = {
  /** Absent until the first answer. */
  items?: Entry[];
  meta?: PageMeta;
  /** The question under way: a newer one takes its place. */
  asked?: {question: string; page: number; isPull?: boolean};
  /** The question that the items answer. */
  answered?: string;
  failure?: Failure & {question: string; page: number};
  /**
   * What has come anew of a longer list, page after page. It takes the place of the items once it reaches as far as
   * they do, so that whoever has read on keeps his place.
   */
  renewal?: Pages<Entry>;
};

type Failure = {problem?: Problem; errors?: FieldErrors};
type WithId = {id: number | string};

/** In `answered`: the data are out of date, and answer no question any more. */
export const OUTDATED = '';

/**
 * A part that isn't known yet is undefined: learning it is no choice of the buyer's. One that he can still fill in, such
 * as a search query, is empty.
 */
type QuestionParts = Record<string, unknown> & {
  day?: string;
  /** What else the answer depends on without being the buyer's choice, such as how often the server has changed it. */
  unchosen?: unknown;
};

/** All that a list depends on, in one text. */
export const toListQuestion = (parts: QuestionParts) => JSON.stringify(parts);

/** A question that `toListQuestion` hasn't made is its own only part. */
const toParts = (question: string): QuestionParts =>
  question.startsWith('{') ? JSON.parse(question) : {question};

/**
 * The names of the parts that the buyer has changed since the question `before`. Another day isn't his choice, nor is
 * what is `unchosen`, nor what has only become known, such as who the guest is.
 */
const getChoices = (before: string, question: string) => {
  const {day: _day, unchosen: _unchosen, ...known} = toParts(before);
  const parts = toParts(question);
  return before === OUTDATED
    ? []
    : Object.keys(known).filter(name => name in parts && !isEqual(known[name], parts[name]));
};

export const isOtherChoice = (before: string, question: string) =>
  getChoices(before, question).length > 0;

/** The parts of a question that are chosen on other pages: no list has them among its own sorts and filters. */
const CHOSEN_ELSEWHERE = ['cityId', 'currency', 'userId', 'buyerChanges'];

/** Whether a part of the question was chosen on another page than the list's own. */
export const isChosenElsewhere = (before: string, question: string) =>
  getChoices(before, question).some(name => CHOSEN_ELSEWHERE.includes(name));

/**
 * The buyer has pulled the list: he asks for what is there already. It is no pull if he has only returned to that from
 * another choice, nor if a pull has failed before, as he may have scrolled on since.
 */
const isPull = ({asked, renewal, answered, failure}: Pages<unknown>, question: string) =>
  question === answered &&
  question === (asked?.question ?? renewal?.answered ?? answered) &&
  !(question === failure?.question && failure.page === 1);

/** The entries on screen stay until others take their place. */
export const askPage = <List extends Pages<unknown>>(
  pages: List,
  {question, page = 1}: {question: string; page?: number},
): List => ({
  ...pages,
  asked: {question, page, isPull: page === 1 && isPull(pages, question)},
  failure: undefined,
  renewal: page === 1 ? undefined : pages.renewal,
});

/** The entries that the next page is added to: those that come anew, if there are any. */
export const getGrowing = <Entry>(pages: Pages<Entry>): Pages<Entry> => pages.renewal ?? pages;

/** After a pull at the list, or another choice, the first page takes the place of all that is there. */
const beginsAnew = ({asked, answered = OUTDATED}: Pages<unknown>) =>
  !!asked && (asked.isPull || isOtherChoice(answered, asked.question));

/** The page of old entries that stays on screen until the first answer to another choice takes its place. */
export const getFirstPage = <Entry>({items, meta}: Pages<Entry>) =>
  items?.slice(0, meta?.perPage ?? Constants.perPage);

/** How many pages are loaded: where entries have gone, `currentPage` is an earlier one than the last of them. */
const countLoaded = ({items = [], meta}: Pages<unknown>) => {
  const {currentPage = 0, perPage = Constants.perPage} = meta ?? {};
  return Math.max(currentPage, Math.ceil(items.length / perPage));
};

/** What has come takes the place of the items. While it doesn't reach as far as they do, it waits as their `renewal`. */
const takeOver = <Entry, List extends Pages<Entry>>(
  pages: List & Pages<Entry>,
  come: Required<Pick<Pages<Entry>, 'items' | 'meta' | 'answered'>>,
): List => {
  const {currentPage = 0, pageCount = 0} = come.meta;
  const isShorter =
    come.items.length < (pages.items?.length ?? 0) &&
    currentPage < Math.min(pageCount, countLoaded(pages));
  return isShorter && !beginsAnew(pages)
    ? {...pages, asked: undefined, failure: undefined, renewal: come}
    : {...pages, ...come, asked: undefined, failure: undefined, renewal: undefined};
};

/**
 * Nobody waits any more for the answer of a list that was closed. `join` puts a later page behind the
 * entries that are there. A server that has no such page may answer with an earlier one, which ends the list:
 * else it would be asked for without end.
 */
export const joinPage = <Entry, List extends Pages<Entry>>(
  pages: List & Pages<Entry>,
  {items = [], meta}: {items?: Entry[]; meta?: PageMeta},
  join: (loaded: Entry[], page: Entry[]) => Entry[],
): List => {
  if (!pages.asked) {
    return pages;
  }
  const {page, question} = pages.asked;
  const loaded = getGrowing(pages).items ?? [];
  const joined = page === 1 ? items : join(loaded, items);
  const isEarlier = (meta?.currentPage ?? page) < page;
  const hasEnded = isEarlier && joined.length === loaded.length;
  return takeOver<Entry, List>(pages, {
    items: joined,
    meta: {
      currentPage: page,
      // Not every server tells how long its pages are.
      perPage: (page === 1 && items.length) || getGrowing(pages).meta?.perPage,
      ...meta,
      ...(hasEnded && {currentPage: page - 1, pageCount: page - 1}),
    },
    answered: question,
  });
};

/** As `joinPage`, for entries that are told apart by their id, as nearly all are. */
export const storePage = <Entry extends WithId, List extends Pages<Entry>>(
  pages: List & Pages<Entry>,
  answer: {items?: Entry[]; meta?: PageMeta},
): List => joinPage(pages, answer, appendNew);

/**
 * For a server that doesn't count its pages: an empty one is the last. Entries are also stored when nothing is `asked`:
 * a request in the background doesn't set that.
 */
export const storeUncounted = <Entry, List extends Pages<Entry>>(
  pages: List & Pages<Entry>,
  entries: Entry[],
  isFirst: boolean,
): List => {
  const {items = [], meta} = getGrowing(pages);
  const currentPage = isFirst ? 1 : (meta?.currentPage ?? 0) + 1;
  return takeOver<Entry, List>(pages, {
    items: isFirst ? entries : [...items, ...entries],
    meta: {
      currentPage,
      pageCount: entries.length ? currentPage + 1 : currentPage,
      perPage: isFirst ? entries.length : meta?.perPage,
    },
    answered: pages.asked?.question ?? pages.answered ?? OUTDATED,
  });
};

/** If one page of a `renewal` fails, the whole list has failed to come anew. */
export const failPage = <List extends Pages<unknown>>(pages: List, failure?: Failure): List => {
  const {asked, renewal} = pages;
  return asked
    ? {
        ...pages,
        asked: undefined,
        renewal: undefined,
        failure: {question: asked.question, page: renewal ? 1 : asked.page, ...failure},
      }
    : pages;
};

/** Changes what the list shows, and what is about to take its place. */
export const changeEntries = <Entry, List extends Pages<Entry>>(
  pages: List & Pages<Entry>,
  change: (entries: Entry[]) => Entry[],
): List => {
  const {items, renewal} = pages;
  const changed = items && change(items);
  const changedRenewal = renewal && changeEntries(renewal, change);
  return changed === items && changedRenewal === renewal
    ? pages
    : {...pages, items: changed, renewal: changedRenewal};
};

/** Changes one entry, if it is there. */
export const changeEntry = <Entry extends WithId, List extends Pages<Entry>>(
  pages: List & Pages<Entry>,
  entryId: Entry['id'] | undefined,
  change: (entry: Entry) => Entry,
): List =>
  changeEntries<Entry, List>(pages, entries => {
    const index = entries.findIndex(({id}) => id === entryId);
    const entry = entries[index];
    return entry ? entries.with(index, change(entry)) : entries;
  });

/** The entries of later pages move up: the page that they come to stand on is the next to be asked for. */
export const withoutEntry = <Entry extends WithId>(
  pages: Pages<Entry>,
  entryId: Entry['id'],
): Pages<Entry> => {
  const renewal = pages.renewal && withoutEntry(pages.renewal, entryId);
  const items = withoutIds(pages.items ?? [], entryId);
  if (!pages.items || items.length === pages.items.length) {
    return renewal === pages.renewal ? pages : {...pages, renewal};
  }
  const {perPage = Constants.perPage, totalCount = 1} = pages.meta ?? {};
  const total = totalCount - 1;
  const pageCount = Math.ceil(total / perPage);
  const currentPage = items.length < total ? Math.floor(items.length / perPage) : pageCount;
  const meta = {...pages.meta, totalCount: total, pageCount, currentPage};
  return {...pages, items, meta, renewal};
};

/** What is there is no longer true: it stays until it is asked for anew, as soon as it is in sight. */
export const outdate = <Known extends {answered?: string}>(known: Known): Known =>
  known.answered === undefined ? known : {...known, answered: OUTDATED};

/** Changes one of several lists. */
export const changeList = <List extends Pages<unknown>>(
  lists: Record<string, List>,
  key: number | string,
  change: (pages: List) => List,
): Record<string, List> => {
  // All fields of a list are optional: a new one is empty.
  const pages = lists[key] ?? ({} as List);
  const next = change(pages);
  return next === pages ? lists : {...lists, [key]: next};
};
