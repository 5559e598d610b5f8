import {secretKeys} from './secretKeys';

/**
 * Settings that can differ between builds. `.env.example` describes each of them. Hosts have
 * defaults, so that the app runs without a `.env` file. Credentials have none. Write each
 * `process.env.EXPO_PUBLIC_…` in full, because the bundler replaces it with its value.
 */
export const settings = {
  ...secretKeys,
  installerPackageName: process.env.EXPO_PUBLIC_INSTALLER_PACKAGE_NAME || 'com.android.vending',
  managerPhone: process.env.EXPO_PUBLIC_MANAGER_PHONE || '8 800 000-00-00',
  purchaseEmail: process.env.EXPO_PUBLIC_PURCHASE_EMAIL || 'sp@tavimart.ru',
  purchasePhoneExtension: process.env.EXPO_PUBLIC_PURCHASE_PHONE_EXTENSION || '1',
  siteDomain: process.env.EXPO_PUBLIC_SITE_DOMAIN || 'tavimart.ru',
  siteHost: process.env.EXPO_PUBLIC_SITE_HOST || 'www.tavimart.ru',
  mobileSiteHost: process.env.EXPO_PUBLIC_MOBILE_SITE_HOST || 'm.tavimart.ru',
  testBenchHost: process.env.EXPO_PUBLIC_TEST_BENCH_HOST || 'testben.tavimart.ru',
  developmentHost: process.env.EXPO_PUBLIC_DEVELOPMENT_HOST || 'dev.tavimart.ru',
  backOfficeHost: process.env.EXPO_PUBLIC_BACK_OFFICE_HOST || 'backend.tavimart.ru',
  servicesHost: process.env.EXPO_PUBLIC_SERVICES_HOST || 'service.tavimart.ru',
  giftHost: process.env.EXPO_PUBLIC_GIFT_HOST || 'gift.tavimart.ru',
  imageHost: process.env.EXPO_PUBLIC_IMAGE_HOST || 'img.tavimart.ru',
  imageSearchHost: process.env.EXPO_PUBLIC_IMAGE_SEARCH_HOST || 'image-search.tavimart.ru',
  lumariHost: process.env.EXPO_PUBLIC_LUMARI_HOST || 'lumari.tavimart.ru',
  ivuHost: process.env.EXPO_PUBLIC_IVU_HOST || 'ivu.tavimart.ru',
  mindboxHost: process.env.EXPO_PUBLIC_MINDBOX_HOST || 'api.mindbox.ru',
  mailruAuthHost: process.env.EXPO_PUBLIC_MAILRU_AUTH_HOST || 'connect.mail.ru',
  mailruApiHost: process.env.EXPO_PUBLIC_MAILRU_API_HOST || 'www.appsmail.ru',
  mailruClientId: process.env.EXPO_PUBLIC_MAILRU_CLIENT_ID || '',
  okAuthHost: process.env.EXPO_PUBLIC_OK_AUTH_HOST || 'connect.ok.ru',
  okApiHost: process.env.EXPO_PUBLIC_OK_API_HOST || 'api.ok.ru',
  okClientId: process.env.EXPO_PUBLIC_OK_CLIENT_ID || '',
  mtsAuthHost: process.env.EXPO_PUBLIC_MTS_AUTH_HOST || 'login.mts.ru',
  yandexAuthHost: process.env.EXPO_PUBLIC_YANDEX_AUTH_HOST || 'oauth.yandex.ru',
  yandexApiHost: process.env.EXPO_PUBLIC_YANDEX_API_HOST || 'login.yandex.ru',
  yandexClientId: process.env.EXPO_PUBLIC_YANDEX_CLIENT_ID || '',
  recaptchaSiteKey: process.env.EXPO_PUBLIC_RECAPTCHA_SITE_KEY || '',
  smartCaptchaSiteKey: process.env.EXPO_PUBLIC_SMART_CAPTCHA_SITE_KEY || '',
  sberBusinessCreditUrl:
    process.env.EXPO_PUBLIC_SBER_BUSINESS_CREDIT_URL ||
    'https://www.sberbank.ru/ru/s_m_business/credits',
  sberHost: process.env.EXPO_PUBLIC_SBER_HOST || 'sberbank.ru',
  yandexHost: process.env.EXPO_PUBLIC_YANDEX_HOST || 'yandex.ru',
  yandexSplitHost: process.env.EXPO_PUBLIC_YANDEX_SPLIT_HOST || 'split.yandex.ru',
  raiffeisenHost: process.env.EXPO_PUBLIC_RAIFFEISEN_HOST || 'raiffeisen.ru',
  mapStyle:
    process.env.EXPO_PUBLIC_MAP_STYLE || 'https://maps.tavimart.ru/styles/day.json?key={key}',
  nightMapStyle:
    process.env.EXPO_PUBLIC_NIGHT_MAP_STYLE ||
    'https://maps.tavimart.ru/styles/night.json?key={key}',
  mapFont: process.env.EXPO_PUBLIC_MAP_FONT || 'Noto Sans Bold',
};
