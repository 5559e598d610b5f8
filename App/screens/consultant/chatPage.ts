import {userAgent, webViewHeaders} from 'App/config/AppConfig';
import {toBase64} from 'App/helpers/text/base64';
import type {WebPageProps} from 'App/platform/WebPage';

/** The site's own chat, which asks who opens it. */
export const getChatPage = (serverUrl: string): WebPageProps['source'] => ({
  uri: `${serverUrl}/feedback-chat/?userAgent=${toBase64(userAgent.default)}`,
  headers: webViewHeaders,
});
