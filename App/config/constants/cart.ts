import type {ImageSourcePropType} from 'react-native';
import {site} from './site';

/**
 * How the app treats a type of cart notice. For types that aren't in `cartNoticeTypes`, the screen
 * of the notice shows the server's text above the affected rows.
 */
export type CartNoticeType = {
  /** Id of the notices of this type. */
  name: string;
  /** Icon in the list of cart changes. A bag if undefined. */
  Icon?: 'PersonWithCurrency' | 'Lock' | 'Screamer';
  /** Variant of the rows below the notice. The usual cart rows if undefined. */
  row?: 'few' | 'restrict' | 'pyrotechnics' | 'unavailable';
  /** Replaces the server's text above the rows. An empty string hides the text. */
  text?: string;
  /** Id of a site page whose text replaces the server's text above the rows. */
  pageId?: number;
  /** Whether the user can fix the cause in the cart and then place the order. */
  isFixable?: boolean;
  /** Whether the user can remove all affected items at once or keep them. */
  isRemovable?: boolean;
  /** Whether there are no buttons below the list of affected items. */
  isWithoutButtons?: boolean;
  /** `IvuAnalytics` method that reports what the user does with the notice. */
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
  /**
   * Notice types that the cart always shows separately. If there are two or more notices of other
   * types, the cart shows `bumpChangedCartNotice` instead of them.
   */
  availableCartNotices: ['temperature', 'pyrotechnics'] as readonly string[],
  bumpChangedCartNotice: {text: 'В корзине кое-что изменилось.', id: 'changedNotices'},
  /** Placeholder in the cart until the user chooses a gift. */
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
