import type {ImageSourcePropType} from 'react-native';
import {table} from './table';

export const cart = {
  /** Kinds of notice; `Icon` names an icon. */
  cartNoticeTypes: table({
    qty: {name: 'qty'},
    temperature: {name: 'temperature'},
    pyrotechnics: {name: 'pyrotechnics'},
    jewelry: {name: 'jewelry', Icon: 'PersonWithCurrency'},
    'jewelry-sum-limit': {name: 'jewelry-sum-limit', Icon: 'PersonWithCurrency'},
    settlement: {name: 'settlement', Icon: 'Lock'},
    changedNotices: {name: 'changedNotices'},
    'has-drugs': {name: 'has-drugs'},
    unavailable: {name: 'unavailable'},
    saturn: {id: 'saturn', Icon: 'Screamer'},
    mercury: {id: 'mercury', Icon: 'Screamer'},
  }),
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
