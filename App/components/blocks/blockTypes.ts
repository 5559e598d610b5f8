import type {BannerRecord} from 'App/api/records/banner';
import {lookUp} from 'App/helpers/collections';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {isRecord} from 'App/helpers/server/coerce';
import {warnOnce} from 'App/helpers/warnOnce';
import type {FunctionComponent} from 'react';

type NameIn<Content> = Extract<keyof Content, string>;

/**
 * All that the app knows of a type of block: a new one is a row in the table of its pages, and the
 * component that draws it. `Content` is what a server sends to be shown.
 */
export type BlockType<Props, Content = Props> = {
  View: FunctionComponent<Props>;
  /** The field that it can't do without, or several of which one will do. */
  needs?: NameIn<Content> | readonly NameIn<Content>[];
  /** Holds no state of its own: rows of a list that scrolls can hand it on to each other, which is faster. */
  isRecycled?: boolean;
};

/** They name the page, and its header shows them. */
const HEADERS = ['SearchInput', 'ScreenTitle'];

const isThere = (value: unknown) =>
  Array.isArray(value) ? value.length > 0 : value !== '' && value !== 0 && value != null;

/** Finds what draws a block. One that the app doesn't know, or that came empty, takes no room. */
export const findBlockType = <Type extends BlockType<never, never>>(
  types: Readonly<Record<string, Type>>,
  name: unknown,
  content: unknown,
): Type | undefined => {
  const type = lookUp(types, name);
  if (!type && !HEADERS.includes(String(name))) {
    warnOnce(`Nothing draws blocks of the type "${name}"`);
  }
  const needed = type?.needs === undefined ? [] : [type.needs].flat();
  const hasNeeded =
    needed.length === 0 || (isRecord(content) && needed.some(field => isThere(content[field])));
  return hasNeeded ? type : undefined;
};

/** A block of a long page: the home page, a category's or a brand's. */
export type PageBlock<Data = unknown> = {
  type: string;
  id?: number | string;
  row_num?: number;
  data: Data;
  /** The recommendation algorithm. */
  algo?: string;
};

export type PageBlockProps<Data = unknown> = {
  block: PageBlock<Data>;
  /** In sight: banners move and videos play. */
  isVisible: boolean;
  /** Called for the banners of a strip, each of which comes into sight on its own. */
  onSeeBanner: (banner: BannerRecord, index: number) => void;
};

/** Where and how a block reports that it has been seen. */
type Impressions = {
  route?: ActiveRoute;
  /** The page can't be scrolled any further. */
  isAtEnd: boolean;
  /** Reports a banner, but only once for each place. */
  seeBanner: (banner: BannerRecord, index?: number, place?: number | string) => void;
};

export type PageBlockType<Data = unknown> = BlockType<PageBlockProps<Data>, Data> & {
  /** Moves, plays or counts what it shows while it is in sight. */
  isLive?: boolean;
  /** Runs whenever it has come into sight. */
  onSee?: (block: PageBlock<Data>, impressions: Impressions) => void;
};

/** How the recommendations of a block are reported. */
export const getAlgo = ({algo, id}: Pick<PageBlock, 'algo' | 'id'>) => algo ?? `block-${id}`;
