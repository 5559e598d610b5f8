import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Constants} from 'App/config/Constants';
import {lookUp} from 'App/helpers/collections';

export type NoticeKind = {
  row?: 'few' | 'restrict' | 'pyrotechnics' | 'unavailable';
  /** What stands above the rows in place of the notice's own text: a text, or a page of the site by its id. */
  text?: string;
  pageId?: number;
  /** Once the buyer has mended the cause, the order can be placed. */
  canBeMended?: boolean;
  /** The buyer looks at the rows, no more. */
  isWithoutButtons?: boolean;
  /** What the buyer does with the notice is of interest. */
  report?: (action: 'back' | 'ok' | 'read_in_full' | 'collapse') => void;
};

/** How the rows of a notice are shown, by the notice's id. */
const KINDS: Record<string, NoticeKind> = {
  qty: {row: 'few', text: '', isWithoutButtons: true},
  temperature: {row: 'restrict', pageId: Constants.pageId.restricted},
  pyrotechnics: {row: 'pyrotechnics', canBeMended: true},
  'jewelry-sum-limit': {canBeMended: true},
  settlement: {
    row: 'unavailable',
    text: 'Общая сумма товаров в корзине пересчитана с учётом изменений.',
  },
  saturn: {report: action => IvuAnalytics.saturnMarking(action)},
  mercury: {report: action => IvuAnalytics.mercuryMarking(action)},
  nspt: {pageId: Constants.pageId.nspt, isWithoutButtons: true},
};

export const getNoticeKind = (noticeType: string): NoticeKind => lookUp(KINDS, noticeType) ?? {};
