import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ListParams} from 'App/navigation/routes';
import {categoryActions, promoCategorySelector} from 'App/store/category';
import {useEffect} from 'react';

/**
 * Loads a category. Returns whether it is only for adults or companies. The route params may say so
 * before it is loaded.
 */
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
