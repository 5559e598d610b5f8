/*
 * Renders subcategories cut from the shop fixture, first in full, then folded with
 * `mainCategoriesCount` set to 3.
 */
import {Categories} from 'App/components/catalog/Categories';
import {categories} from 'App/fixtures/shop/categories';
import {getPicture} from 'App/fixtures/shop/pictures';
import type {StoryFile} from '../helpers/story';

export default {title: 'Categories'} satisfies StoryFile;

/**
 * Takes at most eight entries. Counts come from ids, so they stay the same between runs: id 2135
 * would give 35.
 */
const subCategories = categories
  .slice(0, 8)
  .map(({id, name, picture}) => ({id, name, img: getPicture(picture), parent_count: id % 100}));

export const Regular = () => <Categories subCategories={subCategories} withIndent />;
export const Folded = () => (
  <Categories subCategories={subCategories} mainCategoriesCount={3} withList withIndent />
);
export const FoldedDark = Folded;
