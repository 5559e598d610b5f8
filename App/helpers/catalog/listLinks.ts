import type {FilterSelection} from 'App/api/records/itemList';
import {getClearSlug, processLink, setUrl} from 'App/helpers/navigation/links';
import {toText} from 'App/helpers/server/coerce';
import {mapValues} from 'es-toolkit/object/mapValues';

/** What the link of an item list says about the list. */
type SortAndFilters = {
  selectedFilters?: Record<string, unknown>;
  sort: string;
  viewtype: string;
};

type LinkParams = Record<string, string | undefined>;

// encodeURI fails on half of a surrogate pair, which is what cutting a text inside an emoji leaves.
export const encodeLink = (text: string): string =>
  encodeURI(text.replace(/[\uD800-\uDFFF]/gu, '\uFFFD'));

/** Encodes a value so that it can't end its parameter or the query, and leaves other marks readable. */
const encodeValue = (text: string): string =>
  encodeLink(text).replace(/[&#+=?]/g, encodeURIComponent);

type ListView<Filters> = {
  sort?: string;
  filters?: Filters;
  query?: string;
  /** Leads to the page that has the list's address, not to the list. */
  isPage?: boolean;
};

/** The link to a list; its filters are given as the link names them. */
export const shareLinkMessage = (
  slug: string,
  {sort, filters, query, isPage}: ListView<string>,
): string => {
  const params = {
    ...(!isPage && (query ? {q: query} : {viewtype: 'list'})),
    ...(filters && {f: filters}),
    ...(sort && {sort}),
  };
  return Object.entries(params).reduce(
    (link, [name, value]) => setUrl(link, name, encodeValue(value)),
    `${encodeLink(processLink(getClearSlug(slug))).replace(/\/$/, '')}/`,
  );
};

/** The link that shares an item list as it is shown. */
export const getListLink = (
  slug: string,
  {filters, ...view}: ListView<FilterSelection>,
): string => {
  const choice = mapValues(filters ?? {}, ids => [ids ?? []].flat().map(String));
  const text = Object.keys(choice).length > 0 ? JSON.stringify(choice) : '';
  return slug && shareLinkMessage(slug, {...view, filters: text});
};

type SlugParams = {
  trademarkFullSlug?: string;
  referer?: string;
  treeCategoryId?: number | string;
  slice?: string;
  fullSlug?: string;
  route?: unknown;
  fullUrlPath?: string;
};

/** The path on the site of the list that a route shows. */
export const getFullSlug = (params?: SlugParams | null): string | undefined => {
  const {trademarkFullSlug, referer, treeCategoryId, slice, fullSlug, route, fullUrlPath} =
    params ?? {};
  if (trademarkFullSlug) {
    return trademarkFullSlug;
  }
  if (treeCategoryId) {
    return referer;
  }
  if (slice === 'is_loco') {
    if (!fullSlug) {
      return undefined;
    }
    return /^\/?superprice/.test(fullSlug) ? fullSlug : `superprice/${fullSlug}`;
  }
  if (typeof route === 'string' && route) {
    const slug = fullSlug?.includes(route) ? fullSlug : route;
    const isComplete = !fullUrlPath || getClearSlug(slug).includes(getClearSlug(fullUrlPath));
    return isComplete ? slug : `${slug}/${fullUrlPath}`;
  }
  return fullSlug || fullUrlPath;
};

/** What isn't encoded in order stays as it is. */
export const decodeValue = (value?: string): string | undefined => {
  try {
    return value && decodeURIComponent(value);
  } catch {
    return value;
  }
};

/** The parameters of a link as they stand there. A text without a "?" is all parameters, or has none where it `isRequired`. */
export const getLinkExtraParams = (link?: string | null, isRequired = false): LinkParams => {
  const query = toText(link)
    .split('?')
    .slice(isRequired ? 1 : 0)
    .at(-1);
  return Object.fromEntries(
    (query ? query.split('&') : []).map(pair => {
      const [name = '', ...value] = pair.split('=');
      return [name, value.length > 0 ? value.join('=') : undefined];
    }),
  );
};

/**
 * The same, ready to use. Takes the link as it came: in a decoded one, the marks inside a value can't be
 * told from those between the parameters. The forms of the site write a blank as "+".
 */
export const getDecodedLinkParams = (link?: string | null): LinkParams => {
  const [address] = toText(link).split('#');
  return mapValues(getLinkExtraParams(address, true), value =>
    decodeValue(value?.replaceAll('+', ' ')),
  );
};

/** Undefined for what isn't a choice of filters. */
export const parseFilters = (text: string): Record<string, unknown> | undefined => {
  try {
    const filters = JSON.parse(text);
    if (typeof filters !== 'object' || filters === null || Array.isArray(filters)) {
      return undefined;
    }
    const range = Array.isArray(filters.price) ? String(filters.price[0]) : '';
    return range.includes(',')
      ? {...filters, price: range.split(',').slice(0, 2).map(Number)}
      : filters;
  } catch {
    return undefined;
  }
};

/** How a link wants its item list shown. Filters that can't be read are left out. */
export const getSortAndFilters = (params?: LinkParams | null): SortAndFilters => {
  const selectedFilters = params?.f ? parseFilters(params.f) : undefined;
  return {
    ...(selectedFilters && {selectedFilters}),
    sort: params?.sort ?? '',
    viewtype: params?.viewtype ?? '',
  };
};

type LinkedRoute = {
  fullSlug?: string;
  trademarkId?: number | string;
  treeCategoryId?: number | string;
  categoryId?: number | string;
};

/** The screen that shows a resolved link, which may want another one than its route names. */
export const getRouteNameFromUrl = (
  routeName: string,
  params?: LinkedRoute | null,
  sortAndFilters?: Partial<SortAndFilters> | null,
  isCatalogLink = false,
): string => {
  const {fullSlug, trademarkId, treeCategoryId, categoryId} = params ?? {};
  if (fullSlug === '/trademark/') {
    return 'Trademarks';
  }
  if (trademarkId && !treeCategoryId && !categoryId && !isCatalogLink) {
    return 'TrademarkBushes';
  }
  const hasOwnList = routeName === 'PromoList' || routeName === 'SearchItemList';
  return sortAndFilters?.viewtype && !hasOwnList ? 'ItemList' : routeName;
};
