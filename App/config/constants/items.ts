import {deviceConfig} from 'App/config/deviceConfig';

export const items = {
  /** Columns of item cards. */
  columnsCards: deviceConfig.isTablet ? 3 : 2,
  mainImageShapes: {square: 'square', stretched: 'vertical-rectangle'},
  badgeTypes: {wholesale: 'b-wholesale', svg: 'svg-url'},
  /** Quantities of weighted goods count units of 100 g. */
  weightedItemParams: {divider: 10, value: (currencySign: string) => `${currencySign}/кг`},
  maxCalculatorNumber: 99999,
  maxImageCount: 4,
  maxPhotosReviews: 30,
  photoSize: '700.jpg',
  /** How long a photo of an item stays, in milliseconds. */
  imageSwiperDelay: deviceConfig.isIOS ? 1000 : 1333,
  regExpOnlyNumbersAndDot: /[^\d.]+/g,
  regExpOnlyNumbers: /\D/g,
} as const;
