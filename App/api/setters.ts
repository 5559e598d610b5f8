import {AppConfig, apiUrls, userAgent} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {cookies} from 'App/platform/cookies';
import {clients} from './clients';
import {
  addABSegment,
  addGetParameter,
  addHeader,
  addVersion,
  isValidHeader,
  parsePair,
  setUserIp,
  userAgentOf,
} from './requestOverrides';

type ServiceAddress = {name: string; base_url?: string};

/** Clients whose headers `setHeader` changes. */
const HEADER_CLIENTS = [
  clients.v3,
  clients.v4,
  clients.mapi,
  clients.gateway,
  clients.manifest,
  clients.shuttle,
  clients.svc,
];

const TEST_BENCH = Constants.domainNameTestben.replace('https://', '').split('.')[0] as string;

/**
 * Returns the URL of a service. With a test server, never returns production's URL, because test
 * orders must not reach production.
 */
const getServiceUrl = (name: string, serverUrl: string, services: readonly ServiceAddress[]) => {
  const production = Constants.serviceList.find(service => service.name === name)?.base_url ?? '';
  const serviceUrl = services.find(service => service.name === name)?.base_url?.trim();
  const isTestServer = serverUrl !== AppConfig.baseUrl;
  if (isTestServer && (!serviceUrl || serviceUrl === production)) {
    return production.replace(/^https?:\/\/[^/]+/, serverUrl);
  }
  return serviceUrl || production;
};

/**
 * Sets a header for the `HEADER_CLIENTS`, or restores its default if `isOn` is false. Ignores
 * invalid headers. Nothing uses the result.
 */
const setHeader = (isOn: boolean, name: string, value = ''): true => {
  if (isValidHeader({name, value})) {
    for (const client of HEADER_CLIENTS) {
      if (isOn) {
        client.appendHeader(name, value);
      } else {
        client.resetHeader(name);
      }
    }
  }
  return true;
};

/**
 * Name of the header that `setNewHeader` has added to the `HEADER_CLIENTS`, so that it can be
 * removed again.
 */
let addedHeader = '';

const setUserAgent = (isOn: boolean, text?: string): true => setHeader(isOn, 'User-Agent', text);

/** Changes how further requests are sent, mostly for the developer menu. */
export const setters = {
  setHeader,
  setUserAgent,

  setVersion: (isOn: boolean, version = ''): void => {
    addVersion(isOn, version);
    setHeader(isOn, 'X-Tavi-Mobile-App-Version', version);
    setUserAgent(isOn, userAgentOf(version));
  },

  /** `header` has the form "name=value". */
  setNewHeader: (isOn: boolean, header?: string): void => {
    // Add the header in two ways, because neither reaches all clients: `addHeader` skips the
    // gateway, and `setHeader` skips clients such as `refund` and `gift`.
    addHeader(isOn, header);
    if (addedHeader) {
      setHeader(false, addedHeader);
    }
    const pair = isOn ? parsePair(header) : undefined;
    addedHeader = pair?.name ?? '';
    if (pair) {
      setHeader(true, pair.name, pair.value);
    }
  },

  /** `parameter` has the form "name=value". */
  setGetParameter: (isOn: boolean, parameter?: string): void => addGetParameter(isOn, parameter),

  setABSegment: (isOn: boolean, segment?: string): void => addABSegment(isOn, segment),

  changeUserIp: (isOn: boolean, ip?: string): void => setUserIp(isOn, ip),

  /** Adds the colour scheme to the `User-Agent` header of analytics requests. */
  setNewHeaderIvu: (colorMode: string): void =>
    clients.ivu.appendHeader('User-Agent', `${userAgent.default} / ${colorMode}`),

  /**
   * Switches all clients of the website to another server. `services` lists the services that have
   * their own URL.
   */
  setTestServer: (serverUrl: string, services: readonly ServiceAddress[] = []): void => {
    const mApi = `${serverUrl}/mapi`;
    Object.assign(apiUrls, {
      apiV3Url: `${serverUrl}/api/v3`,
      apiV4Url: `${serverUrl}/api/v4`,
      apiV6Url: `${serverUrl}/api/v6`,
      webSiteUrl: serverUrl,
      mApi,
      shuttleApiUrl: `${serverUrl}/shuttle-api`,
      svcApiUrl: `${serverUrl}/svc`,
    });
    clients.v3.setBaseURL(apiUrls.apiV3Url);
    clients.v4.setBaseURL(apiUrls.apiV4Url);
    clients.v6.setBaseURL(apiUrls.apiV6Url);
    clients.site.setBaseURL(apiUrls.webSiteUrl);
    clients.mapi.setBaseURL(mApi);
    clients.gateway.setBaseURL(mApi);
    clients.manifest.setBaseURL(serverUrl.includes(TEST_BENCH) ? AppConfig.mApiManifestTest : mApi);
    clients.shuttle.setBaseURL(apiUrls.shuttleApiUrl);
    clients.svc.setBaseURL(apiUrls.svcApiUrl);
    clients.refund.setBaseURL(getServiceUrl('refund', serverUrl, services));
    clients.gift.setBaseURL(getServiceUrl('gift', serverUrl, services));
  },

  /** `cookie` has the form "name=value". If `isOn` is false, the cookie is removed. */
  setCookie: async (isOn: boolean, cookie: string, url: string): Promise<void> => {
    const pair = cookie.includes('=') && parsePair(cookie);
    if (!pair) {
      return;
    }
    try {
      await (isOn ? cookies.set(url, pair) : cookies.remove(url, pair.name));
    } catch {
      // Ignore the error. Apart from developers' cookies, only one cookie is set here: it says that
      // a guest is an adult. If it is missing, the website asks the guest again.
    }
  },

  /** Returns the `Cookie` header. Undefined if the v3 and v4 APIs have different ones. */
  getCookie: (): string | undefined => {
    const {Cookie} = clients.v3.getHeaders();
    return Cookie === clients.v4.getHeaders().Cookie ? Cookie : undefined;
  },

  getBaseUrl: (): string => clients.v3.getBaseURL(),
};
