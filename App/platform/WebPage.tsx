import {WebView, type WebViewProps} from 'react-native-webview';

export type WebPageProps = WebViewProps;
export type WebPageHandle = Pick<WebView, 'goBack' | 'stopLoading' | 'injectJavaScript' | 'reload'>;

/** Whether the app learns of the addresses that a page leads to. */
export const canFollowPages = true;

/** A web page with its own scripts, by its address or as HTML. */
export const WebPage = WebView;
