/*
 * Shows discount cards one at a time and together as a list. Two samples cover different shapes of
 * data: one has a thumbnail and a description, the other a tooltip and no picture.
 */
import type {CartDiscount} from 'App/api/records/cart';
import {getPicture} from 'App/fixtures/shop/pictures';
import {DiscountBlock, DiscountsBlock} from 'App/screens/cart/DiscountsBlock';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'DiscountBlock', args: storyStyles.marginHorizontal} satisfies StoryFile;

/**
 * The progress agrees with the texts: with 600 ₽ left of 1 000 ₽, 400 ₽ are reached, which is 40
 * of 100. Change the numbers and the texts together.
 */
const wholesale: CartDiscount = {
  id: '1',
  title: 'Опт',
  type: 'Опт',
  targetConditionText: 'Скидки до 17% на пряжу',
  discountConditionText: 'Еще 600 ₽ до оптовой цены',
  progressColor: '#ff4824',
  progressColorDark: '#f8f2fc',
  currentValue: 40,
  targetValue: 100,
  thumbnail: {type: 'image', uri: getPicture('yarn')},
  description: '<p>Оптовые цены действуют от 1 000 ₽.</p>',
};
/**
 * Nothing is used yet, so the progress is 0 of 5000 and the text still offers the full 5000 ₽.
 */
const family: CartDiscount = {
  id: '0',
  title: 'Скидка для многодетных семей',
  type: 'Скидка для многодетных семей',
  targetConditionText: 'Осталось еще 5000 ₽',
  discountConditionText: 'Ежемесячный лимит - 5000 ₽',
  tooltip: '<p>Скидка действует на покупки до 5 000 ₽ в месяц.</p>',
  progressColor: 'rgba(0, 145, 234, 0.06)',
  progressColorDark: 'rgba(0, 145, 234, 0.24)',
  currentValue: 0,
  targetValue: 5000,
};

export const Regular = () => <DiscountBlock discountItem={family} />;
export const RegularDark = () => <DiscountBlock discountItem={wholesale} />;
export const Discounts = () => <DiscountsBlock discounts={[wholesale, family]} />;
export const DiscountsDark = Discounts;
