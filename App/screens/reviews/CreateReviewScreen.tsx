import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toReviewedItem} from 'App/helpers/item/reviews';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {type OwnReview, selectReviewDraft} from 'App/store/catalog/reviews';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useEffect, useEffectEvent, useState} from 'react';
import {ReviewForm} from './ReviewForm';

/** Loads whether the user may review the item, and their existing review. Then opens the form. */
const OwnReviewScreen = (props: ScreenProps<'CreateReview'>) => {
  const {params} = props.route;
  const dispatch = useAppDispatch();
  const [ownReview, setOwnReview] = useState<OwnReview | 'failed'>();
  const item = toReviewedItem(params.item);

  const load = () => {
    setOwnReview(undefined);
    dispatch(
      catalogActions.ownReviewRequest({
        itemId: item.id ?? 0,
        itemSid: item.sid,
        onSuccess: setOwnReview,
        onFailure: () => setOwnReview('failed'),
      }),
    );
  };
  // Wait until a review from an earlier form has been sent. Otherwise the server wouldn't return it
  // yet, and this form would create a second review.
  const isSending = useAppSelector(state => !!selectReviewDraft(state, item.id ?? 0)?.isSending);
  const loadFirst = useEffectEvent(() => {
    if (!ownReview) {
      load();
    }
  });
  useEffect(() => {
    if (!isSending) {
      loadFirst();
    }
  }, [isSending]);

  if (!ownReview) {
    return <Loader style={ApplicationStyles.flex} />;
  }
  if (ownReview === 'failed') {
    return <RetryButton onPress={load} />;
  }
  if (!ownReview.userCanWriteReview && !ownReview.canUserEditReview) {
    return <EmptyData type="createReview" />;
  }
  const review = ownReview.review ?? params.review;
  const isOnlyRating = !!(ownReview.onlyRatingReview || review?.onlyRatingReview);
  return <ReviewForm {...props} item={item} review={review} isOnlyRating={isOnlyRating} />;
};

/** Also edits an existing review. */
const CreateReviewScreen = (props: ScreenProps<'CreateReview'>) => (
  <ProtectedForm>
    <OwnReviewScreen {...props} />
  </ProtectedForm>
);

export default CreateReviewScreen;
