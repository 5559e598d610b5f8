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

/** Loads the user's review of the item, and whether they may write or edit one. */
const OwnReviewScreen = (props: ScreenProps<'CreateReview'>) => {
  const {params} = props.route;
  const dispatch = useAppDispatch();
  const [own, setOwn] = useState<OwnReview | 'failed'>();
  const item = toReviewedItem(params.item);

  const load = () => {
    setOwn(undefined);
    dispatch(
      catalogActions.ownReviewRequest({
        itemId: item.id ?? 0,
        itemSid: item.sid,
        onSuccess: setOwn,
        onFailure: () => setOwn('failed'),
      }),
    );
  };
  // Wait for a review that an earlier form is still sending. Otherwise it could be sent twice.
  const isOnItsWay = useAppSelector(state => !!selectReviewDraft(state, item.id ?? 0)?.isSending);
  const loadFirst = useEffectEvent(() => own ?? load());
  useEffect(() => {
    if (!isOnItsWay) {
      loadFirst();
    }
  }, [isOnItsWay]);

  if (!own) {
    return <Loader style={ApplicationStyles.flex} />;
  }
  if (own === 'failed') {
    return <RetryButton onPress={load} />;
  }
  if (!own.userCanWriteReview && !own.canUserEditReview) {
    return <EmptyData type="createReview" />;
  }
  const review = own.review ?? params.review;
  const isOnlyRating = !!(own.onlyRatingReview || review?.onlyRatingReview);
  return <ReviewForm {...props} item={item} review={review} isOnlyRating={isOnlyRating} />;
};

/** Form to write or edit a review of an item. */
const CreateReviewScreen = (props: ScreenProps<'CreateReview'>) => (
  <ProtectedForm>
    <OwnReviewScreen {...props} />
  </ProtectedForm>
);

export default CreateReviewScreen;
