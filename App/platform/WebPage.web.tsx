import {
  type Ref,
  type RefObject,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {StyleSheet, View} from 'react-native';
import type {WebPageHandle, WebPageProps} from './WebPage';

/** Lets the page exchange messages with the app in the same way as on a phone. */
const BRIDGE = `<script>
  window.ReactNativeWebView = {postMessage: data => parent.postMessage(data, '*')};
  addEventListener('message', event => event.source === parent && (0, eval)(event.data));
</script>`;

const SANDBOX = 'allow-scripts allow-forms allow-popups';

/**
 * Whether a page can't be reached. A separate request checks this, because a frame fires `load`
 * even if its page has failed to load. Without an address, nothing is checked.
 */
const useIsUnreachable = (address?: string) => {
  const [isUnreachable, setIsUnreachable] = useState(false);
  useEffect(() => {
    if (!address) {
      return;
    }
    const request = new AbortController();
    fetch(address, {method: 'HEAD', mode: 'no-cors', signal: request.signal}).catch(() => {
      if (!request.signal.aborted) {
        setIsUnreachable(true);
      }
    });
    return () => request.abort();
  }, [address]);
  return isUnreachable;
};

/** Reloads the frame by setting its content again: HTML, or the URL of a page. */
const reloadFrame = (frame: HTMLIFrameElement | null, isHtml: boolean) => {
  if (frame && isHtml) {
    frame.srcdoc = frame.srcdoc.slice();
  } else if (frame) {
    frame.src = frame.src.slice();
  }
};

const useMessages = (
  frame: RefObject<HTMLIFrameElement | null>,
  onMessage: WebPageProps['onMessage'],
) => {
  const receive = useEffectEvent(({source, data}: MessageEvent) => {
    if (source === frame.current?.contentWindow && typeof data === 'string') {
      onMessage?.({nativeEvent: {data}} as Parameters<NonNullable<typeof onMessage>>[0]);
    }
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);
};

/**
 * Web page in a frame. Browsers don't let the app read pages of other sites or run scripts in them.
 * The app can only exchange messages with a page that is given as HTML, and this page can't access
 * the app's data.
 */
export const WebPage = (props: WebPageProps & {ref?: Ref<WebPageHandle>}) => {
  const {source = {uri: ''}, ref, style, testID, accessibilityLabel} = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const isHtml = 'html' in source;
  const [hasLoaded, setHasLoaded] = useState(false);
  const hasFailed = useIsUnreachable('uri' in source && props.renderError ? source.uri : undefined);

  /** Sends a script to the page, where `BRIDGE` runs it. */
  const run = (script?: string) => {
    if (isHtml && script) {
      frame.current?.contentWindow?.postMessage(script, '*');
    }
  };
  useImperativeHandle(ref, () => ({
    goBack: () => undefined,
    stopLoading: () => undefined,
    injectJavaScript: run,
    reload: () => reloadFrame(frame.current, isHtml),
  }));
  useMessages(frame, isHtml ? props.onMessage : undefined);

  return (
    <View style={[styles.box, style]} testID={testID}>
      <iframe
        ref={frame}
        title={accessibilityLabel ?? 'Страница'}
        allow={props.allowsFullscreenVideo ? 'autoplay; encrypted-media; fullscreen' : undefined}
        {...(isHtml
          ? {srcDoc: BRIDGE + source.html, sandbox: SANDBOX}
          : {src: source.uri, sandbox: `${SANDBOX} allow-same-origin`})}
        onLoad={event => {
          setHasLoaded(true);
          run(props.injectedJavaScript);
          props.onLoadEnd?.(event as never);
        }}
        style={FILLING}
      />
      {!hasLoaded && !hasFailed && props.renderLoading?.()}
      {hasFailed && props.renderError?.(undefined, 0, '')}
    </View>
  );
};

const styles = StyleSheet.create({
  // White, because pages that set no background expect a white one.
  box: {flexGrow: 1, backgroundColor: 'white'},
});
const FILLING = StyleSheet.flatten({width: '100%', height: '100%', borderWidth: 0}) as object;
