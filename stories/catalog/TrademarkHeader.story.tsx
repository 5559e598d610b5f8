/*
 * Renders the bushes header from one sample holding a trademark and its banners. The stories
 * spread that object, so its top-level keys have to be prop names of the component.
 */
import {BushesHeader} from 'App/components/catalog/BushesHeader';
import {getPicture} from 'App/fixtures/shop/pictures';
import type {StoryFile} from '../helpers/story';

export default {title: 'Header'} satisfies StoryFile;

/**
 * `banners` is an array even for one entry, and this one carries `no_click` in its params.
 */
const header = {
  trademark: {
    id: 784,
    name: 'Крошка Топтыш',
    description:
      'Одежда, игрушки и посуда для самых маленьких. Мягкие ткани, безопасные краски и продуманные мелочи, которые ценят родители: широкие горловины, кнопки вместо пуговиц и рисунки, которые не стираются. Всё, что нужно малышу с первого дня и до трёх лет.',
    listing_image: getPicture('bear'),
  },
  banners: [{id: 42345, image_url: getPicture('stripSweets'), params: {no_click: true}}],
};

export const Regular = () => <BushesHeader {...header} />;
export const Dark = Regular;
export const WithIndent = () => <BushesHeader {...header} withoutIndent />;
