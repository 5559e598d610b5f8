import type {Problem} from 'App/api/ApiResponse';
import type {PageMeta} from 'App/api/records/cart';
import {Constants} from 'App/config/Constants';
import {appendNew, withoutIds} from 'App/helpers/collections';
import type {FieldErrors} from 'App/helpers/server/errors';

/** A list that loads page after page: what is there of it, and how far it has come. */
export type Pages<Entry> = {
  /** Absent until the first answer. */
  items?: Entry[];
  meta?: PageMeta;
  /** The question under way: a newer one takes its place. */
  asked?: {question: string; page: number};
  /** The question that the items answer. */
  answered?: string;
  failure?: Failure & {page: number};
};

type Failure = {problem?: Problem; errors?: FieldErrors};
type WithId = {id: number | string};

/** Answers no question. */
export const OUTDATED = '';

/** The entries on screen stay until others take their place. */
export const askPage = <List extends Pages<unknown>>(
  pages: List,
  {question = '', page = 1}: {question?: string; page?: number},
): List => ({...pages, asked: {question, page}, failure: undefined});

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
  const loaded = pages.items ?? [];
  const joined = page === 1 ? items : join(loaded, items);
  const isEarlier = (meta?.currentPage ?? page) < page;
  const hasEnded = isEarlier && joined.length === loaded.length;
  return {
    ...pages,
    items: joined,
    meta: {
      currentPage: page,
      ...meta,
      ...(hasEnded && {currentPage: page - 1, pageCount: page - 1}),
    },
    asked: undefined,
    answered: question,
  };
};

/** As `joinPage`, for entries that are told apart by their id, as nearly all are. */
export const storePage = <Entry extends WithId, List extends Pages<Entry>>(
  pages: List & Pages<Entry>,
  answer: {items?: Entry[]; meta?: PageMeta},
): List => joinPage(pages, answer, appendNew);

/**
 * For a server that doesn't count its pages: an empty one is the last. Parts of the app bring entries too
 * that nobody has asked for.
 */
export const storeUncounted = <Entry, List extends Pages<Entry>>(
  pages: List & Pages<Entry>,
  entries: Entry[],
  isFirst: boolean,
): List => {
  const {items = [], meta, asked, answered = OUTDATED} = pages;
  const currentPage = isFirst ? 1 : (meta?.currentPage ?? 0) + 1;
  return {
    ...pages,
    items: isFirst ? entries : [...items, ...entries],
    meta: {
      currentPage,
      pageCount: entries.length ? currentPage + 1 : currentPage,
      perPage: isFirst ? entries.length : meta?.perPage,
    },
    asked: undefined,
    answered: asked?.question ?? answered,
    failure: undefined,
  };
};

export const failPage = <List extends Pages<unknown>>(pages: List, failure?: Failure): List =>
  pages.asked ? {...pages, asked: undefined, failure: {page: pages.asked.page, ...failure}} : pages;

/** Changes one entry, if it is there. */
export const changeEntry = <Entry extends WithId, List extends Pages<Entry>>(
  pages: List & Pages<Entry>,
  entryId: Entry['id'] | undefined,
  change: (entry: Entry) => Entry,
): List => {
  const index = pages.items?.findIndex(({id}) => id === entryId) ?? -1;
  const entry = pages.items?.[index];
  return entry ? {...pages, items: pages.items?.with(index, change(entry))} : pages;
};

/** The entries of later pages move up: the page that they come to stand on is the next to be asked for. */
export const withoutEntry = <Entry extends WithId>(
  pages: Pages<Entry>,
  entryId: Entry['id'],
): Pages<Entry> => {
  const items = withoutIds(pages.items ?? [], entryId);
  if (!pages.items || items.length === pages.items.length) {
    return pages;
  }
  const {perPage = Constants.perPage, totalCount = 1} = pages.meta ?? {};
  const total = totalCount - 1;
  const pageCount = Math.ceil(total / perPage);
  const currentPage = items.length < total ? Math.floor(items.length / perPage) : pageCount;
  return {...pages, items, meta: {...pages.meta, totalCount: total, pageCount, currentPage}};
};

/** What is there is no longer true: it stays until it is asked for anew, as soon as it is in sight. */
export const outdate = <Known extends {answered?: string}>(known: Known): Known =>
  known.answered === undefined ? known : {...known, answered: OUTDATED};

/** Takes a step with one of several lists. */
export const changeList = <List extends Pages<unknown>>(
  lists: Record<string, List>,
  key: number | string,
  change: (pages: List) => List,
): Record<string, List> => {
  // Nothing in a list is there from its start.
  const pages = lists[key] ?? ({} as List);
  const next = change(pages);
  return next === pages ? lists : {...lists, [key]: next};
};
