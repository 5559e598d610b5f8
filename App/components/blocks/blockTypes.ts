import type {BannerRecord} from 'App/api/records/banner';
import {lookUp} from 'App/helpers/collections';
import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {isRecord} from 'App/helpers/server/coerce';
import {warnOnce} from 'App/helpers/warnOnce';
import type {FunctionComponent} from 'react';

type NameIn<Content> = Extract<keyof Content, string>;

/**
 * Definition of a block type. To add a type, write its component and add a row to the table for its
 * pages, such as `Blocks` or `homeBlockTypes`. `Content` is the data that the server sends.
 */
export type BlockType<Props, Content = Props> = {
  View: FunctionComponent<Props>;
  /** Required field. Of several fields, at least one must have a value. */
  needs?: NameIn<Content> | readonly NameIn<Content>[];
  /** Set if the component has no state. Rows of a list can then recycle it, which is faster. */
  isStateless?: boolean;
};

/** Blocks that the screen's header shows instead of the page. */
const HEADERS = ['SearchInput', 'ScreenTitle'];

const hasValue = (value: unknown) =>
  Array.isArray(value) ? value.length > 0 : value !== '' && value !== 0 && value != null;

const hasNeeded = (needs: string | readonly string[], content: unknown) =>
  isRecord(content) && [needs].flat().some(field => hasValue(content[field]));

/**
 * Returns the type of a block, or undefined if the type is unknown or the required field is empty.
 * Such blocks aren't rendered.
 */
export const findBlockType = <Type extends BlockType<never, never>>(
  types: Readonly<Record<string, Type>>,
  name: unknown,
  content: unknown,
): Type | undefined => {
  const type = lookUp(types, name);
  if (!type) {
    if (!HEADERS.includes(String(name))) {
      warnOnce(`Nothing renders blocks of the type "${name}"`);
    }
    return undefined;
  }
  return type.needs === undefined || hasNeeded(type.needs, content) ? type : undefined;
};

/** Block of a long page: the home page, the catalogue tab, a category or a brand. */
export type PageBlock<Data = unknown> = {
  type: string;
  id?: number | string;
  row_num?: number;
  data: Data;
  /** Name of the recommendation algorithm. */
  algo?: string;
};

export type PageBlockProps<Data = unknown> = {
  block: PageBlock<Data>;
  /** Whether banners rotate and videos play. Only true for types with `isLive`. */
  isVisible: boolean;
  /** Reports that a banner in a strip has become visible. */
  onSeeBanner: (banner: BannerRecord, index: number) => void;
};

/** Passed to `onSee`, to report that a block has been seen. */
type Impressions = {
  route?: ActiveRoute;
  isAtEnd: boolean;
  /**
   * Reports that a banner has been seen, but only once for each `place`, such as the id of a block.
   * The default `place` is the banner itself.
   */
  seeBanner: (banner: BannerRecord, index?: number, place?: number | string) => void;
};

export type PageBlockType<Data = unknown> = BlockType<PageBlockProps<Data>, Data> & {
  /** Set if the component needs `isVisible`, for example to play videos. */
  isLive?: boolean;
  /** Called whenever the block becomes visible. */
  onSee?: (block: PageBlock<Data>, impressions: Impressions) => void;
};

/** Name of the block in analytics: its recommendation algorithm, or else its id. */
export const getAlgo = ({algo, id}: Pick<PageBlock, 'algo' | 'id'>) => algo ?? `block-${id}`;
