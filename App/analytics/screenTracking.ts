import type {ActiveRoute} from 'App/helpers/navigation/navigationState';
import {hideSecretsInUrl} from 'App/helpers/server/secrets';
import type {RouteName} from 'App/navigation/routes';
import {snakeCase} from 'es-toolkit/string/snakeCase';
import type {Id, IvuCollector} from './IvuCollector';

export type Route = ActiveRoute | null | undefined;

type Params = {
  pageType?: string;
  referer?: string;
  /** Query string that names the story from which the screen was opened. */
  storyRef?: string;
  filterPageId?: Id;
  itemSid?: Id;
  categoryId?: Id;
  listType?: string;
};

const PROMOTION_PAGE_TYPES = ['news', 'sales', 'wholesales', 'hit'];
const VIEW_TYPE_SCREENS: readonly RouteName[] = ['ItemList', 'SearchItemList'];

const PAGE_TYPES: Partial<Record<RouteName, string>> = {
  Category: 'catalog',
  SearchItemList: 'search',
  SearchContent: 'search',
};

const getParams = (route: Route): Params => route?.params ?? {};

/**
 * Hides credentials in the link that opened the page, because anybody could sign in or pay for an
 * order with them.
 */
const getReferer = (route: Route): string =>
  hideSecretsInUrl(getParams(route).referer || route?.name || '');

/**
 * Returns an empty string if the link can't be encoded, for example because it was cut in the
 * middle of an emoji.
 */
const encodeLink = (link: string): string => {
  try {
    return encodeURI(link);
  } catch {
    return '';
  }
};

const getTypeFromName = (route: Route): string | undefined => {
  if (!route?.name) {
    return undefined;
  }
  const {listType} = getParams(route);
  const name = snakeCase(route.name);
  return PAGE_TYPES[route.name] ?? (listType ? `${name}_${listType}` : name);
};

/** Reports to the collector which page the user is on and where they came from. */
export const createScreenTracking = (ivu: IvuCollector) => {
  const getPageType = (route: Route): string | undefined => {
    const {pageType} = getParams(route);
    const isAfterPromotion = PROMOTION_PAGE_TYPES.includes(ivu.defaultInfo['page-type'] ?? '');
    // A page opened from a promotion page isn't reported as "catalog". Pages with personal data
    // have their own type, and all others none.
    if (pageType === 'catalog' && isAfterPromotion) {
      const isPersonal = route?.name === 'PersonalData' || route?.name === 'ChangePassword';
      return isPersonal ? 'personal_info' : undefined;
    }
    return pageType || getTypeFromName(route);
  };

  /** Only item lists have a view type: cards or rows. */
  const handleViewType = (routeName?: RouteName): void => {
    const isList = !!routeName && VIEW_TYPE_SCREENS.includes(routeName);
    ivu.defaultInfo['view-type'] = isList ? ivu.listType : undefined;
  };

  const setPageType = (route: Route): void => {
    ivu.defaultInfo['page-type'] = getPageType(route);
    handleViewType(route?.name);
  };

  /** Reports a page view. */
  const hit = (pageType?: string, ref?: string, sid?: Id, categoryId?: Id): void =>
    ivu.logEvent({
      n: 'hit',
      d: {
        ...(sid && {sid}),
        ...(categoryId && {category_id: categoryId}),
        ...(ivu.pfsID && {pfs_id: ivu.pfsID}),
      },
      i: {'page-type': pageType, ref},
    });

  /** Adds the selected filters to the referer of further events, until another referer is set. */
  const setFilteredReferer = (route: Route, filters: object): void => {
    const {referer = ''} = getParams(route);
    const separator = referer.includes('?') ? '&' : '?';
    const encodedFilters = encodeURIComponent(JSON.stringify(filters));
    ivu.setReferer(`${encodeLink(referer)}${separator}f=${encodedFilters}`);
  };

  /** Updates the information that is sent with events, then reports the view of the new page. */
  const handleCompleteTransition = (route: Route, previousRoute?: Route): void => {
    const {storyRef = '', filterPageId, itemSid, categoryId} = getParams(route);
    const previousReferer = previousRoute ? getReferer(previousRoute) : undefined;
    ivu.setReferer(encodeLink(getReferer(route) + storyRef));
    ivu.defaultInfo.ref = previousReferer;
    setPageType(route);
    ivu.prevReferer = previousReferer;
    ivu.pfsID = filterPageId;
    const ref = previousReferer && encodeLink(previousReferer);
    hit(ivu.defaultInfo['page-type'], ref, itemSid, categoryId);
  };

  return {
    getPageType,
    handleViewType,
    setPageType,
    hit,
    setFilteredReferer,
    handleCompleteTransition,
  };
};

export type ScreenTracking = ReturnType<typeof createScreenTracking>;
