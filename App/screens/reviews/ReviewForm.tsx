import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {AttachedFile} from 'App/api/records/file';
import type {ItemReview, ReviewedItem as ReviewedItemRecord} from 'App/api/records/review';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {useSaveDraftOnLeave} from 'App/components/forms/useSaveDraftOnLeave';
import {InfoCircle} from 'App/components/icons';
import {ReviewedItem} from 'App/components/reviews/ReviewedItem';
import {RulesLink} from 'App/components/reviews/RulesLink';
import {StarRating} from 'App/components/reviews/StarRating';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {FileUploader} from 'App/components/ui/files/FileUploader';
import {useUploads} from 'App/components/ui/files/useUploads';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toMessage} from 'App/helpers/server/errors';
import {removeHtmlTags} from 'App/helpers/text/texts';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {type ReviewValues, selectReviewDraft} from 'App/store/catalog/reviews';
import {stuffActions} from 'App/store/stuff';
import {isUploadPending} from 'App/store/uploads';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useRef, useState} from 'react';
import {Keyboard, View} from 'react-native';
import {REVIEW_RULES} from './reviewRules';

type ReviewFormProps = ScreenProps<'CreateReview'> & {
  item: ReviewedItemRecord;
  /** Undefined if the user hasn't reviewed the item yet. */
  review?: ItemReview;
  isOnlyRating: boolean;
};

const MAX_LENGTH = 2000;

/** Suggests a claim for broken or missing items, because a review doesn't solve that. */
const ClaimNotice = ({
  sid,
  addTabProfileToClaim,
}: {
  sid?: number;
  addTabProfileToClaim: boolean;
}) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const openClaim = () => {
    const props = {sid: sid ?? '', addTabProfileToClaim};
    dispatch(stuffActions.handlerAction('createClaim', props));
  };
  return (
    <Notice
      svg={<InfoCircle isSmall isDarkMode={isDarkMode} />}
      withoutTouchableSvg
      style={styles.notice}
      content={
        <FText style={styles.text}>
          {
            'Обнаружили брак или не\u00a0нашли часть товара в\u00a0заказе? Отзыв не\u00a0решит проблему. Оставьте '
          }
          <FText style={styles.link} onPress={openClaim} accessibilityRole="link">
            претензию
          </FText>
          {', и\u00a0мы\u00a0поможем.'}
        </FText>
      }
    />
  );
};

type RatingFieldProps = {
  average: number;
  error: string;
  onChange: (star: number) => void;
};

const RatingField = ({average, error, onChange}: RatingFieldProps) => {
  const styles = useStyles();
  return (
    <View>
      <View style={styles.rating}>
        <FText style={styles.text}>Оцените товар</FText>
        <StarRating average={average} onPress={onChange} starSize={20} starStyle={styles.star} />
      </View>
      <Separator style={!!error && styles.wrong} />
      {!!error && (
        <FText style={styles.error} accessibilityRole="alert">
          {error}
        </FText>
      )}
    </View>
  );
};

/** Saves a draft if the user leaves the page before sending. */
const useReviewForm = ({navigation, route, item, review}: ReviewFormProps) => {
  const {rating, isOpenFromStack, isProfile} = route.params;
  const {id: itemId = 0, sid} = item;
  const dispatch = useAppDispatch();
  const draft = useAppSelector(state => selectReviewDraft(state, itemId));

  const isSent = useRef(false);
  const finish = () => {
    isSent.current = true;
    IvuAnalytics.review('done', sid, route);
    navigation.goBack();
    // The form was opened from the sheet with items to rate, so let the user rate the next item.
    if (isOpenFromStack) {
      const params = {screen: 'SuccessReview', params: {isProfile}} as const;
      getInstance()?.navigate('TabProfile', params);
    }
  };
  const form = useForm<ReviewValues>({
    initial: {
      message: removeHtmlTags(review?.message),
      isAnonymously: !!review?.isAnonymously,
      photos: review?.photos ?? [],
      // Restore the values that weren't sent last time.
      ...draft?.values,
      ratingId: rating || draft?.values.ratingId || review?.ratingId || 0,
    },
    send: (given, reply) => {
      Keyboard.dismiss();
      IvuAnalytics.review('send', undefined, route);
      dispatch(
        catalogActions.postItemReviewRequest({
          itemId,
          itemSid: sid,
          values: given,
          review,
          hasThanks: isOpenFromStack,
          ...reply,
        }),
      );
    },
    onSuccess: finish,
    failureAfterLeaving: {
      message: 'Отзыв не отправлен',
      reopen: ({ratingId}) =>
        getInstance()?.push('CreateReview', {...route.params, rating: ratingId}),
    },
  });

  const {values, isSending} = form;
  useEffect(() => {
    navigation.setParams({hideRightButtons: isSending});
  }, [navigation, isSending]);
  const saveDraft = (typed: ReviewValues) =>
    dispatch(catalogActions.saveReviewDraft(itemId, typed));
  useSaveDraftOnLeave({navigation, values, isSent, saveDraft});
  return form;
};

/**
 * Form for a review with rating, text and photos. The typed values stay until everything is
 * uploaded.
 */
export const ReviewForm = (props: ReviewFormProps) => {
  const {item, isOnlyRating} = props;
  const {addTabProfileToClaim = false} = props.route.params;
  const {id: itemId = 0, sid} = item;
  const styles = useStyles();
  const [isPicking, setIsPicking] = useState(false);
  const reviewId = useAppSelector(state => selectReviewDraft(state, itemId)?.sent?.id ?? 0);
  const {uploads, onRemove: removeUpload} = useUploads({to: 'review', id: itemId, reviewId});
  const isUploading = !!uploads?.some(isUploadPending);
  const {getField, values, errors, change, message, button, isSending} = useReviewForm(props);

  const changePhotos = (photos: AttachedFile[]) => change('photos', photos);
  const removePhoto = (photos: AttachedFile[]) => {
    changePhotos(photos);
    if (isUploading) {
      removeUpload(photos);
    }
  };

  return (
    <FormPage
      testID="createReviewScrollView"
      footer={
        <>
          <FormMessage message={message} />
          <Button {...button} title="Отправить" disabled={isPicking} testID="Отправить" />
        </>
      }
    >
      {/* While the review is being sent, these fields are disabled. Photos can still be removed
          while they upload. */}
      <View style={[styles.fields, isSending && styles.sending]}>
        <ReviewedItem item={item} isPreview>
          <FText style={styles.hint}>{`Арт. ${sid ?? ''}`}</FText>
        </ReviewedItem>
        <ClaimNotice sid={sid} addTabProfileToClaim={addTabProfileToClaim} />
        <BooleanRow
          title="Анонимно"
          isChecked={values.isAnonymously}
          onCheckedChange={isAnonymously => change('isAnonymously', isAnonymously)}
        />
        <RatingField
          average={values.ratingId}
          error={toMessage(errors.ratingId)}
          onChange={star => change('ratingId', star)}
        />
        {!isOnlyRating && (
          <Input
            {...getField('message')}
            label="Ваш отзыв"
            placeholder="Расскажите о своём опыте использования товара. Оцените качество, удобство и соответствие характеристикам."
            maxLength={MAX_LENGTH}
            multiline
            returnKeyType="default"
            testID="reviewInput"
          />
        )}
      </View>
      {!isOnlyRating && (
        <>
          <FileUploader
            title="Загрузите фото"
            hint="Формат JPG, PNG, GIF, до 2Mb"
            onlyPhoto
            filesFirst
            limit={AppConfig.maxCountPhoto}
            maxBytes={Constants.maxBytesSizePhoto}
            photos={values.photos}
            uploads={uploads}
            error={toMessage(errors.photos)}
            onUpload={changePhotos}
            onRemove={removePhoto}
            onRetry={button.onPress}
            onPicking={setIsPicking}
            style={isSending && !isUploading && styles.sending}
            testID="reviewPopupMenu"
          />
          <Separator />
        </>
      )}
      <RulesLink title="Правила публикации отзывов" text={REVIEW_RULES} paddingVertical={8} />
    </FormPage>
  );
};

const useStyles = themed(theme => ({
  fields: {gap: 16},
  sending: {opacity: 0.5, pointerEvents: 'none'},
  notice: {marginBottom: 0},
  text: {...Fonts.type.base14, color: theme.text},
  link: {color: theme.accent},
  hint: {...Fonts.type.base12, color: theme.textMuted},
  rating: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  star: {marginRight: 9},
  wrong: {backgroundColor: Colors.darkRed},
  error: {...Fonts.type.base12, marginTop: 4, color: theme.error},
}));
