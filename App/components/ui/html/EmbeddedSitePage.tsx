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
  /** Until the page tells its own. A browser never learns that of another site: there the page scrolls by itself. */
  initialHeight: number;
  /** How much of the page's end is left out. */
  cutEnd?: number;
  /** Has to cover what the system says there. */
  renderError: (retry: () => void) => ReactElement;
  /** 1 leads on, -1 back. In browsers no gesture around the page hears of a finger on it. */
  onSwipe?: (step: number) => void;
};

/**
 * Tells how high the page is, whenever that changes, and which links are pressed. The body holds all margins,
 * so that its height is that of the page.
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
  const tell = () => post({height: document.body.scrollHeight});
  new ResizeObserver(tell).observe(document.body);
  tell();
`;

/** Left to the browser, a swipe sideways would leave the app's page. */
const SWIPES = `
  document.documentElement.style.touchAction = 'pan-y';
  let begun;
  addEventListener('pointerdown', event => {
    begun = event;
  });
  addEventListener('pointerup', ({pointerType, clientX, clientY}) => {
    const way = clientX - begun?.clientX;
    if (pointerType === 'touch' && Math.abs(way) > Math.max(20, Math.abs(clientY - begun.clientY))) {
      post({swipe: -Math.sign(way)});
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

/** A page of the marketplace's site as a part of one of the app's: as high as it is, and the app opens its links. */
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
  const scripts = [
    Constants.injectDisabeZoomJsvaScript,
    SCRIPT,
    Platform.OS === 'web' && onSwipe ? SWIPES : 'true',
  ];
  return (
    // On phones a page has no height of its own where its surroundings are limited in theirs.
    <View style={{height: height ? Math.max(0, height - cutEnd) : initialHeight}} testID="sitePart">
      {source ? (
        <WebPage
          key={attempt}
          source={source}
          userAgent={props.userAgent}
          style={ApplicationStyles.flex}
          scrollEnabled={false}
          injectedJavaScript={scripts.join(';')}
          // Its address may lead on to another; after that it stays. Videos stand in frames of their own.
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
          onMessage={({nativeEvent}) => {
            const message = readMessage(nativeEvent.data);
            if (typeof message.height === 'number' && message.height > 0) {
              setHeight(message.height);
            }
            if (typeof message.href === 'string') {
              dispatch(stuffActions.openUrl(message.href));
            }
            if (message.swipe === 1 || message.swipe === -1) {
              onSwipe?.(message.swipe);
            }
          }}
        />
      ) : (
        <Loader style={StyleSheet.absoluteFill} />
      )}
    </View>
  );
};
