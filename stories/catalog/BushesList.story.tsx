/*
 * Renders the list of category bushes, and a single row of it on its own. Both use the same sample
 * categories and press handler.
 */
import {BushesList, BushRow} from 'App/components/catalog/BushesList';
import {getPicture} from 'App/fixtures/shop/pictures';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'BushesList'} satisfies StoryFile;

const categories = [
  {id: 8250, name: 'Распродажа', img: getPicture('gift')},
  {id: 2135, name: 'Хиты продаж', img: getPicture('toys')},
  {id: 4634, name: 'Новинки', img: getPicture('stationery')},
  {id: 2009, name: 'Эксклюзивные серии', img: getPicture('kitchen')},
  {id: 2004, name: 'Подарочные наборы', img: getPicture('candy')},
];
/**
 * The fallback applies only if `categories` is empty; here `sale` is the first entry, id 8250, so
 * reordering the array changes OneRow.
 */
const [sale = {id: 0}] = categories;
const press = iosAction('Category pressed');

export const Regular = () => <BushesList categories={categories} onPressBush={press} />;
export const Dark = Regular;
export const OneRow = () => <BushRow item={sale} onPress={press} />;
