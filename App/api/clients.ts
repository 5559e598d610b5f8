import {AppConfig, apiUrls, userAgent} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {isOwnUrl} from 'App/helpers/navigation/links';
import {ApiClientWrapped} from './ApiClientWrapped';
import {cartResponseTransform} from './cartResponseTransform';
import {recordGatewayResponse, recordResponse} from './recordResponse';
import type {ApiRequest} from './request';
import {getParameterRequestTransform, userIpRequestTransform} from './requestOverrides';
import {
  breadcrumbsResponseTransform,
  getDeliveryTypesResponseTransform,
  reviewResponseTransform,
  settlementResponseTransform,
} from './responseTransforms';

const JSON_HEADERS = {
  Accept: 'application/json',
  'Content-Type': 'application/json; charset=UTF-8',
};

const DEFAULT_HEADERS = {
  ...JSON_HEADERS,
  'User-Agent': userAgent.default,
  'Cache-Control': 'no-cache',
  Referer: Constants.shortDomainName,
  Connection: 'keep-alive',
  'X-Tavi-Mobile-App-Version': deviceConfig.appVersion,
  ...(deviceConfig.hasOnlyHMS && {'X-Tavi-Mobile-App-Device': 'huawei'}),
};

/** Settings that most of the marketplace's own services share. */
const MARKETPLACE = {
  headers: DEFAULT_HEADERS,
  withCookies: true,
  requestTransforms: [getParameterRequestTransform],
  record: recordResponse,
};

/** Developers can add headers to these requests, but no query parameters. */
const GATEWAY = {
  ...MARKETPLACE,
  baseURL: apiUrls.mApi,
  requestTransforms: [],
  record: recordGatewayResponse,
};

/**
 * URLs in server-driven blocks can lead to any host. Only the marketplace's own hosts may receive
 * the app's headers and cookies.
 */
const customRequestTransform = (request: ApiRequest): ApiRequest =>
  isOwnUrl(request.baseURL ?? '')
    ? getParameterRequestTransform({
        ...request,
        withCookies: true,
        headers: {...DEFAULT_HEADERS, ...request.headers},
      })
    : request;

export const clients = {
  v3: new ApiClientWrapped({
    ...MARKETPLACE,
    baseURL: apiUrls.apiV3Url,
    requestTransforms: [userIpRequestTransform, getParameterRequestTransform],
    responseTransforms: [
      cartResponseTransform,
      reviewResponseTransform,
      settlementResponseTransform,
    ],
  }),
  v4: new ApiClientWrapped({
    ...MARKETPLACE,
    baseURL: apiUrls.apiV4Url,
    requestTransforms: [userIpRequestTransform, getParameterRequestTransform],
    responseTransforms: [getDeliveryTypesResponseTransform],
  }),
  v6: new ApiClientWrapped({
    ...MARKETPLACE,
    baseURL: apiUrls.apiV6Url,
    responseTransforms: [breadcrumbsResponseTransform],
  }),
  /** Pages of the website, not its API. */
  site: new ApiClientWrapped({
    ...MARKETPLACE,
    baseURL: apiUrls.webSiteUrl,
    acceptsAnyResponse: true,
  }),
  mapi: new ApiClientWrapped({...MARKETPLACE, baseURL: apiUrls.mApi}),
  /** The mobile API, without the query parameters that developers can add. */
  gateway: new ApiClientWrapped(GATEWAY),
  /** Separate from `gateway`, because the manifest of test benches has another URL. */
  manifest: new ApiClientWrapped(GATEWAY),
  shuttle: new ApiClientWrapped({...MARKETPLACE, baseURL: apiUrls.shuttleApiUrl}),
  svc: new ApiClientWrapped({...MARKETPLACE, baseURL: apiUrls.svcApiUrl}),
  refund: new ApiClientWrapped({...MARKETPLACE, baseURL: `${apiUrls.webSiteUrl}/sapi/refund/v1`}),
  gift: new ApiClientWrapped({...MARKETPLACE, baseURL: `${apiUrls.giftUrl}/api/v1`}),
  lumari: new ApiClientWrapped({...MARKETPLACE, baseURL: AppConfig.lumariApiUrl}),
  ivu: new ApiClientWrapped({
    baseURL: AppConfig.ivuApiUrl,
    headers: {'User-Agent': userAgent.default},
    withCookies: true,
    acceptsAnyResponse: true,
  }),
  imageSearch: new ApiClientWrapped({baseURL: AppConfig.imageSearchUrl}),
  mindbox: new ApiClientWrapped({
    baseURL: apiUrls.mindboxApiUrl,
    headers: {...JSON_HEADERS, 'User-Agent': userAgent.default},
    record: recordResponse,
  }),
  /** `custom` and `social` have no base URL. Each request sets its own. */
  custom: new ApiClientWrapped({
    baseURL: '',
    headers: JSON_HEADERS,
    requestTransforms: [customRequestTransform],
    record: recordResponse,
  }),
  social: new ApiClientWrapped({baseURL: ''}),
};
