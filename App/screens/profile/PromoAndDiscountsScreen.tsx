import {useLastKnown} from 'App/components/forms/useLastKnown';
import {usePagedList} from 'App/components/itemList/usePagedList';
import {DiscountContent} from 'App/components/profile/DiscountContent';
import {PromoCodesContent} from 'App/components/profile/PromoCodesContent';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {useIsHtmlReady} from 'App/components/ui/html/CustomHTML';
import {Page} from 'App/components/ui/layout/Page';
import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useWaitForParts} from 'App/helpers/hooks/useWaitForParts';
import {discountActions} from 'App/store/discounts';
import {toQueryKey} from 'App/store/pagedList';
import {selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';

const useDiscounts = () => {
  const dispatch = useAppDispatch();
  const {listId: screenKey} = usePressOrigin();
  const userId = useAppSelector(selectUserID);
  const {personal, promoCodes} = useAppSelector(({discounts}) => discounts);
  // With the screen's key, every newly opened screen reloads both lists.
  const queryKey = toQueryKey({userId, screenKey});
  const loadDiscounts = () => dispatch(discountActions.getPersonalDiscountsRequest(queryKey));
  const {data: discounts, hasFailed} = useQuery(personal, queryKey, loadDiscounts, !!userId);
  const promoCodeList = usePagedList(promoCodes, {
    queryKey,
    isReady: !!userId,
    load: page => dispatch(discountActions.getPromoCodesRequest(page, queryKey)),
  });
  const getStatus = () => {
    const areDiscountsPending = !discounts && !hasFailed;
    const arePromoCodesPending = !promoCodeList.isLoaded && !promoCodeList.failure;
    if (areDiscountsPending || arePromoCodesPending) {
      return 'loading';
    }
    return discounts || promoCodeList.isLoaded ? 'loaded' : 'failed';
  };
  return {
    isSignedIn: !!userId,
    /** 'failed' if both lists have failed. If only one has failed, the page shows the other. */
    status: getStatus(),
    discounts,
    haveDiscountsFailed: hasFailed,
    loadDiscounts,
    promoCodes: promoCodeList,
  };
};

const PromoAndDiscountsScreen = () => {
  const {isSignedIn, status, discounts, haveDiscountsFailed, promoCodes, loadDiscounts} =
    useDiscounts();
  // The conditions of promo codes are HTML.
  const [isReady] = useWaitForParts(status === 'loaded', useIsHtmlReady());
  // Once the page is visible, keep it while one of the lists reloads after a failure.
  const isVisible = useLastKnown(isReady);

  if (!isSignedIn) {
    return <RetryButton needLogin />;
  }
  if (status === 'failed') {
    const loadBoth = () => {
      loadDiscounts();
      promoCodes.retry();
    };
    return <RetryButton onPress={loadBoth} />;
  }
  if (!isVisible) {
    return <SkeletonLoader screen={skeletonLayouts.promoAndDiscounts} />;
  }
  const hasDiscounts = !!discounts?.length;
  const renderHeader = () => {
    if (hasDiscounts) {
      return <DiscountContent discounts={discounts} />;
    }
    return haveDiscountsFailed ? (
      <View style={ApplicationStyles.layoutPadding}>
        <RetryLine text="Не удалось загрузить скидки." onPress={loadDiscounts} />
      </View>
    ) : null;
  };
  return (
    <Page>
      <PromoCodesContent
        promoCodes={promoCodes}
        header={renderHeader()}
        empty={
          <EmptyData
            type={
              hasDiscounts || haveDiscountsFailed ? 'profilePromoCodes' : 'profilePromoAndDiscounts'
            }
          />
        }
      />
    </Page>
  );
};

export default PromoAndDiscountsScreen;
