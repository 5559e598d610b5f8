/*
 * Shows promotion banners of several types. `show` adds a common picture to each record and passes
 * on the optional super price flag.
 */
import type {PromotionRecord} from 'App/api/records/catalog';
import {PromotionBanner} from 'App/components/banners/PromotionBanner';
import {getPicture} from 'App/fixtures/shop/pictures';
import type {StoryFile} from '../helpers/story';

export default {title: 'PromotionsBanner'} satisfies StoryFile;

const img = getPicture('moodCosy');

/**
 * The picture comes before the spread, so a record with its own `img` would keep it.
 */
const show = (banner: PromotionRecord, isSuperPrice?: boolean) => () => (
  <PromotionBanner banner={{img, ...banner}} isSuperPrice={isSuperPrice} />
);

export const GiftBanner = show({
  id: 901450,
  title: 'Бритвенные станки, 5 наборов в подарок',
  short_description: 'При покупке товаров для гигиены и здоровья из подборки от 1 000 рублей',
  type: 'Подарок',
  typeId: 'gift',
  slug: '/gift/901450/',
  endTime: '2024-02-05 23:59:59+05',
});
export const VolumeDiscountBanner = show({
  id: 910,
  title: 'Скидки до 35 % на календари',
  type: 'Скидка за объём',
  typeId: 'volume-discount',
  maxDiscount: 35,
  endTime: '2024-12-22 23:59:59+05',
});
const offer = {
  id: 3892024,
  title: 'Специальные цены на амуницию для собак',
  type: 'Спецпредложение',
  typeId: 'offer',
  endTime: '2023-09-16 23:59:59+05',
};
export const OfferBanner = show(offer);
/**
 * Needs both the changed `typeId` and the flag. The title, type text and end time stay those of
 * OfferBanner, which makes the two stories easy to compare.
 */
export const SuperPrice = show({...offer, typeId: 'super'}, true);
