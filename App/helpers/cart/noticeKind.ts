import {Constants} from 'App/config/Constants';
import type {CartNoticeType} from 'App/config/constants/cart';
import {lookUp} from 'App/helpers/collections';

/**
 * Returns the settings for a type of cart notice, or an empty object if the app doesn't know the
 * type.
 */
export const getNoticeKind = (noticeType: string): Partial<CartNoticeType> =>
  lookUp(Constants.cartNoticeTypes, noticeType) ?? {};
