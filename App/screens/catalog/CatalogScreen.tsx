import type {ScreenProps} from 'App/navigation/screen';
import {ItemListBlock} from './ItemListBlock';

/** The goods of a category, a brand or a promotion. */
const CatalogScreen = (props: ScreenProps<'Category'>) => <ItemListBlock {...props} />;

export default CatalogScreen;
