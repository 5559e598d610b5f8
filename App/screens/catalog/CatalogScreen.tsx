import type {ScreenProps} from 'App/navigation/screen';
import {CategoryPage} from './CategoryPage';
import {ItemListBlock} from './ItemListBlock';

/** The page of a category, or the goods of a category, a brand or a promotion. */
const CatalogScreen = (props: ScreenProps<'Category'>) => (
  <CategoryPage {...props} goods={<ItemListBlock {...props} />} />
);

export default CatalogScreen;
