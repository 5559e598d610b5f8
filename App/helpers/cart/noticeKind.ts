import {Constants} from 'App/config/Constants';
import type {CartNoticeType} from 'App/config/constants/cart';
import {lookUp} from 'App/helpers/collections';

/** A kind of notice that the app doesn't know has nothing of its own. */
export const getNoticeKind = (noticeType: string): Partial<CartNoticeType> =>
  lookUp(Constants.cartNoticeTypes, noticeType) ?? {};
