import {type Ref, useRef} from 'react';
import {Platform} from 'react-native';
import {WebView, type WebViewProps} from 'react-native-webview';

export type WebPageProps = WebViewProps;
export type WebPageHandle = Pick<WebView, 'goBack' | 'stopLoading' | 'injectJavaScript' | 'reload'>;

/**
 * A web page with its own scripts, by its address or as HTML. Android would let each page use the camera, the
 * microphone and the location as soon as the app itself may. Here none may, unless its props allow it.
 */
export const WebPage = ({
  onLoadStart,
  onNavigationStateChange,
  ...props
}: WebPageProps & {ref?: Ref<WebView<object>>}) => {
  const isStart = useRef(false);
  return (
    <WebView<object>
      mediaCapturePermissionGrantType="deny"
      geolocationEnabled={false}
      {...props}
      onLoadStart={event => {
        // iPhones tell of a page before they ask for it, and say of the one before it that it has loaded.
        isStart.current = Platform.OS === 'ios';
        onLoadStart?.(event);
      }}
      onNavigationStateChange={state => {
        const loading = state.loading || isStart.current;
        isStart.current = false;
        onNavigationStateChange?.({...state, loading});
      }}
    />
  );
};
