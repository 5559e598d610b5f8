import {deviceConfig} from 'App/config/deviceConfig';

export const items = {
  /** Number of item cards in a row. */
  columnsCards: deviceConfig.isTablet ? 3 : 2,
  mainImageShapes: {square: 'square', stretched: 'vertical-rectangle'},
  badgeTypes: {wholesale: 'b-wholesale', svg: 'svg-url'},
  /** For items sold by weight, quantities are in units of 100 g. */
  weightedItemParams: {divider: 10, value: (currencySign: string) => `${currencySign}/кг`},
  maxCalculatorNumber: 99999,
  maxImageCount: 4,
  maxPhotosReviews: 30,
  photoSize: '700.jpg',
  /** How long each photo of an automatic slideshow is visible, in milliseconds. */
  imageSwiperDelay: deviceConfig.isIOS ? 1000 : 1333,
  regExpOnlyNumbersAndDot: /[^\d.]+/g,
  regExpOnlyNumbers: /\D/g,
} as const;
