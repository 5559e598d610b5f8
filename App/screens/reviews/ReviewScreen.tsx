import {Review} from 'App/components/reviews/Review';
import {useReview} from 'App/components/reviews/useReview';
import {useReviewActions} from 'App/components/reviews/useReviewActions';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Loader} from 'App/components/ui/loading/Loader';
import type {ScreenProps} from 'App/navigation/screen';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';

/** The author sees the review like everybody else: without its status and the button to edit it. */
const ReviewScreen = ({route}: ScreenProps<'Review'>) => {
  const {itemId, reviewId} = route.params;
  const {review, hasFailed, retry} = useReview(itemId, reviewId);
  const {react} = useReviewActions('review');

  if (!review) {
    return hasFailed ? <RetryButton onPress={retry} /> : <Loader style={ApplicationStyles.flex} />;
  }
  return (
    <ScrollPage contentContainerStyle={ApplicationStyles.layoutPadding} testID="reviewScreen">
      <Review review={review} itemId={itemId} onReact={react} />
    </ScrollPage>
  );
};

export default ReviewScreen;
