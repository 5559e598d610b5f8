/*
 * Turns a table of mailings into active push subscriptions.
 */
import type {MindboxSubscription} from 'App/api/records/promotion';

/**
 * The key becomes `mindbox_id` and the text `category`. The order here is the order of the list.
 */
const MAILINGS = {
  zvreklama: 'Актуальные товарные подборки',
  zvtrigger: 'Корзина и раздел «Избранное»',
  zvzakrytiemashiny: 'Новости сервиса',
  wish_list: 'Поступление товаров в продажу',
  zvmanager: 'Предложения от менеджера',
  zvpromotionsdigest: 'Акции, распродажи, конкурсы',
  zvdigestarticles: 'Статьи, обзоры, мастер-классы',
};

export const subscriptions = Object.entries(MAILINGS).map(
  ([mindbox_id, category]): MindboxSubscription => ({
    category,
    mindbox_id,
    is_active: true,
    transport: {'@type': 'TransportPush', id: 'push', name: 'Через PUSH-уведомления'},
  }),
);
