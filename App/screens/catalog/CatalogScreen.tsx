import {HeaderTitleList} from 'App/components/catalog/HeaderTitleList';
import {ItemViewBlur} from 'App/components/catalog/ItemViewBlur';
import {BlocksCatalog} from 'App/components/catalogPage/BlocksCatalog';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {ListParams} from 'App/navigation/routes';
import type {ScreenProps} from 'App/navigation/screen';
import {selectUserIsAdult} from 'App/store/user';
import {ItemListBlock} from './ItemListBlock';
import {useCategory} from './useCategory';
import {useShareList} from './useShareList';

/** Whether the server may have composed a page for the category. */
const hasOwnPage = ({isItemList, slice, trademarkId, ...params}: ListParams) =>
  (params.isBlock || params.isBlockDesign || params.level === 1) &&
  !isItemList &&
  !slice &&
  !trademarkId;

const CategoryPage = (props: ScreenProps<'Category'> & {categoryId: number}) => {
  const {categoryId, ...screen} = props;
  const {isForAdults} = useCategory(screen.route.params);
  const isAdult = useAppSelector(selectUserIsAdult);
  useShareList(screen, Constants.sortType.catalog);
  return isForAdults && !isAdult ? (
    <ItemViewBlur isCategory />
  ) : (
    <BlocksCatalog
      page={{kind: 'category', id: categoryId}}
      header={<HeaderTitleList withoutSeparator />}
      fallback={<ItemListBlock {...screen} />}
    />
  );
};

/** The page of a category, or the goods of a category, a brand or a promotion. */
const CatalogScreen = (props: ScreenProps<'Category'>) => {
  const {params} = props.route;
  return params.categoryId && hasOwnPage(params) ? (
    <CategoryPage {...props} categoryId={params.categoryId} />
  ) : (
    <ItemListBlock {...props} />
  );
};

export default CatalogScreen;
