import {userAgent, webViewHeaders} from 'App/config/AppConfig';
import {Base64} from 'App/helpers/text/base64';
import type {WebPageProps} from 'App/platform/WebPage';

type Chat = {serverUrl: string; isDarkMode: boolean};

export const getChatPageSource = ({serverUrl}: Chat): WebPageProps['source'] => ({
  uri: `${serverUrl}/feedback-chat/?userAgent=${Base64.btoa(userAgent.default)}`,
  headers: webViewHeaders,
});
