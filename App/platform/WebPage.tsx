import {type Ref, useRef} from 'react';
import {Platform} from 'react-native';
import {WebView, type WebViewProps} from 'react-native-webview';

export type WebPageProps = Omit<WebViewProps, 'onLoadStart' | 'onLoad'>;
export type WebPageHandle = Pick<WebView, 'goBack' | 'stopLoading' | 'injectJavaScript' | 'reload'>;

/**
 * A web page with its own scripts, by its address or as HTML. Android would let each page use the camera, the
 * microphone and the location as soon as the app itself may. Here none may, unless its props allow it.
 */
export const WebPage = ({
  onShouldStartLoadWithRequest,
  onNavigationStateChange,
  ...props
}: WebPageProps & {ref?: Ref<WebView<object>>}) => {
  const refused = useRef<string>(undefined);
  return (
    <WebView<object>
      mediaCapturePermissionGrantType="deny"
      geolocationEnabled={false}
      {...props}
      onShouldStartLoadWithRequest={request => {
        const mayLoad = onShouldStartLoadWithRequest?.(request) ?? true;
        refused.current = mayLoad ? undefined : request.url;
        return mayLoad;
      }}
      // iPhones tell of a page before they ask for it, and say that it has loaded: they mean the one before it.
      onLoadStart={({nativeEvent: state}) =>
        onNavigationStateChange?.({...state, loading: state.loading || Platform.OS === 'ios'})
      }
      onLoad={({nativeEvent: state}) => {
        // Android says so of a page, too, that it was told not to load.
        if (state.url !== refused.current) {
          onNavigationStateChange?.(state);
        }
      }}
    />
  );
};
