import {type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {WebPageHandle, WebPageProps} from './WebPage';

/** Lets the page exchange messages with the app in the same way as on a phone. */
const BRIDGE = `<script>
  window.ReactNativeWebView = {postMessage: data => parent.postMessage(data, '*')};
  addEventListener('message', event => event.source === parent && (0, eval)(event.data));
</script>`;

const SANDBOX = 'allow-scripts allow-forms allow-popups';

/**
 * Web page in a frame. Browsers don't let the app read pages of other sites or run scripts in them.
 * The app can only exchange messages with a page that is given as HTML, and this page can't access
 * the app's data.
 */
export const WebPage = (props: WebPageProps & {ref?: Ref<WebPageHandle>}) => {
  const {source = {uri: ''}, ref, style, testID, accessibilityLabel} = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const isHtml = 'html' in source;
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');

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
    reload: () => {
      const {current} = frame;
      // Setting the same content again reloads the frame.
      if (current && isHtml) {
        current.srcdoc = current.srcdoc.slice();
      } else if (current) {
        current.src = current.src.slice();
      }
    },
  }));

  const receive = useEffectEvent(({source: sender, data}: MessageEvent) => {
    if (isHtml && sender === frame.current?.contentWindow && typeof data === 'string') {
      props.onMessage?.({nativeEvent: {data}} as Parameters<
        NonNullable<typeof props.onMessage>
      >[0]);
    }
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  // A frame fires `load` even if the page failed to load, so a separate request checks this.
  const address = 'uri' in source && props.renderError ? source.uri : undefined;
  useEffect(() => {
    if (!address) {
      return;
    }
    const request = new AbortController();
    fetch(address, {method: 'HEAD', mode: 'no-cors', signal: request.signal}).catch(() => {
      if (!request.signal.aborted) {
        setState('failed');
      }
    });
    return () => request.abort();
  }, [address]);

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
          setState(previous => (previous === 'failed' ? previous : 'loaded'));
          run(props.injectedJavaScript);
          props.onLoadEnd?.(event as never);
        }}
        style={FILLING}
      />
      {state === 'loading' && props.renderLoading?.()}
      {state === 'failed' && props.renderError?.(undefined, 0, '')}
    </View>
  );
};

const styles = StyleSheet.create({
  // Pages without a background of their own expect a white one.
  box: {flexGrow: 1, backgroundColor: 'white'},
});
const FILLING = StyleSheet.flatten({width: '100%', height: '100%', borderWidth: 0}) as object;
