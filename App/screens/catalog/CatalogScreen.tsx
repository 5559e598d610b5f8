import type {ScreenProps} from 'App/navigation/screen';
import {CategoryPage} from './CategoryPage';
import {ItemListBlock} from './ItemListBlock';

/** Server-driven page of a category, or the items of a category, brand or promotion. */
const CatalogScreen = (props: ScreenProps<'Category'>) => (
  <CategoryPage {...props} itemList={<ItemListBlock {...props} />} />
);

export default CatalogScreen;
