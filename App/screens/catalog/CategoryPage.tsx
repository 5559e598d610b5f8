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
  /** For categories without a server-driven page. */
  itemList: ReactElement;
};

/** Whether the category may have a server-driven page. */
const mayHavePage = ({isItemList, slice, trademarkId, ...params}: ListParams) =>
  (params.isBlock || params.isBlockDesign || params.level === 1) &&
  !isItemList &&
  !slice &&
  !trademarkId;

/**
 * Sets the share link of a server-driven page. Must render before the blocks: if there are none,
 * the item list renders in their place, and its share link replaces this one.
 */
const SharedPage = (screen: ListScreenProps) => {
  useShareList(screen);
  return null;
};

/** Server-driven page of a category. Some are only for adults. */
const ComposedPage = (props: CategoryPageProps & {categoryId: number}) => {
  const {categoryId, itemList, ...screen} = props;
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
        fallback={itemList}
      />
    </>
  );
};

/** Server-driven page of a category, or its items if there is none. */
export const CategoryPage = (props: CategoryPageProps) => {
  const {params} = props.route;
  return params.categoryId && mayHavePage(params) ? (
    <ComposedPage {...props} categoryId={params.categoryId} />
  ) : (
    props.itemList
  );
};
