import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ListParams} from 'App/navigation/routes';
import {categoryActions, promoCategorySelector} from 'App/store/category';
import {useEffect} from 'react';

/** What is known of the category whose goods are listed: its row told some of it already. */
export const useCategory = ({categoryId, isAdult, isOnlyForLegalEntities}: ListParams) => {
  const dispatch = useAppDispatch();
  const category = useAppSelector(state => promoCategorySelector(state, categoryId));
  useEffect(() => {
    if (categoryId) {
      dispatch(categoryActions.categoryByIdRequest(categoryId));
    }
  }, [categoryId, dispatch]);
  return {
    isForAdults: isAdult || category?.is_adult,
    isForCompanies: isOnlyForLegalEntities || category?.is_only_for_legal_entities,
  };
};
