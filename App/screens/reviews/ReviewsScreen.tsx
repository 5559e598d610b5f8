import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {useOwnSort} from 'App/components/filters/bar/useOwnSort';
import {ItemList} from 'App/components/itemList/ItemList';
import {useListWithParts} from 'App/components/itemList/useListWithParts';
import {PurchaseBar} from 'App/components/items/PurchaseBar';
import {Review} from 'App/components/reviews/Review';
import {useReviewActions} from 'App/components/reviews/useReviewActions';
import {useReviews} from 'App/components/reviews/useReviews';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {Separator} from 'App/components/ui/layout/Separator';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getItemRating} from 'App/helpers/item/ratings';
import {setSubtitle} from 'App/helpers/text/plurals';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectItemById, selectItemPage} from 'App/store/catalog/itemPage';
import {selectPagedPhotos} from 'App/store/catalog/reviews';
import {selectStock} from 'App/store/itemStatus';
import {selectIsOffline} from 'App/store/stuff';
import {selectCurrencyGrapheme, selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useEffect, useEffectEvent} from 'react';
import {View} from 'react-native';
import {RatingSummary, ReviewedItemBar} from './ReviewsHeader';

const WORDS = {one: 'отзыв', two: 'отзыва', five: 'отзывов'};

/**
 * Returns the reviewed item. Usually the item's page underneath has already loaded it, but not
 * after a reload.
 */
const useItem = ({key, params: {itemId}}: ScreenProps<'Reviews'>['route']) => {
  const dispatch = useAppDispatch();
  const item = useAppSelector(state => selectItemById(state, itemId));
  const isLoaded = !!item.id;
  useEffect(() => {
    if (!isLoaded) {
      // Load the photos at the same time, instead of after the item.
      dispatch(catalogActions.itemRequest({itemId, listId: key, withoutReviewPhotos: true}));
      dispatch(catalogActions.photosReviewsRequest(itemId));
    }
  }, [dispatch, isLoaded, itemId, key]);
  // Keep the item in the store while this page is open, even if the item's own page closes.
  useEffect(() => {
    dispatch(catalogActions.itemPageOpened(itemId, key));
    return () => {
      dispatch(catalogActions.clearItemViewData(key));
    };
  }, [dispatch, itemId, key]);
  return item;
};

type HeaderOptions = {
  reviewsCount: number;
  canWrite: boolean;
  onPressWrite: () => void;
};

const useHeader = (
  {navigation}: ScreenProps<'Reviews'>,
  {reviewsCount, canWrite, onPressWrite}: HeaderOptions,
) => {
  const write = useEffectEvent(onPressWrite);
  useEffect(() => {
    navigation.setParams({data: [{label: 'Написать', onPress: () => write()}]});
  }, [navigation]);
  useEffect(() => {
    const subtitle = setSubtitle(WORDS, reviewsCount);
    navigation.setParams({subtitle, hideRightButtons: !canWrite});
  }, [navigation, reviewsCount, canWrite]);
};

const ReviewsScreen = (props: ScreenProps<'Reviews'>) => {
  const {route} = props;
  const {itemId, isGift} = route.params;
  const item = useItem(route);
  const userId = useAppSelector(selectUserID);
  const isOffline = useAppSelector(selectIsOffline);
  const isInStock = useAppSelector(state => selectStock(state, itemId) === 'inStock');
  const currentSign = useAppSelector(selectCurrencyGrapheme) ?? '';
  // Show the currency in which the item's prices were loaded. It may not be the current one.
  const {currencySign = currentSign} = useAppSelector(state => selectItemPage(state, itemId));
  const arePhotosKnown = useAppSelector(
    state => selectPagedPhotos(state, itemId).loadedKey !== undefined,
  );
  const {sortType, sort} = useOwnSort(Constants.sortType.productCardItemComment);
  // The item and the photos appear above the reviews, so wait for them, too.
  const [list, , arePhotosInTime] = useListWithParts(
    useReviews({itemId, sort}),
    !!item.id,
    arePhotosKnown,
  );
  const {write, edit, react} = useReviewActions('reviews');

  const {reviewsCount} = getItemRating(item);
  const isOwn = (review: {userId?: number}) => !!userId && review.userId === userId;
  const canWrite = list.isLoaded && !isOffline && !list.items?.some(isOwn);

  const pressWrite = () => {
    write({...item, id: itemId});
    IvuAnalytics.review('write', undefined, route);
  };
  useHeader(props, {reviewsCount, canWrite, onPressWrite: pressWrite});

  const hasReviews = !!list.items?.length;
  const canSort = hasReviews && list.items?.length !== 1;
  return (
    <Page>
      {hasReviews && <ReviewedItemBar item={item} />}
      {canSort && <FilterAndSortBar sortType={sortType} isHideListType />}
      <ItemList
        // The bars above the list appear together with the first reviews. Remount the list then, so
        // that it starts at the top.
        key={`${hasReviews}`}
        list={list}
        header={
          hasReviews ? (
            <RatingSummary item={item} itemId={itemId} arePhotosInTime={arePhotosInTime} />
          ) : null
        }
        renderItem={review => (
          <View key={review.id} style={ApplicationStyles.layoutPadding}>
            <Review
              review={review}
              itemId={itemId}
              isOwn={isOwn(review)}
              onReact={react}
              onEdit={edit}
            />
            <Separator />
          </View>
        )}
        loader="spinner"
        empty={<EmptyData type="reviews" onSubmit={pressWrite} />}
        testID="reviewScrollView"
      />
      {isInStock && !isGift && !!item.id && (
        <PurchaseBar item={item as Item} currencySign={currencySign} />
      )}
    </Page>
  );
};

export default ReviewsScreen;
