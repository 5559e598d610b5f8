/*
 * Shows the discount breakdown with and without a total line.
 */
import {DiscountModal} from 'App/components/cart/DiscountModal';
import type {StoryFile} from '../helpers/story';

export default {title: 'DiscountModal'} satisfies StoryFile;

/**
 * The total below is typed by hand: 20503658.1 + 8842 = 20512500.1. The gift is counted in pieces
 * and stays out of it, so update the total when a rouble sum changes.
 */
const discountItems = [
  {title: 'Подарок за покупку', sum: 1, text: 'шт.'},
  {title: 'Персональная скидка', sum: 20503658.1, text: '₽'},
  {title: 'Скидки', sum: 8842, text: '₽'},
];

export const WithoutTotal = () => <DiscountModal discountItems={discountItems} />;
export const WithTotal = () => (
  <DiscountModal
    discountItems={discountItems}
    discountTotal={{title: 'Общая сумма скидок', sum: '20512500.1', text: '₽'}}
  />
);
export const WithTotalDark = WithTotal;
