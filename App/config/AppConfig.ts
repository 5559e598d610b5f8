import {Platform} from 'react-native';
import {Constants} from './Constants';
import {table} from './constants/table';
import {deviceConfig} from './deviceConfig';
import {settings} from './settings';

/** Entry of the request log for developers. */
export type RecordedResponse = {
  id: number;
  url: string;
  method?: string;
  requestParams?: Record<string, unknown>;
  status?: number;
  duration?: number;
  date?: string;
  /** Top-level fields of the response, each as JSON. */
  response: Record<string, string>;
};

/**
 * The last failed request, apart from 404 responses. All fields are empty strings until a request
 * fails.
 */
type LastErrorResponse = {
  url: string;
  method?: string;
  status?: number | '';
  problem?: string | null;
  duration?: number | '';
  date?: string;
  /** The response body as JSON. */
  response: string;
};

const siteUrl = Constants.domainName;
const {isIOS, appVersion, buildNumber} = deviceConfig;

const withQuery = (url: string, query: Record<string, string>) =>
  `${url}?${Object.entries(query)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&')}`;

/** Social sign-in providers. `url` is the sign-in page if the server doesn't specify one. */
const authClients = table({
  vk: {oauthSourceId: 2},
  mailru: {
    oauthSourceId: 6,
    url: withQuery(`https://${settings.mailruAuthHost}/oauth/authorize`, {
      client_id: settings.mailruClientId,
      response_type: 'token',
      redirect_uri: `${siteUrl}/oauth/?authclient=mailru`,
      permissions: 'GET_EMAIL',
    }),
    api: `https://${settings.mailruApiHost}/platform/api`,
    apiParams: {method: 'users.getInfo', app_id: settings.mailruClientId},
    clientPrivate: settings.mailruPrivateKey,
  },
  odnoklassniki: {
    oauthSourceId: 4,
    url: withQuery(`https://${settings.okAuthHost}/oauth/authorize`, {
      fields: 'email',
      client_id: settings.okClientId,
      scope: 'GET_EMAIL,LONG_ACCESS_TOKEN',
      response_type: 'token',
      redirect_uri: `${siteUrl}/oauth/?authclient=odnoklassniki`,
      layout: 'm',
    }),
    api: `https://${settings.okApiHost}/fb.do`,
    apiParams: {method: 'users.getCurrentUser', application_key: settings.okApplicationKey},
    clientSecret: settings.okClientSecret,
  },
  yandex: {
    oauthSourceId: 7,
    url: withQuery(`https://${settings.yandexAuthHost}/authorize`, {
      response_type: 'token',
      client_id: settings.yandexClientId,
      redirect_uri: `${siteUrl}/oauth/?authclient=yandex`,
    }),
    api: `https://${settings.yandexApiHost}/info`,
  },
  sberid: {oauthSourceId: 10},
  tinkoff: {oauthSourceId: 11},
  mts: {oauthSourceId: 47},
});

/** Fields to request from the site's API. */
const fields = {
  item: 'id,sid,name,img,photos,comments_count,mean_rating,attrs,is_gift,price_unit,price,price_per_square_meter,is_price_fixed,wholesale_price,giftRulesText,is_adult,is_protected,trademark,country,size,is_item_description_hidden,category_id,certificateTypeText,series,files,groupedAttrs,is_exclusive,ext_description,supplier_code,price_per_linear_meter,in_box,inBoxPluralNameFormat,boxtype,box_depth,box_height,box_width,weight,video_file_url,offer,discountPercent,has_special_offer,is_remote_store,certificate_type_id,modifier,has_discount,price_max,itemUrl,extra_notices,wholesale_description,badges,markdown_reason,special_offer_badge_label,qty,wholesale_price_unit,stuff,isbn,is_available_in_vurov,photo_3d_urls,has_stretched_photo,nestedUnit',
  user: 'id,person_type,name,email,phone,district_id,settlement_id,is_mature,jp_organizer_name,is_mobile_developer,active_jp_purchase,has_counterparty,jp_can_self_purchase,photo_url,oauth,is_bonus_enabled',
  userContact: 'id,value',
  category:
    'id,name,path,level,is_leaf,svg_icon,h2_title,full_slug,photo,name_alias,items_parent_count,upper_text,icon,tree_id,is_adult,is_block_design,is_only_for_legal_entities',
  currency: 'id,name,grapheme,description,rate',
  type: 'id,name,type',
  userDeliveryAddress: 'id,name,settlement_id,street,house_num,postal_code,flat_num,kladr_id',
  volumeDiscount:
    'id,name,announce,description,started_at,expired_at,image_url,first_step_text,slug',
  fastFilters: 'id,name,slug,filters',
  counterParty: 'id,inn,name',
  itemReview:
    'id,rating_id,message,is_anonymously,created_at,user_id,user.name,user.email,item_comment_status,item_comment_photos,has_item_purchased,count_reaction_positive,count_reaction_negative,user_reaction,message_reply,moderator_comment,not_rated,modifier_info,modifiers_info,only_raiting_review,item.id,item.sid,item.photoUrl,item.name',
  unavailableCart:
    'item_id,item_sid,item.name,item.img,item.is_adult,item.is_protected,is_balanced,category_id',
} as const;

/** URLs, limits and a few values that change at runtime. */
export const AppConfig = {
  baseUrl: siteUrl,
  apiV3Url: `${siteUrl}/api/v3`,
  ivuApiUrl: `https://${settings.ivuHost}`,
  lumariApiUrl: `https://${settings.lumariHost}/api/v2`,
  mApiManifestTest: `https://${settings.developmentHost}/mapi`,
  imageSearchUrl: `https://${settings.imageSearchHost}:5000`,
  loginByHashUrl: `${siteUrl}/login-by-hash/`,
  refundListApiUrl: '/mapi/refund/v1/counterparties-list-view',
  refundScanPassportApiUrl: '/mapi/refund/v1/scan-passport',

  qtyInputMaxLength: 5,
  charsCountForCitySearch: 3,
  /**
   * Milliseconds. Automated runs get more time, because their machines are slow. This is a getter,
   * because `isDetox` is set after this module has loaded.
   */
  get restApiDefaultTimeOut() {
    return deviceConfig.isDetox ? 20000 : 10000;
  },
  maxCountPhoto: 10,
  maxFirebaseParamLenght: 99,
  idenitityCookie: 'VIVAZEDEDUZ',
  /** JPEG quality of photos, from 0 to 1. */
  imageQuality: 0.6,
  /**
   * Longest side of photos from the photo library, in pixels. Photo search uses the larger
   * `Constants.maxImageSize`.
   */
  maxImageSize: 700,
  detoxIvuUid: 'iaigtvmd-ysmq',
  mindboxEndpoint: isIOS ? 'Tavimart-ios' : 'Tavimart-android',
  mindboxSecretKey: isIOS ? settings.mindboxSecretKeyIos : settings.mindboxSecretKeyAndroid,
  authClients,
  /**
   * Known versions of the persisted state. New state is saved as version `clearUserRedux`. State
   * with an unknown version is deleted.
   */
  reducerVersions: {
    updateUserWish: '29.0',
    removeFcm: '30.0',
    removeBiometry: '31.0',
    clearUserRedux: '32.0',
    updateUserRedux: '33.0',
  },
  fields,

  isAnalyticsActive: true,
  /** Whether the last signed-in user is a developer of the app. If so, requests are logged. */
  isDeveloper: false,
  successResponse: [] as RecordedResponse[],
  errorResponse: [] as RecordedResponse[],
  lastErrorResponse: {
    url: '',
    method: '',
    status: '',
    problem: '',
    duration: '',
    response: '',
    date: '',
  } as LastErrorResponse,
  /** Whether the bank's payment SDK is available and ready to pay. */
  _isReadyForSPay: false,
  /** One of `Constants.adTrackingStatus`. Only set on iOS. */
  adTrackingStatus: '',
};

/** Base URLs of the HTTP clients. Choosing a test server replaces the site's URLs. */
export const apiUrls = {
  apiV3Url: AppConfig.apiV3Url,
  apiV4Url: `${siteUrl}/api/v4`,
  apiV6Url: `${siteUrl}/api/v6`,
  webSiteUrl: siteUrl,
  mApi: `${siteUrl}/mapi`,
  giftUrl: `https://${settings.giftHost}`,
  mindboxApiUrl: `https://${settings.mindboxHost}/v3`,
  shuttleApiUrl: `${siteUrl}/shuttle-api`,
  svcApiUrl: `${siteUrl}/svc`,
};

const defaultUserAgent = `ZV mobile app (${Platform.OS} ${appVersion}/${buildNumber})`;

export const userAgent = {default: defaultUserAgent, web: `WebView ${defaultUserAgent}`} as const;

/** Web views send these headers only with their first request, not when the user follows a link. */
export const webViewHeaders = {'X-Tavi-Mobile-App-Version': appVersion} as const;

/** Path prefixes of the mobile API's services. */
export const nexoTypes = {
  goodsV1: '/goods/v1',
  usersV1: '/users/v1',
  orderFeedbackV1: '/order-feedback/v1',
  categoryV1: '/category-page/v1',
  collectionNameTips: '/collection-name-tips/v1',
  reviewsV1: '/reviews/v1',
  recommendationsV1: '/recommendations/v1',
  trademarksV1: '/trademarks/v1',
  trademarkPageV1: '/trademark-page/v1',
  catalogV1: '/catalog/v1',
  claimsV1: '/claims/v1',
  ordersV1: '/orders/v1',
  orderV1: '/order/v1',
  personalDiscountsV1: '/personal-discount/v1',
  checkout: '/checkout/v1',
  counterpartyV1: '/counterparty/v1',
} as const;
