import type {Ref} from 'react';
import {WebView, type WebViewProps} from 'react-native-webview';

export type WebPageProps = WebViewProps;
export type WebPageHandle = Pick<WebView, 'goBack' | 'stopLoading' | 'injectJavaScript' | 'reload'>;

/**
 * A web page with its own scripts, by its address or as HTML. Android would let each page use the camera, the
 * microphone and the location as soon as the app itself may. Here none may, unless its props allow it.
 */
export const WebPage = (props: WebPageProps & {ref?: Ref<WebView<object>>}) => (
  <WebView<object> mediaCapturePermissionGrantType="deny" geolocationEnabled={false} {...props} />
);
