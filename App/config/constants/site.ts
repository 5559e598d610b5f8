import {settings} from 'App/config/settings';

const domainName = `https://${settings.siteHost}`;

export const site = {
  domainName,
  domainNameMobile: `https://${settings.mobileSiteHost}`,
  domainNameTestben: `https://${settings.testBenchHost}`,
  shortDomainName: settings.siteHost,
  baseName: settings.siteDomain,
  backendUrl: `https://${settings.backOfficeHost}`,
  managerPhone: settings.managerPhone,
  linkForDownloadCart: `${domainName}/cart/`,
  defaultImage: `https://${settings.imageHost}/280.jpg`,
  /**
   * Production URLs of services. With a test server, `getServiceUrl` replaces them, so that test
   * orders never reach production.
   */
  serviceList: [
    {name: 'auth', base_url: `https://${settings.servicesHost}/auth`},
    {name: 'notifications', base_url: `https://${settings.servicesHost}/notifications`},
    {name: 'refund', base_url: `${domainName}/sapi/refund/v1`},
    {name: 'iapi', base_url: `${domainName}/iapi`},
    {name: 'gift', base_url: `https://${settings.giftHost}/api/v1`},
  ],
  /** Ids of site pages whose text the app shows. */
  pageId: {
    agreement: 21,
    jpRules: 216,
    restricted: 346,
    cardDataSaveInfo: 440,
    waitingPayment: 451,
    nspt: 498,
  },
} as const;
