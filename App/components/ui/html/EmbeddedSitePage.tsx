import {Loader} from 'App/components/ui/loading/Loader';
import {Constants} from 'App/config/Constants';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useSitePage} from 'App/platform/sitePage';
import {WebPage, type WebPageProps} from 'App/platform/WebPage';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type ReactElement, useRef, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';

type EmbeddedSitePageProps = Pick<WebPageProps, 'source' | 'userAgent'> & {
  /**
   * Height until the page reports its own. In browsers, some sites don't let the app read their
   * pages. These pages keep the initial height and scroll.
   */
  initialHeight: number;
  /** Pixels to hide at the end of the page, for example the site's footer. */
  cutEnd?: number;
  /** Must cover the web view's own error message. */
  renderError: (retry: () => void) => ReactElement;
  /**
   * Called with 1 for the next page and -1 for the previous one. Only called in browsers, where
   * touches on a website don't reach the app's own gesture handlers.
   */
  onSwipe?: (step: number) => void;
};

/**
 * Reports the page's height whenever it changes, and links that the user presses. With `flow-root`,
 * the body's height includes all margins.
 */
const SCRIPT = `
  document.body.style.margin = '0px';
  document.body.style.display = 'flow-root';
  document.body.style.overflow = 'hidden';
  document.body.style.minWidth = '0px';
  const post = data => window.ReactNativeWebView.postMessage(JSON.stringify(data));
  document.addEventListener('click', event => {
    const link = event.target.closest('a[href]');
    if (link) {
      event.preventDefault();
      post({href: link.getAttribute('href')});
    }
  });
  const postHeight = () => post({height: document.body.scrollHeight});
  new ResizeObserver(postHeight).observe(document.body);
  postHeight();
`;

/**
 * Reports horizontal swipes. Also prevents the browser from using these swipes to leave the app's
 * page.
 */
const SWIPES = `
  document.documentElement.style.touchAction = 'pan-y';
  let swipeStart;
  addEventListener('pointerdown', event => {
    swipeStart = event;
  });
  addEventListener('pointerup', ({pointerType, clientX, clientY}) => {
    const distance = clientX - swipeStart?.clientX;
    if (pointerType === 'touch' && Math.abs(distance) > Math.max(20, Math.abs(clientY - swipeStart.clientY))) {
      post({swipe: -Math.sign(distance)});
    }
  });
`;

const readMessage = (text: string): {height?: unknown; href?: unknown; swipe?: unknown} => {
  try {
    return Object(JSON.parse(text));
  } catch {
    return {};
  }
};

/**
 * Page of the marketplace's website as part of a screen. It is as high as its content, so that only
 * the screen scrolls. The app opens pressed links, instead of loading them here.
 */
export const EmbeddedSitePage = (props: EmbeddedSitePageProps) => {
  const {initialHeight, cutEnd = 0, renderError, onSwipe} = props;
  const dispatch = useAppDispatch();
  const [height, setHeight] = useState(0);
  const [attempt, setAttempt] = useState(0);
  const source = useSitePage(props.source, attempt);
  const hasLoaded = useRef(false);
  const retry = () => {
    hasLoaded.current = false;
    setAttempt(attempt + 1);
  };
  const handleMessage = (text: string) => {
    const message = readMessage(text);
    if (typeof message.height === 'number' && message.height > 0) {
      setHeight(message.height);
    }
    if (typeof message.href === 'string') {
      dispatch(stuffActions.openUrl(message.href));
    }
    if (message.swipe === 1 || message.swipe === -1) {
      onSwipe?.(message.swipe);
    }
  };
  const scripts = [
    Constants.injectDisabeZoomJsvaScript,
    SCRIPT,
    // End the script with a value, because native web views require one.
    Platform.OS === 'web' && onSwipe ? SWIPES : 'true',
  ];
  return (
    // Set the height here, because a native web view always fills its parent.
    <View style={{height: height ? Math.max(0, height - cutEnd) : initialHeight}} testID="sitePart">
      {source ? (
        <WebPage
          key={attempt}
          source={source}
          userAgent={props.userAgent}
          style={ApplicationStyles.flex}
          scrollEnabled={false}
          injectedJavaScript={scripts.join(';')}
          // Allow redirects until the page has loaded, then block other pages. Frames, such as
          // videos, may always load.
          onShouldStartLoadWithRequest={({isTopFrame}) =>
            isTopFrame === false || !hasLoaded.current
          }
          onLoadEnd={() => {
            hasLoaded.current = true;
          }}
          allowsInlineMediaPlayback
          allowsFullscreenVideo
          setSupportMultipleWindows={false}
          startInLoadingState
          renderLoading={() => <Loader style={StyleSheet.absoluteFill} />}
          renderError={() => renderError(retry)}
          onMessage={({nativeEvent}) => handleMessage(nativeEvent.data)}
        />
      ) : (
        <Loader style={StyleSheet.absoluteFill} />
      )}
    </View>
  );
};
