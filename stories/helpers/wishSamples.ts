/*
 * Provides wish list collections with five, two, six and no photos.
 */
import type {WishCollection} from 'App/api/records/wish';
import {getPicture} from 'App/fixtures/shop/pictures';

export const wishPhotos = (['bear', 'robot', 'tent', 'yarn', 'mug', 'scarf'] as const).map(
  getPicture,
);

/**
 * `items_count` is independent of the photos: the first collection has 3 items but 5 photos.
 */
export const wishCollections: WishCollection[] = [
  {id: 401379, name: 'Для дома', items_count: 3, photos: wishPhotos.slice(0, 5)},
  {id: 396755, name: 'Новый год', items_count: 2, photos: wishPhotos.slice(0, 2)},
  {id: 396756, name: 'Тестовая длинная категория тест', items_count: 5, photos: wishPhotos},
  {id: 396757, name: 'Без фото', items_count: 0, photos: []},
];
