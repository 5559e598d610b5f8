import {Review} from 'App/components/reviews/Review';
import {useReview} from 'App/components/reviews/useReview';
import {useReviewActions} from 'App/components/reviews/useReviewActions';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ScreenProps} from 'App/navigation/screen';
import {selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {ScrollView} from 'react-native';

/** One review by itself. */
const ReviewScreen = ({route}: ScreenProps<'Review'>) => {
  const {itemId, reviewId} = route.params;
  const isDarkMode = useIsDarkMode();
  const userId = useAppSelector(selectUserID);
  const {review, hasFailed, retry} = useReview(itemId, reviewId);
  const {react, edit} = useReviewActions('review');

  if (!review) {
    return hasFailed ? <RetryButton onPress={retry} /> : <Loader style={ApplicationStyles.flex} />;
  }
  return (
    <ScrollView
      style={isDarkMode ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground}
      contentContainerStyle={ApplicationStyles.layoutPadding}
      testID="reviewScreen"
    >
      <Review
        review={review}
        itemId={itemId}
        isOwn={review.userId === userId}
        onReact={react}
        onEdit={edit}
      />
    </ScrollView>
  );
};

export default ReviewScreen;
