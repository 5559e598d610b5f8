import {type Ref, useRef} from 'react';
import {Platform} from 'react-native';
import {WebView, type WebViewProps} from 'react-native-webview';

export type WebPageProps = Omit<WebViewProps, 'onLoadStart' | 'onLoad'>;
export type WebPageHandle = Pick<WebView, 'goBack' | 'stopLoading' | 'injectJavaScript' | 'reload'>;

/**
 * Web page from a URL or from HTML. On Android, every page could use the camera, the microphone and
 * the location if the app may use them. Here, pages can't, unless the props allow it.
 */
export const WebPage = ({
  onShouldStartLoadWithRequest,
  onNavigationStateChange,
  ...props
}: WebPageProps & {ref?: Ref<WebView<object>>}) => {
  const blockedUrl = useRef<string>(undefined);
  return (
    <WebView<object>
      mediaCapturePermissionGrantType="deny"
      geolocationEnabled={false}
      {...props}
      onShouldStartLoadWithRequest={request => {
        const mayLoad = onShouldStartLoadWithRequest?.(request) ?? true;
        blockedUrl.current = mayLoad ? undefined : request.url;
        return mayLoad;
      }}
      // iOS calls this before it requests the page. `loading` is then false, because it still
      // describes the previous page.
      onLoadStart={({nativeEvent: state}) =>
        onNavigationStateChange?.({...state, loading: state.loading || Platform.OS === 'ios'})
      }
      onLoad={({nativeEvent: state}) => {
        // Android also calls this for pages that were blocked.
        if (state.url !== blockedUrl.current) {
          onNavigationStateChange?.(state);
        }
      }}
    />
  );
};
