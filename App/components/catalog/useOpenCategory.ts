import type {FilterSelection, SubCategory} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getClearSlug, removeDomainName} from 'App/helpers/navigation/links';
import {getInstance, getPageKey} from 'App/navigation/navigationHandle';
import type {RouteParams} from 'App/navigation/routes';
import {stuffActions} from 'App/store/stuff';
import {omit} from 'es-toolkit/object/omit';

type ListRoute = RouteParams['Category'];

export type CategoryOptions = {
  /** Opens an item list, even if the category has a server-driven page. */
  isNextScreenItemList?: boolean;
  /** Set if the categories belong to a brand. */
  isTrademark?: boolean;
  /** Filters that the user has selected in this list. They also apply to the opened category. */
  selectedFilters?: FilterSelection;
  /** Overrides the page type of the current list. */
  pageType?: string;
};

const {promotion, catalog, hasDiscount} = Constants.pageTypes;

const getInheritedParams = (list: ListRoute) => ({
  slice: list.slice,
  trademarkId: list.trademarkId,
  treeId: list.treeId,
  seriesId: list.seriesId,
  route: list.route,
  isOpenedFromMain: list.isOpenedFromMain,
  pageType: list.slice === hasDiscount ? promotion : (list.pageType ?? catalog),
});

const getCategoryParams = (
  category: SubCategory,
  list: ListRoute,
  {isNextScreenItemList, isTrademark, selectedFilters}: CategoryOptions,
): ListRoute => {
  const {id} = category;
  const fullSlug = category.fullUrlPath ?? category.full_slug;
  // `treeCategoryId` selects the category in a list with its own category tree (`treeId`). In a
  // brand's list, it only affects the path on the website.
  const needsTreeCategory = list.treeId || (list.trademarkId && !isTrademark);
  return {
    ...getInheritedParams(list),
    categoryId: id,
    treeCategoryId: needsTreeCategory ? id : undefined,
    title: category.name_alias || category.name,
    fullSlug,
    referer: fullSlug,
    fullUrlPath: category.fullUrlPath ?? category.full_url_path,
    isItemList: isNextScreenItemList,
    isBlock: !isNextScreenItemList && category.is_block_design,
    isAdult: category.is_adult,
    isOnlyForLegalEntities: category.isOnlyForLegalEntities,
    // Omit the category filter of this list, because it would leave the opened category empty.
    selectedFilters: selectedFilters && omit(selectedFilters, ['category_tree']),
  };
};

const getAllItemsParams = (list: ListRoute): ListRoute => ({
  ...getInheritedParams(list),
  categoryId: list.categoryId,
  treeCategoryId: list.treeCategoryId,
  title: list.title,
  fullUrlPath: list.fullUrlPath,
  // `referer` is the path of the current list.
  fullSlug: list.fullSlug ?? removeDomainName(getClearSlug(list.referer)),
  isItemList: true,
  isBlock: false,
});

export const useOpenCategory = (options: CategoryOptions = {}) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const {pageType} = options;
  const list: ListRoute = {...route?.params, ...(pageType && {pageType})};

  /** Ignores a second press while the next screen is opening. */
  const push = (next: ListRoute) => {
    if (getPageKey() === route?.key) {
      getInstance()?.push('Category', next);
    }
  };

  return {
    openCategory: (category: SubCategory) => {
      const {id, url} = category;
      if (!id && url) {
        const fullUrlPath = category.fullUrlPath ?? category.full_url_path;
        dispatch(stuffActions.openUrl(url, {fullUrlPath}));
        return;
      }
      push(getCategoryParams(category, list, options));
    },
    openAllItems: () => push(getAllItemsParams(list)),
  };
};
