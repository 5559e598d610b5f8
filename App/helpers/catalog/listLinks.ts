import type {FilterSelection} from 'App/api/records/itemList';
import {getClearSlug, processLink, setUrl} from 'App/helpers/navigation/links';
import {toText} from 'App/helpers/server/coerce';
import {mapValues} from 'es-toolkit/object/mapValues';

type SortAndFilters = {
  selectedFilters?: Record<string, unknown>;
  sort: string;
  viewtype: string;
};

type LinkParams = Record<string, string | undefined>;

/**
 * Encodes a link. If a text is cut in the middle of an emoji, replaces the remaining half, because
 * `encodeURI` would throw an error.
 */
export const encodeLink = (text: string): string =>
  encodeURI(text.replace(/[\uD800-\uDFFF]/gu, '\uFFFD'));

/**
 * Encodes the value of a parameter, including "&", "=" and "#". Unlike `encodeURIComponent`, keeps
 * commas and colons readable.
 */
const encodeValue = (text: string): string =>
  encodeLink(text).replace(/[&#+=?]/g, encodeURIComponent);

type ListView<Filters> = {
  sort?: string;
  filters?: Filters;
  query?: string;
  /** Set if the link opens a page instead of a list. It then has no `viewtype=list`. */
  isPage?: boolean;
};

/** Returns the link to a list. `filters` must already be the JSON string that the link contains. */
export const shareLinkMessage = (
  slug: string,
  {sort, filters, query, isPage}: ListView<string>,
): string => {
  const params = {
    q: isPage ? undefined : query,
    // Opens the list instead of a page. Search results are always a list.
    viewtype: isPage || query ? undefined : 'list',
    f: filters,
    sort,
  };
  let link = `${encodeLink(processLink(getClearSlug(slug))).replace(/\/$/, '')}/`;
  for (const [name, value] of Object.entries(params)) {
    if (value) {
      link = setUrl(link, name, encodeValue(value));
    }
  }
  return link;
};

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

/** Returns the website's path for the item list of a route. */
export const getFullSlug = (params?: SlugParams | null): string | undefined => {
  const {trademarkFullSlug, referer, treeCategoryId, slice, fullSlug, route, fullUrlPath} =
    params ?? {};
  if (trademarkFullSlug) {
    return trademarkFullSlug;
  }
  // When a category in a tree or in a brand's list opens, its path is in `referer`.
  if (treeCategoryId) {
    return referer;
  }
  // The slice "is_loco" contains the items with special prices.
  if (slice === 'is_loco') {
    if (!fullSlug) {
      return undefined;
    }
    return /^\/?superprice/.test(fullSlug) ? fullSlug : `superprice/${fullSlug}`;
  }
  // Start with `fullSlug` if it belongs to this route, otherwise with the route itself. Then add
  // the URL path, unless the start already contains it.
  if (typeof route === 'string' && route) {
    const start = fullSlug?.includes(route) ? fullSlug : route;
    const isComplete = !fullUrlPath || getClearSlug(start).includes(getClearSlug(fullUrlPath));
    return isComplete ? start : `${start}/${fullUrlPath}`;
  }
  return fullSlug || fullUrlPath;
};

/** Decodes a value. Returns it unchanged if it isn't correctly encoded. */
export const decodeValue = (value?: string): string | undefined => {
  try {
    return value && decodeURIComponent(value);
  } catch {
    return value;
  }
};

/**
 * Returns the parameters of a link without decoding them. A string without "?" is read as
 * parameters, unless `isQuestionMarkRequired` is set.
 */
export const getLinkExtraParams = (
  link?: string | null,
  isQuestionMarkRequired = false,
): LinkParams => {
  const text = toText(link);
  const query = text.includes('?') || !isQuestionMarkRequired ? text.split('?').at(-1) : '';
  if (!query) {
    return {};
  }
  const params = query.split('&').map(pair => {
    const [name = '', ...value] = pair.split('=');
    return [name, value.length > 0 ? value.join('=') : undefined];
  });
  return Object.fromEntries(params);
};

/**
 * Returns the decoded parameters of a link. Pass the original link: once decoded, an "&" inside a
 * value looks like the start of the next parameter. The website's forms send a space as "+".
 */
export const getDecodedLinkParams = (link?: string | null): LinkParams => {
  const [address] = toText(link).split('#');
  return mapValues(getLinkExtraParams(address, true), value =>
    decodeValue(value?.replaceAll('+', ' ')),
  );
};

/** Parses the filters in a link. Returns undefined if they aren't a JSON object. */
export const parseFilters = (text: string): Record<string, unknown> | undefined => {
  try {
    const filters = JSON.parse(text);
    if (typeof filters !== 'object' || filters === null || Array.isArray(filters)) {
      return undefined;
    }
    // Links contain the bounds of the price in one string: ["100,500"].
    const range = Array.isArray(filters.price) ? String(filters.price[0]) : '';
    return range.includes(',')
      ? {...filters, price: range.split(',').slice(0, 2).map(Number)}
      : filters;
  } catch {
    return undefined;
  }
};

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

/** Returns the screen for a resolved link. It can differ from the link's own route, `routeName`. */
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
  const isBrandPage = trademarkId && !treeCategoryId && !categoryId && !isCatalogLink;
  if (isBrandPage) {
    return 'TrademarkBushes';
  }
  // Keep these two screens, because they already are item lists. For other screens, `viewtype`
  // opens the item list instead of the page.
  const hasOwnList = routeName === 'PromoList' || routeName === 'SearchItemList';
  return sortAndFilters?.viewtype && !hasOwnList ? 'ItemList' : routeName;
};
