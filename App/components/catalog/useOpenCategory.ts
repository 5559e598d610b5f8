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
  /** The next page shows goods, also where the server has composed one. */
  isNextScreenItemList?: boolean;
  /** The categories are those of a brand. */
  isTrademark?: boolean;
  /** What the buyer has chosen here holds there too. */
  selectedFilters?: FilterSelection;
  /** In place of this list's own. */
  pageType?: string;
};

const {promotion, catalog, hasDiscount} = Constants.pageTypes;

/** What lies in this list's categories lies in the list too. */
const getListParams = ({slice, trademarkId, treeId, seriesId, route, ...params}: ListRoute) => ({
  slice,
  trademarkId,
  treeId,
  seriesId,
  route,
  isOpenedFromMain: params.isOpenedFromMain,
  pageType: slice === hasDiscount ? promotion : (params.pageType ?? catalog),
});

/** Opens the next level of the catalogue from the list on screen. */
export const useOpenCategory = (options: CategoryOptions = {}) => {
  const dispatch = useAppDispatch();
  const {route} = usePressOrigin();
  const {isNextScreenItemList, isTrademark, selectedFilters, pageType} = options;
  const params: ListRoute = {...route?.params, ...(pageType && {pageType})};

  /** A second press lands on a page that is about to be covered. */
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
        // A category that is chosen as a filter here has none of the goods there.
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
