import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ListSource} from 'App/api/records/itemList';
import {ItemViewBlur} from 'App/components/catalog/ItemViewBlur';
import {PureItemList} from 'App/components/itemList/PureItemList';
import {useClearListOnUnmount} from 'App/components/itemList/useClearListOnUnmount';
import {useItemList} from 'App/components/itemList/useItemList';
import {useListWithParts} from 'App/components/itemList/useListWithParts';
import {useRedirect} from 'App/components/itemList/useRedirect';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ListParams} from 'App/navigation/routes';
import {selectAppliedFilters} from 'App/store/catalog/filters';
import {selectUserID, selectUserIsAdult} from 'App/store/user';
import {type ReactElement, useEffect} from 'react';
import {useLoadCategoryBanners} from './CategoryBanners';
import {NothingHere, useHasCityChanged} from './NothingHere';
import {useCategory} from './useCategory';
import {useLoadPromotion, usePromotion} from './usePromotion';
import {type ListScreenProps, useRouteFilters} from './useRouteFilters';
import {useShareList} from './useShareList';

/**
 * Parts that the header contains. A part that loads too late is hidden at first, because it
 * would move the items (`useWaitForParts`).
 */
export type ListHeaderParts = {hasBanners: boolean; hasFilterPages: boolean};

type CatalogListProps = ListScreenProps & {
  /** One of `Constants.sortType`. Lists with the same type share the selected sort order. */
  sortType: string;
  renderHeader: (parts: ListHeaderParts) => ReactElement;
  stickyHeader: ReactElement;
  areFilterPagesKnown?: boolean;
  /** Reloads the content around the items when the user refreshes the list. */
  onRefresh?: () => void;
};

/** Picks the route params that determine which items the list contains. */
export const toSource = (params: ListParams & {q?: string}): ListSource => ({
  q: params.q,
  categoryId: params.categoryId,
  treeId: params.treeId,
  // Only applies together with `treeId`. Otherwise, `categoryId` selects the category.
  treeCategoryId: params.treeId && params.treeCategoryId,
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

/** Adds the list's path in the catalogue to analytics events while the list is focused. */
const useReportedPath = ({fullUrlPath}: ListParams) => {
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (!isFocused) {
      return;
    }
    IvuAnalytics.setFullUrlPath(fullUrlPath);
    return () => {
      // A list that covers this one may have set its own path already. Don't remove that path.
      if (IvuAnalytics.defaultInfo['full-url-path'] === fullUrlPath) {
        IvuAnalytics.setFullUrlPath();
      }
    };
  }, [isFocused, fullUrlPath]);
};

/** Shown to guests instead of a category for companies. Lets them sign in or sign up. */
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

/** Returns what the user must do before they may see the items of a category. */
const useRequiredStep = (params: ListParams): 'signIn' | 'confirmAge' | undefined => {
  const isGuest = !useAppSelector(selectUserID);
  const isAdult = useAppSelector(selectUserIsAdult);
  const {isForAdults, isForCompanies} = useCategory(params);
  if (isForCompanies && isGuest) {
    return 'signIn';
  }
  return isForAdults && !isAdult ? 'confirmAge' : undefined;
};

/**
 * Items of a category, brand or promotion. Shows a message instead if the user must first confirm
 * their age or sign in, or if the promotion has ended.
 */
export const CatalogList = ({
  sortType,
  renderHeader,
  stickyHeader,
  areFilterPagesKnown = true,
  onRefresh,
  ...screen
}: CatalogListProps) => {
  const {key, params} = screen.route;
  const requiredStep = useRequiredStep(params);
  const areRouteFiltersApplied = useRouteFilters(screen, sortType);
  const areBannersKnown = useLoadCategoryBanners(params.categoryId);
  // Wait for the banners and filter pages, which are above the items. If they take too long, render
  // the items without them.
  const [list, hasBanners, hasFilterPages] = useListWithParts(
    useItemList(key, toSource(params), {
      sortType,
      isReady: areRouteFiltersApplied && requiredStep !== 'signIn',
    }),
    areBannersKnown,
    areFilterPagesKnown,
  );
  const hasFilters = useAppSelector(
    state => Object.keys(selectAppliedFilters(state, key)).length > 0,
  );
  const hasCityChanged = useHasCityChanged();
  const {giftDiscount} = usePromotion(params);
  useLoadPromotion(params);
  useShareList(screen, sortType);
  useReportedPath(params);
  useClearListOnUnmount(key);
  useRedirect(key, screen.navigation);

  const refresh = () => {
    list.refresh();
    onRefresh?.();
  };
  const hasNothing = list.isLoaded && !list.items?.length;
  const renderContent = () => {
    if (requiredStep === 'signIn') {
      return <CompaniesOnly route={screen.route} />;
    }
    if (requiredStep === 'confirmAge') {
      return <ItemViewBlur isCategory />;
    }
    if (giftDiscount && !giftDiscount.isActiveOffer) {
      return <EmptyData type="emptyPromotion" discounTitle={giftDiscount.name} />;
    }
    return (
      <PureItemList
        list={{...list, refresh}}
        shouldShowActions
        header={renderHeader({hasBanners, hasFilterPages})}
        // Without items, the bar with the filters is only useful if the user can reset some.
        stickyHeader={hasNothing && !hasFilters ? null : stickyHeader}
        empty={<NothingHere {...screen} hasCityChanged={hasCityChanged} hasFilters={hasFilters} />}
        testID={`itemList-${params.title ?? ''}`}
      />
    );
  };
  return <Page>{renderContent()}</Page>;
};
