import {Categories} from 'App/components/catalog/Categories';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import type {EmptyDataType} from 'App/components/ui/empty/emptyTypes';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {subCategoriesMapSelector} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {useState} from 'react';
import type {ListScreenProps} from './useRouteFilters';

export const useHasCityChanged = () => {
  const cityId = useAppSelector(getSelectedCityId);
  const [firstCityId, setFirstCityId] = useState(cityId);
  // The city may still be unknown when the list opens.
  if (!firstCityId && cityId) {
    setFirstCityId(cityId);
  }
  return !!firstCityId && cityId !== firstCityId;
};

type NothingHereProps = ListScreenProps & {hasFilters: boolean; hasCityChanged: boolean};

/**
 * Shown if a list has no items: the subcategories, the reason, or a button that resets the filters.
 */
export const NothingHere = ({route, navigation, ...reasons}: NothingHereProps) => {
  const dispatch = useAppDispatch();
  const {key, params} = route;
  const subCategories = useAppSelector(state => subCategoriesMapSelector(state, key));

  if (reasons.hasFilters) {
    const reset = () => {
      if (params.filterPageId) {
        // Forget the filter page that a link has opened, because the list no longer matches it.
        navigation.setParams({filterPageId: undefined, title: undefined});
      }
      dispatch(catalogActions.applyFilters({}, key));
    };
    return <EmptyData type="emptyItemsWithThisFilters" onSubmit={reset} />;
  }
  if (subCategories?.length) {
    return <Categories subCategories={subCategories} withList withIndent />;
  }
  const getReason = (): EmptyDataType => {
    if (params.giftDiscountId) {
      return 'emptyPromotion';
    }
    // If the user comes from the breadcrumbs of an item, the category has items, but none in this
    // city.
    return reasons.hasCityChanged || params.isBreadcrumbs
      ? 'emptyItemsInCity'
      : 'noMatchingProducts';
  };
  return <EmptyData type={getReason()} />;
};
