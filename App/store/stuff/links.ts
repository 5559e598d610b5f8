import type {ResolvedRoute} from 'App/api/records/app';
import type {Fields} from 'App/helpers/server/coerce';
import {createActions} from 'App/store/actions';
import type {FollowUps, StuffHandlers} from './state';

/** How to open a link, and additional params for the page that it opens. */
export type LinkParams = {
  /** Analytics keep the previous referrer. */
  withoutSetReferer?: boolean;
  /**
   * Set if the link comes from outside the app. It opens even if the user has gone to another page
   * in the meantime.
   */
  isOpenedFromUrl?: boolean;
  /**
   * Set for the link to the brand in an item's characteristics. The linked page opens on top of the
   * item's page, unless it is the `Promotions` screen.
   */
  routeBack?: 'ItemView';

  pageType?: string;
  viewtype?: string;
  isBlock?: boolean;
  fullUrlPath?: string;
  trademarkSlug?: string;
  sort?: string;
  isOpenedFromMain?: boolean;
  /** If the link opens in a web view, the back button goes through the pages visited there. */
  recordPages?: boolean;
  /** For analytics: the story that contains the link. */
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
      // Skip links for which the response has no route, so that they are requested again.
      ...Object.fromEntries(links.flatMap((link, i) => (data[i] ? [[link, data[i]]] : []))),
    },
  }),
};
