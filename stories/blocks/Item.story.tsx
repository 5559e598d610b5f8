/*
 * Shows an order item row with a long title. Count, price and article number are passed as
 * ready-made strings, so none of them is formatted here.
 */
import {Item} from 'App/components/blocks/items/Item';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemBlock'} satisfies StoryFile;

export const Regular = () => (
  <Item
    id={4326202}
    sid={4964528}
    sidText="Арт. 4964528"
    uri={Fixtures.item.img}
    title="Набор контейнеров для хранения сыпучих продуктов с герметичной крышкой"
    count="1 шт"
    price="60 ₽"
  />
);
export const Dark = Regular;
