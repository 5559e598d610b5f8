import {Loader} from 'App/components/ui/loading/Loader';
import {webViewHeaders} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {WebPage} from 'App/platform/WebPage';
import {stuffActions} from 'App/store/stuff';
import {useState} from 'react';
import {Platform, StyleSheet} from 'react-native';

/**
 * Phones: as for a short description, until it is known to be long. A browser doesn't tell how high another
 * site's page is: there it scrolls by itself.
 */
const UNKNOWN_HEIGHT = Platform.OS === 'web' ? 480 : 150;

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
    event.preventDefault();
    if (link) post({href: link.getAttribute('href')});
  });
  const tell = () => post({height: document.body.scrollHeight});
  new ResizeObserver(tell).observe(document.body);
  tell();
  true;
`;

const readMessage = (text: string): {height?: unknown; href?: unknown} => {
  try {
    return Object(JSON.parse(text));
  } catch {
    return {};
  }
};

/** The description as the marketplace's site has it. Its links are opened by the app. */
export const DescriptionPage = ({itemSid}: {itemSid?: number}) => {
  const dispatch = useAppDispatch();
  const serverUrl = useAppSelector(({settings}) => settings.serverUrl);
  const scheme = useIsDarkMode() ? 'dark' : 'light';
  const [height, setHeight] = useState(UNKNOWN_HEIGHT);
  const uri = `${serverUrl}/product-description/${itemSid}/?force-theme=${scheme}`;
  return (
    <WebPage
      source={{uri, headers: webViewHeaders}}
      style={{height}}
      scrollEnabled={false}
      injectedJavaScript={`${Constants.injectDisabeZoomJsvaScript};${SCRIPT}`}
      // Videos stand in frames of their own.
      onShouldStartLoadWithRequest={({url, isTopFrame}) => isTopFrame === false || url === uri}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      setSupportMultipleWindows={false}
      startInLoadingState
      renderLoading={() => <Loader style={StyleSheet.absoluteFill} />}
      onMessage={({nativeEvent}) => {
        const message = readMessage(nativeEvent.data);
        if (typeof message.height === 'number' && message.height > 0) {
          setHeight(message.height);
        }
        if (typeof message.href === 'string') {
          dispatch(stuffActions.openUrl(message.href));
        }
      }}
    />
  );
};
