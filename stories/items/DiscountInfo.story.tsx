/*
 * Shows the gift discount details in DiscountInfo, without and with a terms file.
 */
import {DiscountInfo} from 'App/components/items/DiscountInfo';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {StoryFile} from '../helpers/story';

export default {title: 'DiscountInfo'} satisfies StoryFile;

/**
 * The description, condition and usage texts are HTML strings; condition holds two paragraphs.
 */
const gift = {
  id: 901600,
  name: 'Полотенце в подарок',
  itemId: 7769814,
  itemPhoto: Fixtures.item.img,
  description: '<p>Купите товары акции и получите полотенце.</p>',
  condition: '<p>Сумма товаров акции от 1 000 ₽.</p><p>Один подарок в одни руки.</p>',
  usage: '<p>Подарок появится в корзине сам.</p>',
};

export const Regular = () => <DiscountInfo giftDiscount={gift} />;
export const RegularDark = Regular;
/**
 * Adds filePath to a copy, so Regular keeps rendering gift without a file.
 */
export const WithFile = () => <DiscountInfo giftDiscount={{...gift, filePath: '/terms.pdf'}} />;
