import type {ResolvedRoute} from 'App/api/records/app';
import type {Fields} from 'App/helpers/server/coerce';
import {createActions} from 'App/store/actions';
import type {FollowUps, StuffHandlers} from './state';

/** How a link is opened, and what the page that it leads to gets besides the link's own params. */
export type LinkParams = {
  /** Reports go on to name the page before. */
  withoutSetReferer?: boolean;
  /** The link comes from outside the app: it opens even if the buyer has gone to another page meanwhile. */
  isOpenedFromUrl?: boolean;
  /** The link stands on an item's page: the page that it opens comes to lie over that one. */
  routeBack?: 'ItemView';

  pageType?: string;
  viewtype?: string;
  isBlock?: boolean;
  fullUrlPath?: string;
  trademarkSlug?: string;
  sort?: string;
  isOpenedFromMain?: boolean;
  /** On a page of the site, going back leads through the pages that were visited. */
  recordPages?: boolean;
  /** For reports: the story that the link stood on. */
  storyRef?: string;
};

export const linkActions = createActions({
  openUrl: (link: string, params?: LinkParams) => ({link, params}),
  openUrlSuccess: () => undefined,
  openUrlFailure: () => undefined,
  checkAppLink: (fields: {
    links: string[];
    onSuccess?: (links: string[], routes: ResolvedRoute[]) => void;
    onFailure?: (link: string) => void;
  }) => fields,
  checkAppLinkSuccess: (data: ResolvedRoute[], links: string[]) => ({data, links}),
  checkAppLinkFailure: () => undefined,
  navigateAction: (
    fields: {
      navigateTo?: string;
      navigateParams?: Fields;
      callback?: FollowUps;
      navigateToBackScreen?: boolean;
    } = {},
  ) => fields,
  setNavigateParams: (params: Fields) => ({params}),
  clearScreen: (screenKey: string) => ({screenKey}),
});

export const linkHandlers: StuffHandlers<typeof linkActions> = {
  OPEN_URL: state => ({...state, fetchingOpenUrl: true}),
  OPEN_URL_SUCCESS: state => ({...state, fetchingOpenUrl: false}),
  OPEN_URL_FAILURE: state => ({...state, fetchingOpenUrl: false}),
  CHECK_APP_LINK_SUCCESS: (state, {data, links}) => ({
    ...state,
    resolvedLinks: {
      ...state.resolvedLinks,
      // A link without an answer stays unknown and is asked again.
      ...Object.fromEntries(links.flatMap((link, i) => (data[i] ? [[link, data[i]]] : []))),
    },
  }),
};
