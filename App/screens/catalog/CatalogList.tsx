import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {Categories} from 'App/components/catalog/Categories';
import {ItemViewBlur} from 'App/components/catalog/ItemViewBlur';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {type ListSource, useItemList} from 'App/components/itemList/useItemList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import type {EmptyDataType} from 'App/components/ui/empty/emptyTypes';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ListParams} from 'App/navigation/routes';
import {catalogActions} from 'App/store/catalog';
import {getSelectedFiltersItemList} from 'App/store/catalog/filters';
import {categoryActions, subCategoriesMapSelector} from 'App/store/category';
import {getSelectedCityId} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {selectUserID, selectUserIsAdult} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {type ReactElement, useEffect, useState} from 'react';
import {View} from 'react-native';
import {useCategory} from './useCategory';
import {useLoadPromotion, usePromotion} from './usePromotion';
import {type ListScreenProps, useRouteChoice} from './useRouteChoice';
import {useShareList} from './useShareList';

type CatalogListProps = ListScreenProps & {
  /** Whose choice of sort it follows: one of the constants' `sortType`. */
  sortType: string;
  header: ReactElement;
  stickyHeader: ReactElement;
};

const toSource = (params: ListParams): ListSource => ({
  categoryId: params.categoryId,
  treeId: params.treeId,
  treeCategoryId: params.treeCategoryId,
  trademarkId: params.trademarkId,
  offerId: params.offerId,
  volumeDiscountId: params.volumeDiscountId,
  giftDiscountId: params.giftDiscountId,
  seriesId: params.seriesId,
  attrId: params.attrId,
  slice: params.slice,
  filterPageId: params.filterPageId,
  prioritySids: params.prioritySids,
});

/** Whether the list was open already when another city was chosen. */
const useHasCityChanged = () => {
  const cityId = useAppSelector(getSelectedCityId);
  const [firstCityId, setFirstCityId] = useState(cityId);
  if (!firstCityId && cityId) {
    setFirstCityId(cityId);
  }
  return !!firstCityId && cityId !== firstCityId;
};

/** Whoever closes a list doesn't come back to it. */
const useForgetWhenClosed = (listId: string) => {
  const dispatch = useAppDispatch();
  useEffect(
    () => () => {
      dispatch(catalogActions.clearItemList(listId));
      dispatch(catalogActions.clearFilterPages(listId));
      dispatch(categoryActions.clearSubCategory(listId));
      dispatch(stuffActions.clearScreen(listId));
    },
    [dispatch, listId],
  );
};

const CompaniesOnly = ({route}: Pick<ListScreenProps, 'route'>) => {
  const signIn = () => {
    IvuAnalytics.itemLegalEntityClick('login', route);
    getInstance()?.navigate('SignScreens', {screen: 'Login'});
  };
  const signUp = () => {
    IvuAnalytics.itemLegalEntityClick('register', route);
    getInstance()?.navigate('SignUp', {screen: 'SignUp'});
  };
  return (
    <EmptyData type="legalEntityCategory" handleLoginPress={signIn} handleSignUpPress={signUp} />
  );
};

type NothingHereProps = {listId: string; params: ListParams; hasFilters: boolean};

/** In place of the goods: what lies deeper, or why there is nothing. */
const NothingHere = ({listId, params, hasFilters}: NothingHereProps) => {
  const dispatch = useAppDispatch();
  const subCategories = useAppSelector(state => subCategoriesMapSelector(state, listId));
  const hasCityChanged = useHasCityChanged();

  if (hasFilters) {
    const reset = () => dispatch(catalogActions.setSelectedFiltersItemList({}, listId));
    return <EmptyData type="emptyItemsWithThisFilters" onSubmit={reset} />;
  }
  if (subCategories?.length) {
    return <Categories subCategories={subCategories} withIndent />;
  }
  const getReason = (): EmptyDataType => {
    if (params.giftDiscountId) {
      return 'emptyPromotion';
    }
    return hasCityChanged || params.isBreadcrumbs ? 'emptyItemsInCity' : 'noMatchingProducts';
  };
  return <EmptyData type={getReason()} />;
};

/** The goods of a category, a brand or a promotion, and all that can stand in their way. */
export const CatalogList = ({sortType, header, stickyHeader, ...screen}: CatalogListProps) => {
  const {key, params} = screen.route;
  const isDarkMode = useIsDarkMode();
  const isGuest = !useAppSelector(selectUserID);
  const isAdult = useAppSelector(selectUserIsAdult);
  const {isForAdults, isForCompanies} = useCategory(params);
  const isClosed = isGuest && isForCompanies;
  const isChoiceApplied = useRouteChoice(screen, sortType);
  const list = useItemList(key, toSource(params), {
    sortType,
    isReady: isChoiceApplied && !isClosed,
  });
  const hasFilters = useAppSelector(
    state => Object.keys(getSelectedFiltersItemList(state, key)).length > 0,
  );
  const {giftDiscount} = usePromotion(params);
  useLoadPromotion(params);
  useShareList(screen, sortType);
  useForgetWhenClosed(key);

  const hasNothing = list.isAnswered && !list.items?.length;
  const renderContent = () => {
    if (isClosed) {
      return <CompaniesOnly route={screen.route} />;
    }
    if (isForAdults && !isAdult) {
      return <ItemViewBlur isCategory />;
    }
    if (giftDiscount && !giftDiscount.isActiveOffer) {
      return <EmptyData type="emptyPromotion" discounTitle={giftDiscount.name} />;
    }
    return (
      <PureItemList
        list={list}
        header={header}
        stickyHeader={hasNothing && !hasFilters ? null : stickyHeader}
        empty={<NothingHere listId={key} params={params} hasFilters={hasFilters} />}
        testID={`itemList-${params.title ?? ''}`}
      />
    );
  };
  return (
    <View
      style={[
        ApplicationStyles.flex,
        isDarkMode ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground,
      ]}
    >
      {renderContent()}
    </View>
  );
};
