import {HeaderTitleList} from 'App/components/catalog/HeaderTitleList';
import {ItemViewBlur} from 'App/components/catalog/ItemViewBlur';
import {BlocksCatalog} from 'App/components/catalogPage/BlocksCatalog';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {ListParams} from 'App/navigation/routes';
import {selectUserIsAdult} from 'App/store/user';
import type {ReactElement} from 'react';
import {useCategory} from './useCategory';
import type {ListScreenProps} from './useRouteFilters';
import {useShareList} from './useShareList';

type CategoryPageProps = ListScreenProps & {
  /** The goods themselves: for a category without a page of its own. */
  goods: ReactElement;
};

/** The server may have composed a page for the category. */
const mayHavePage = ({isItemList, slice, trademarkId, ...params}: ListParams) =>
  (params.isBlock || params.isBlockDesign || params.level === 1) &&
  !isItemList &&
  !slice &&
  !trademarkId;

/** Stands before the goods, which share themselves where they take the page's place. */
const SharedPage = (screen: ListScreenProps) => {
  useShareList(screen);
  return null;
};

const ComposedPage = (props: CategoryPageProps & {categoryId: number}) => {
  const {categoryId, goods, ...screen} = props;
  const {isForAdults} = useCategory(screen.route.params);
  const isAdult = useAppSelector(selectUserIsAdult);
  return isForAdults && !isAdult ? (
    <ItemViewBlur isCategory />
  ) : (
    <>
      <SharedPage {...screen} />
      <BlocksCatalog
        page={{kind: 'category', id: categoryId}}
        header={<HeaderTitleList />}
        fallback={goods}
      />
    </>
  );
};

/** A category as the server has composed it, or else its goods. */
export const CategoryPage = (props: CategoryPageProps) => {
  const {params} = props.route;
  return params.categoryId && mayHavePage(params) ? (
    <ComposedPage {...props} categoryId={params.categoryId} />
  ) : (
    props.goods
  );
};
