import type {ItemReview} from 'App/api/records/review';
import {ImageSwiper} from 'App/components/items/gallery/ImageSwiper';
import {PinchableBox} from 'App/components/items/gallery/PinchableBox';
import {ReviewText} from 'App/components/reviews/ReviewText';
import {StarRating} from 'App/components/reviews/StarRating';
import {useReview} from 'App/components/reviews/useReview';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Loader} from 'App/components/ui/loading/Loader';
import {FIXED_SIZE, SkeletonUnit} from 'App/components/ui/skeletons/SkeletonUnit';
import {FText} from 'App/components/ui/text/FText';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getAuthor} from 'App/helpers/item/reviews';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectOnlyPhotosReviews, selectPagedPhotos} from 'App/store/catalog/reviews';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

const LINES = [0, 1, 2];

const ReviewAuthor = ({review}: {review?: ItemReview}) => {
  const styles = useStyles();
  if (!review) {
    return (
      <>
        <SkeletonUnit height={16} style={[styles.line, {width: 90}]} />
        <SkeletonUnit height={16} style={[styles.line, {width: 115}]} />
      </>
    );
  }
  return (
    <>
      <StarRating average={review.ratingId} starSize={16} />
      <FText style={styles.author} numberOfLines={1}>
        {getAuthor(review)}
      </FText>
    </>
  );
};

const ReviewMessage = ({review}: {review?: ItemReview}) => {
  const styles = useStyles();
  if (!review) {
    return LINES.map(line => <SkeletonUnit key={line} height={16} style={styles.line} />);
  }
  return review.message ? (
    <ReviewText text={review.message} itemSid={review.item?.sid} showsFullText />
  ) : null;
};

const PhotoReview = ({itemId, reviewId}: {itemId: number; reviewId?: number}) => {
  const styles = useStyles();
  const {review, hasFailed, retry} = useReview(itemId, reviewId);
  if (!review && hasFailed) {
    return <RetryLine text="Не удалось загрузить отзыв." onPress={retry} />;
  }
  const openReview = () => reviewId && getInstance()?.push('Review', {itemId, reviewId});
  return (
    <>
      <View style={styles.header}>
        <ReviewAuthor review={review} />
      </View>
      <TouchableOpacity style={styles.link} onPress={openReview} accessibilityRole="link">
        <FText style={[styles.linkText, !review && styles.waiting]}>Перейти к отзыву</FText>
      </TouchableOpacity>
      <ReviewMessage review={review} />
    </>
  );
};

/** Loads the photos from the reviews of an item. `items` is undefined until they are loaded. */
const useReviewPhotos = (itemId: number) => {
  const dispatch = useAppDispatch();
  const {items, failure} = useAppSelector(state => selectPagedPhotos(state, itemId));
  const load = () => {
    dispatch(catalogActions.photosReviewsRequest(itemId));
  };
  const isMissing = !items;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the retry button repeats a failed request
  useEffect(() => {
    if (isMissing) {
      load();
    }
  }, [isMissing, itemId]);
  return {items, hasFailed: !!failure, load};
};

/** Photos from the reviews of an item, each with its review. */
const PhotosReviewsScreen = ({route}: ScreenProps<'PhotosReviews'>) => {
  const styles = useStyles();
  const {itemId, initialPhotoIndex = 0} = route.params;
  const {screen} = useOrientation();
  const {items, hasFailed, load} = useReviewPhotos(itemId);
  const addresses = useAppSelector(state => selectOnlyPhotosReviews(state, itemId));
  const [index, setIndex] = useState(initialPhotoIndex);
  const [isPinched, setIsPinched] = useState(false);

  if (!items) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader style={ApplicationStyles.flex} />;
  }
  if (!items.length) {
    return <EmptyData type="reviews" />;
  }
  const height = Math.min(screen.width, screen.height * 0.6);
  return (
    <ScrollPage bounces={false} testID="photosReviewsScreen">
      <PinchableBox onHold={setIsPinched}>
        <ImageSwiper
          photos={addresses}
          // After a rotation of the device, keep the photo that was visible.
          initialPhoto={index}
          onPageChanged={setIndex}
          withoutPreview
          shouldHideBullets={isPinched}
          imageCarouselStyle={{width: screen.width, height}}
          imageStyle={{aspectRatio: screen.width / height}}
        />
      </PinchableBox>
      <View
        style={styles.review}
        accessibilityLabel="Отзыв о товаре"
        // Otherwise, Android would announce this label instead of the review.
        importantForAccessibility="no"
      >
        <PhotoReview itemId={itemId} reviewId={items[index]?.reviewId} />
      </View>
    </ScrollPage>
  );
};

export default PhotosReviewsScreen;

const useStyles = themed(theme => ({
  review: {marginTop: 24, paddingHorizontal: LAYOUT_INDENT, paddingBottom: 24},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
  },
  line: {...FIXED_SIZE, marginTop: 0, marginBottom: 8},
  author: {...Fonts.type.base14, flex: 1, textAlign: 'right', color: theme.text},
  link: {alignSelf: 'flex-start', paddingVertical: 8},
  linkText: {...Fonts.type.bold14, color: theme.accent},
  waiting: {color: Colors.grey38},
}));
