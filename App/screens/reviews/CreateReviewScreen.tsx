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

/** Finds out first whether the user has bought the item, and what he has written about it. */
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
  // What was sent from an earlier form has to arrive first, or it would be sent twice.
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

/** Lets a buyer say what he thinks of an item, or say it differently. */
const CreateReviewScreen = (props: ScreenProps<'CreateReview'>) => (
  <ProtectedForm>
    <OwnReviewScreen {...props} />
  </ProtectedForm>
);

export default CreateReviewScreen;
