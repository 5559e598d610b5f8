import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Loader} from 'App/components/ui/loading/Loader';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getItemRating} from 'App/helpers/item/ratings';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {selectStock} from 'App/store/itemStatus';
import {type ReactElement, useRef, useState} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import {BottomItemView, SKELETON_HEIGHT} from './BottomItemView';
import {DeliveryItemView} from './DeliveryItemView';
import {NutritionFacts} from './description/NutritionFacts';
import {Specifications} from './description/Specifications';
import {Gallery} from './Gallery';
import {HyperBlock} from './HyperBlock';
import {InfoBlock} from './InfoBlock';
import {BAR_HEIGHT} from './ItemNavBar';
import {ModifiersBlock} from './ModifiersBlock';
import {NotInStockItemUnit} from './NotInStockItemUnit';
import {Notices} from './Notices';
import {QuestionsRow} from './QuestionsRow';
import {RatingBlock} from './RatingBlock';
import type {useItemPage} from './useItemPage';
import {useOpenFromPage} from './useOpenFromPage';

type ItemContentProps = Omit<ReturnType<typeof useItemPage>, 'item'> & {
  item: Item;
  currencySign: string;
  isSoldOut: boolean;
  onScrolled: (isScrolled: boolean) => void;
};

/** Detects when the user comes near the end of the page, so that the recommendations there load. */
const useNearEnd = (isLoaded = false) => {
  const [isNearEnd, setIsNearEnd] = useState(false);
  const heights = useRef({viewport: 0, content: 0});
  const checkEnd = (scrolled = 0) => {
    const {viewport, content} = heights.current;
    if (isLoaded && viewport && scrolled >= content - viewport - SKELETON_HEIGHT) {
      setIsNearEnd(true);
    }
  };
  /**
   * On a large screen, the end may be near before the user scrolls, so also check when a height
   * changes.
   */
  const changeHeights = (changed: Partial<typeof heights.current>) => {
    Object.assign(heights.current, changed);
    checkEnd();
  };
  return {isNearEnd, checkEnd, changeHeights};
};

type ItemDetailsProps = {
  item: Item;
  variants: ReactElement;
  loadDelivery: () => void;
  onScrollTo: (y: number) => void;
};

const ItemDetails = ({item, variants, loadDelivery, onScrollTo}: ItemDetailsProps) => {
  const {route} = usePressOrigin();
  const openFromPage = useOpenFromPage();
  const isInStock = useAppSelector(state => selectStock(state, item.id) === 'inStock');
  const {average, reviewsCount} = getItemRating(item);

  const openReviews = () =>
    openFromPage(navigation => {
      IvuAnalytics.review('click', undefined, route);
      navigation.push('Reviews', {itemId: item.id, isGift: !!item.isGift});
    });
  const writeReview = () =>
    openFromPage(navigation => {
      IvuAnalytics.review('write', undefined, route);
      // If the user makes a claim instead of a review, the claim opens in the profile's tab.
      navigation.push('CreateReview', {item, addTabProfileToClaim: true});
    });
  return (
    <>
      <RatingBlock
        itemId={item.id}
        itemSid={item.sid}
        meanRating={average}
        commentsCount={reviewsCount}
        onOpenReviews={openReviews}
        onCreateReview={writeReview}
      />
      <QuestionsRow item={item} />
      {variants}
      {isInStock && !item.isGift && (
        <ErrorBoundary name="Delivery of an item" data={item}>
          <DeliveryItemView itemId={item.id} onRetry={loadDelivery} />
        </ErrorBoundary>
      )}
      {item.isAvailableInVurov && <HyperBlock />}
      {!!item.nutritionFacts?.length && (
        <ErrorBoundary name="Nutrition facts of an item" data={item}>
          <NutritionFacts nutritionFacts={item.nutritionFacts} />
        </ErrorBoundary>
      )}
      <ErrorBoundary name="Specifications of an item" data={item}>
        <Specifications item={item} onScrollToStart={onScrollTo} />
      </ErrorBoundary>
      {!!item.notices?.length && (
        <ErrorBoundary name="Notices of an item" data={item}>
          <Notices notices={item.notices} />
        </ErrorBoundary>
      )}
    </>
  );
};

/**
 * Content of an item's page, from the photos to the recommendations. A sold-out item is collapsed
 * at first: only a summary, its variants and the recommendations are visible.
 */
export const ItemContent = (props: ItemContentProps) => {
  const {item, page, isSoldOut, isSwitching, currencySign, chooseVariant} = props;
  const {route} = usePressOrigin();
  const scroll = useRef<ScrollView>(null);
  const {isNearEnd, checkEnd, changeHeights} = useNearEnd(page.isLoaded);
  const [isExpanded, setIsExpanded] = useState(false);
  const isCollapsed = isSoldOut && !isExpanded;

  const handleScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, layoutMeasurement} = nativeEvent;
    if (!layoutMeasurement.height) {
      // Ignore scroll events of a covered page. In browsers, it has no height, and seems to be at
      // its top.
      return;
    }
    // Make the navigation bar solid after an eighth of the photo, which is about as high as the
    // page is wide.
    props.onScrolled(contentOffset.y > layoutMeasurement.width / 8);
    checkEnd(contentOffset.y);
  };
  const toggle = () => {
    IvuAnalytics.productInformationViewAll(isExpanded ? 'collapse' : 'show_full', route);
    setIsExpanded(!isExpanded);
  };

  const variants = (
    <ErrorBoundary name="Variants of an item" data={item}>
      <ModifiersBlock
        item={item}
        isSwitching={isSwitching}
        onItemSelected={variantId => {
          // Expand the details, because the user wants to see the variant that they have chosen,
          // even if it is sold out.
          setIsExpanded(true);
          chooseVariant(variantId);
        }}
        hideMarkdownReason={isCollapsed}
      />
    </ErrorBoundary>
  );
  const renderRest = () => {
    if (!page.isLoaded) {
      return page.hasFailed ? (
        <View style={styles.failed}>
          <RetryLine text="Не удалось загрузить описание товара." onPress={props.load} />
        </View>
      ) : (
        <Loader style={styles.loader} />
      );
    }
    return (
      <>
        {isCollapsed ? (
          // While the details are collapsed, show the variants alone, because another variant may
          // be available.
          variants
        ) : (
          <ItemDetails
            item={item}
            variants={variants}
            loadDelivery={props.loadDelivery}
            onScrollTo={y => scroll.current?.scrollTo({y, animated: true})}
          />
        )}
        <ErrorBoundary name="What follows an item" data={item}>
          <BottomItemView
            item={item}
            isNear={isNearEnd || isSoldOut}
            isNotInStockOrder={isSoldOut}
          />
        </ErrorBoundary>
      </>
    );
  };

  return (
    <KeyboardScrollView
      ref={scroll}
      onScroll={handleScroll}
      onLayout={({nativeEvent}) => changeHeights({viewport: nativeEvent.layout.height})}
      onContentSizeChange={(_width, height) => changeHeights({content: height})}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      keyboardDismissMode="on-drag"
      contentContainerStyle={[styles.content, isSoldOut && styles.belowBar]}
      testID="itemViewScroll"
    >
      {isSoldOut && <NotInStockItemUnit item={item} showFullList={isExpanded} onPress={toggle} />}
      {!isCollapsed && (
        <>
          <Gallery item={item} />
          <InfoBlock item={item} currencySign={currencySign} isSwitching={isSwitching} />
        </>
      )}
      {renderRest()}
    </KeyboardScrollView>
  );
};

const styles = StyleSheet.create({
  content: {paddingBottom: 24},
  belowBar: {paddingTop: BAR_HEIGHT},
  failed: {padding: 16},
  loader: {height: 160},
});
