import type {ImageSourcePropType} from 'react-native';
import {site} from './site';

/** What the app knows of a kind of notice. All others show the server's text above rows of the cart. */
export type CartNoticeType = {
  /** The server's own. */
  name: string;
  /** Beside the notice, among the changes of the cart; a bag where there is none. */
  Icon?: 'PersonWithCurrency' | 'Lock' | 'Screamer';
  /** How its rows are drawn, if not as in the cart. */
  row?: 'few' | 'restrict' | 'pyrotechnics' | 'unavailable';
  /** What stands above the rows in place of the notice's own text: a text, or a page of the site by its id. */
  text?: string;
  pageId?: number;
  /** Once the buyer has mended the cause, the order can be placed. */
  isFixable?: boolean;
  /** The buyer may take all its rows out of the cart, or leave them there. */
  isRemovable?: boolean;
  /** The buyer looks at the rows, no more. */
  isWithoutButtons?: boolean;
  /** The event that tells what the buyer does with the notice. */
  report?: 'saturnMarking' | 'mercuryMarking';
};

export const cart = {
  cartNoticeTypes: {
    qty: {name: 'qty', row: 'few', text: '', isWithoutButtons: true},
    temperature: {
      name: 'temperature',
      row: 'restrict',
      pageId: site.pageId.restricted,
      isRemovable: true,
    },
    pyrotechnics: {name: 'pyrotechnics', row: 'pyrotechnics', isFixable: true},
    jewelry: {name: 'jewelry', Icon: 'PersonWithCurrency'},
    'jewelry-sum-limit': {
      name: 'jewelry-sum-limit',
      Icon: 'PersonWithCurrency',
      isFixable: true,
    },
    settlement: {
      name: 'settlement',
      Icon: 'Lock',
      row: 'unavailable',
      text: 'Общая сумма товаров в корзине пересчитана с учётом изменений.',
    },
    changedNotices: {name: 'changedNotices'},
    'has-drugs': {name: 'has-drugs'},
    unavailable: {name: 'unavailable'},
    nspt: {name: 'nspt', pageId: site.pageId.nspt, isWithoutButtons: true},
    saturn: {name: 'saturn', Icon: 'Screamer', report: 'saturnMarking'},
    mercury: {name: 'mercury', Icon: 'Screamer', report: 'mercuryMarking'},
  } satisfies Record<string, CartNoticeType>,
  /** Always listed; of the others two or more are replaced by `bumpChangedCartNotice`. */
  availableCartNotices: ['temperature', 'pyrotechnics'] as readonly string[],
  bumpChangedCartNotice: {text: 'В корзине кое-что изменилось.', id: 'changedNotices'},
  /** Stands in the cart until a gift is chosen. */
  templateGift: {
    id: 1,
    sid: 1,
    badges: [
      {
        textColor: '#B52EA8',
        bgColor: 'transparent',
        fields: ['label'],
        definitions: {label: {type: 'text', value: 'Подарок'}},
      },
    ],
    isTemplateGift: true,
    is_gift: true,
    isEnough: true,
    img: require('App/Images/templateGift.png') as ImageSourcePropType,
  },
  addToCartTypeId: {default: 1, searchRecommendations: 3},
} as const;
