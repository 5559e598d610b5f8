/*
 * Shows the header of the other-items list in its two modes, `gift` and `notice`. Gift stories get
 * a promotion and counters, notice stories get text or flags.
 */
import {OtherItemListHeader} from 'App/screens/otherItems/OtherItemListHeader';
import type {StoryFile} from '../helpers/story';

export default {title: 'OtherItemListHeader'} satisfies StoryFile;

const promotion = {id: 1, name: 'Подарок к заказу от 1 500 ₽', description: '<p>Условия</p>'};

/**
 * Returns a story, not an element. `taken` shifts units between two counters while `presents`
 * stays 2: 0 gives stock 2 and cart 0, 1 gives 1 and 1. Above 2 the stock would go negative.
 */
const showGift = (taken: number) => () => (
  <OtherItemListHeader
    headerType="gift"
    promotion={promotion}
    stat={{presents: 2, stock_gifts: 2 - taken, gifts_in_cart: taken}}
  />
);

export const GiftType = showGift(0);
export const GiftTypeWithCancelButton = showGift(1);
export const NoticeTypeWithPyrotechnicsWeight = () => (
  <OtherItemListHeader
    headerType="notice"
    noticeText="Пиротехники в одном заказе может быть не больше 30 кг."
    pyrotechnicsWeight={20}
  />
);
export const NoticeTypeWithoutTextWithCustom = () => (
  <OtherItemListHeader headerType="notice" isResolved />
);
export const NoticeTypeWithText = () => (
  <OtherItemListHeader
    headerType="notice"
    noticeText="В корзине есть товары, которые могут испортиться от транспортировки при текущей температуре."
  />
);
