import {WebView, type WebViewProps} from 'react-native-webview';

export type WebPageProps = WebViewProps;
export type WebPageHandle = Pick<WebView, 'goBack' | 'stopLoading' | 'injectJavaScript' | 'reload'>;

/** A web page with its own scripts, by its address or as HTML. */
export const WebPage = WebView;
