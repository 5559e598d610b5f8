import {Item} from 'App/components/blocks/Item';
import type {StoryFile} from '../helpers/story';

export default {title: 'ItemBlock'} satisfies StoryFile;

export const Regular = () => (
  <Item
    id={4326202}
    sid={4964528}
    sidText="Арт. 4964528"
    uri="/sample/700.jpg"
    title="Набор для рисования «Весёлая палитра», 24 предмета, в коробке с ручкой"
    count="1 шт"
    price="60 ₽"
  />
);
export const Dark = Regular;
