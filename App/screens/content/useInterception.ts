import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import type {WebPageHandle, WebPageProps} from 'App/platform/WebPage';
import {stuffActions} from 'App/store/stuff';
import {type RefObject, useEffect, useRef} from 'react';
import {AppState} from 'react-native';
import {isOtherPage} from './isOtherPage';
import type {SitePageParams} from './SitePage';
import {shouldLoadInWebView} from './shouldLoadInWebView';

type InterceptionSettings = Pick<ScreenProps<'Info'>, 'navigation'> & {
  params: SitePageParams;
  page: RefObject<WebPageHandle | null>;
  /** Page in the web view. A new object means that the page reloads. */
  source: object;
};

type LoadRequest = Parameters<NonNullable<WebPageProps['onShouldStartLoadWithRequest']>>[0];

/**
 * Whether the address is an office document or an archive. Android downloads such files and keeps
 * the current page open, so the web view may load the address.
 */
const isDownload = (address: string) =>
  /\.(docx?|rtf|odt|xlsx?|csv|pptx?|zip|rar|7z)(?=$|[?#])/i.test(address);

/**
 * Returns a function that stops the loading of the web view after a short delay, and one that says
 * whether this is pending.
 */
const useDelayedStop = (page: InterceptionSettings['page'], source: object) => {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: don't stop another source
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      timer.current = undefined;
    },
    [source],
  );
  const stop = () => {
    timer.current = setTimeout(() => {
      timer.current = undefined;
      page.current?.stopLoading();
    }, TimeDelay.delay200);
  };
  return {stop, isStopping: () => timer.current !== undefined};
};

/**
 * Intercepts addresses that the web view opens:
 * - An address that contains `interceptUrl` closes the screen.
 * - With `interceptAllUrl`, links to other pages don't load in the web view.
 *
 * Intercepted addresses are passed to `onUrlIntercepted`. Without this callback, the app opens
 * them, but ignores `interceptUrl` unless `interceptAllUrl` is set.
 */
export const useInterception = ({params, navigation, page, source}: InterceptionSettings) => {
  const {interceptUrl, interceptAllUrl, onUrlIntercepted} = params;
  const dispatch = useAppDispatch();
  const {stop, isStopping} = useDelayedStop(page, source);
  /** Last address that `interceptOpened` has reported. Prevents repeated reports. */
  const lastReported = useRef<string>(undefined);
  /** False while the web view loads the first address. */
  const isPageOpen = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each source has its own first address
  useEffect(() => {
    isPageOpen.current = false;
  }, [source]);

  const openInApp = (address: string) => void dispatch(stuffActions.openUrl(address));
  const report = onUrlIntercepted ?? openInApp;
  const isForApp = (address: string) => !!interceptAllUrl && isOtherPage(address, params.url);
  const isUserHere = () => navigation.isFocused() && AppState.currentState === 'active';

  /** Closes the screen and reports the address, unless an address was already reported. */
  const closeScreen = (address: string) => {
    if (lastReported.current === undefined) {
      lastReported.current = address;
      navigation.goBack();
      report(address);
    }
  };

  /**
   * Stops the loading of a link, and reports it. If the user doesn't see this screen, returns the
   * web view to its previous page instead.
   */
  const stopLink = (address: string, isLoading: boolean) => {
    if (!isUserHere()) {
      page.current?.goBack();
      return;
    }
    // Each link causes several events. Report only the first one.
    const isRepeated = isStopping() || (lastReported.current === address && !isLoading);
    if (!isRepeated) {
      lastReported.current = address;
      stop();
      report(address);
    }
  };

  /** Handles an address that the web view is already opening. Returns whether it is intercepted. */
  const interceptOpened = (address: string, isLoading: boolean) => {
    // On Android, the web view reports a page only once it has replaced the previous one. So the
    // page is open, even if it is still loading.
    isPageOpen.current ||= !isLoading || !deviceConfig.isIOS;
    const hasReceiver = !!onUrlIntercepted || !!interceptAllUrl;
    if (hasReceiver && interceptUrl && address.includes(interceptUrl)) {
      closeScreen(address);
      return true;
    }
    if (isForApp(address)) {
      stopLink(address, isLoading);
      return true;
    }
    return false;
  };

  /** Whether the web view may load an address. Reports a link to another page instead. */
  const shouldLoad = (request: LoadRequest) => {
    const {url, navigationType, isTopFrame} = request;
    // Redirects of the first address, frames and submitted forms aren't links, so they may load.
    const isLink = isPageOpen.current && isTopFrame !== false && navigationType !== 'formsubmit';
    if (!isLink || !isForApp(url) || isDownload(url)) {
      return shouldLoadInWebView(request);
    }
    if (isUserHere()) {
      report(url);
    }
    return false;
  };

  return {interceptOpened, shouldLoad};
};
