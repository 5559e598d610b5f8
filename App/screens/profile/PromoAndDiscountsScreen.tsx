import {usePages} from 'App/components/itemList/usePages';
import {DiscountContent} from 'App/components/profile/DiscountContent';
import {PromoCodesContent} from 'App/components/profile/PromoCodesContent';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {useHtml} from 'App/components/ui/html/CustomHTML';
import {Page} from 'App/components/ui/layout/Page';
import {SkeletonLoader} from 'App/components/ui/skeletons/SkeletonLoader';
import {skeletonLayouts} from 'App/components/ui/skeletons/skeletonLayouts';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useInStep} from 'App/helpers/hooks/useInStep';
import {useTogether} from 'App/helpers/hooks/useTogether';
import {hasFailedFor} from 'App/store/answer';
import {discountActions} from 'App/store/discounts';
import {selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useState} from 'react';
import {View} from 'react-native';

/** Both lists, as they are each time that the screen is opened. */
const useDiscounts = () => {
  const dispatch = useAppDispatch();
  const {listId: screenKey} = usePressOrigin();
  const userId = useAppSelector(selectUserID);
  const {personal, promoCodes} = useAppSelector(({discounts}) => discounts);
  const question = JSON.stringify([screenKey, userId]);
  const load = () => dispatch(discountActions.getPersonalDiscountsRequest(question));
  useInStep(personal, question, load, !!userId);
  return {
    isSignedIn: !!userId,
    discounts: personal.data,
    haveDiscountsFailed: hasFailedFor(personal, question),
    load,
    promoCodes: usePages(promoCodes, {
      question,
      isReady: !!userId,
      load: page => dispatch(discountActions.getPromoCodesRequest(page, question)),
    }),
  };
};

/** What the user pays less for than others. */
const PromoAndDiscountsScreen = () => {
  const {isSignedIn, discounts, haveDiscountsFailed, promoCodes, load} = useDiscounts();
  const hasNothing =
    !discounts && haveDiscountsFailed && !promoCodes.isAnswered && !!promoCodes.failure;
  const hasAnswers =
    !hasNothing &&
    (!!discounts || haveDiscountsFailed) &&
    !!(promoCodes.isAnswered || promoCodes.failure);
  const [isDrawn] = useTogether(hasAnswers, useHtml());
  // What failed may be asked for again: the other half stays on screen.
  const [isShown, setIsShown] = useState(isDrawn);
  if (isDrawn && !isShown) {
    setIsShown(true);
  }

  if (!isSignedIn) {
    return <RetryButton needLogin />;
  }
  if (hasNothing) {
    const loadBoth = () => {
      load();
      promoCodes.retry();
    };
    return <RetryButton onPress={loadBoth} />;
  }
  if (!isShown) {
    return <SkeletonLoader screen={skeletonLayouts.promoAndDiscounts} />;
  }
  const hasDiscounts = !!discounts?.length;
  const header = hasDiscounts ? (
    <DiscountContent discounts={discounts ?? []} />
  ) : (
    haveDiscountsFailed && (
      <View style={ApplicationStyles.layoutPadding}>
        <RetryLine text="Не удалось загрузить скидки." onPress={load} />
      </View>
    )
  );
  return (
    <Page>
      <PromoCodesContent
        promoCodes={promoCodes}
        header={header || null}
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
