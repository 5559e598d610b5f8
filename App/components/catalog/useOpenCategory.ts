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
  /** Opens an item list, even if the server has composed a page for the category. */
  isNextScreenItemList?: boolean;
  /** Set if the categories belong to a brand. */
  isTrademark?: boolean;
  /** Filters that the user has selected in this list. They also apply to the opened category. */
  selectedFilters?: FilterSelection;
  /** Overrides the page type of the current list. */
  pageType?: string;
};

const {promotion, catalog, hasDiscount} = Constants.pageTypes;

/** Params that a category inherits from the current list. */
const getListParams = ({slice, trademarkId, treeId, seriesId, route, ...params}: ListRoute) => ({
  slice,
  trademarkId,
  treeId,
  seriesId,
  route,
  isOpenedFromMain: params.isOpenedFromMain,
  pageType: slice === hasDiscount ? promotion : (params.pageType ?? catalog),
});

/** Returns functions that open a category, or all items of the current list. */
export const useOpenCategory = (options: CategoryOptions = {}) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const {isNextScreenItemList, isTrademark, selectedFilters, pageType} = options;
  const params: ListRoute = {...route?.params, ...(pageType && {pageType})};

  /** Ignores a second press while the next screen is opening. */
  const push = (next: ListRoute) => {
    if (getPageKey() === route?.key) {
      getInstance()?.push('Category', next);
    }
  };

  return {
    openCategory: (category: SubCategory) => {
      const {id, url, name_alias, name} = category;
      const fullUrlPath = category.fullUrlPath ?? category.full_url_path;
      if (!id && url) {
        dispatch(stuffActions.openUrl(url, {fullUrlPath}));
        return;
      }
      const fullSlug = category.fullUrlPath ?? category.full_slug;
      // `treeCategoryId` narrows the items of a tree or a brand to one category.
      const isInTree = params.treeId || (params.trademarkId && !isTrademark);
      push({
        ...getListParams(params),
        categoryId: id,
        treeCategoryId: isInTree ? id : undefined,
        title: name_alias || name,
        fullSlug,
        referer: fullSlug,
        fullUrlPath,
        isItemList: isNextScreenItemList,
        isBlock: !isNextScreenItemList && category.is_block_design,
        isAdult: category.is_adult,
        isOnlyForLegalEntities: category.isOnlyForLegalEntities,
        // Omit the category filter of this list, because it would leave the opened category empty.
        selectedFilters: selectedFilters && omit(selectedFilters, ['category_tree']),
      });
    },
    openAllItems: () => {
      const {categoryId, treeCategoryId, title, fullUrlPath, referer} = params;
      push({
        ...getListParams(params),
        categoryId,
        treeCategoryId,
        title,
        fullUrlPath,
        fullSlug: params.fullSlug ?? removeDomainName(getClearSlug(referer)),
        isItemList: true,
        isBlock: false,
      });
    },
  };
};
