import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ImageWithButton} from 'App/components/ui/images/ImageWithButton';
import {Page} from 'App/components/ui/layout/Page';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {getItemsForEvaluation} from 'App/store/catalog/reviews';
import {stuffActions} from 'App/store/stuff';
import {selectUserQuestionCounter, selectUserReviewCounter} from 'App/store/user/profilePage';
import {Fonts} from 'App/theme/Fonts';
import {Images} from 'App/theme/Images';
import {themed} from 'App/theme/themed';
import {useEffect, useRef} from 'react';
import {TouchableOpacity} from 'react-native';

const CAN_FOLLOW = 'Вы можете отследить статус модерации в разделе «Мои отзывы»';

/**
 * Returns the function that closes the screen after a press on one of its buttons. If the user
 * leaves in another way, analytics gets the event "close_my_review".
 */
const useReportedLeave = ({navigation, route}: ScreenProps<'SuccessReview'>) => {
  const hasPressedButton = useRef(false);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', () => {
        if (!hasPressedButton.current) {
          IvuAnalytics.curtainReview('close_my_review', undefined, route);
        }
      }),
    [navigation, route],
  );
  return () => {
    hasPressedButton.current = true;
    navigation.goBack();
  };
};

/** Thanks the user for a review, and offers to rate another item if there is one. */
const SuccessReviewScreen = ({navigation, route}: ScreenProps<'SuccessReview'>) => {
  const {isProfile} = route.params;
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const value_reviews = useAppSelector(selectUserReviewCounter);
  const value_questions = useAppSelector(selectUserQuestionCounter);
  const itemsToRate = useAppSelector(getItemsForEvaluation);
  const itemsToRateInProfile = useAppSelector(({catalog}) => catalog.itemsForWidgetEvaluation);
  // The profile and the home page have separate lists of items to rate.
  const hasMoreToRate = !!(isProfile ? itemsToRateInProfile : itemsToRate)?.length;

  const leave = useReportedLeave({navigation, route});
  const openOwnReviews = () => {
    IvuAnalytics.curtainReview('my_review', undefined, route);
    leave();
    getInstance()?.navigate('UserReviewsAndQuestions', {value_reviews, value_questions});
  };
  const proceed = () => {
    leave();
    const staysInProfile = isProfile && hasMoreToRate;
    if (!staysInProfile) {
      getInstance()?.navigate('TabCatalog', {screen: 'Catalog'});
    }
    if (hasMoreToRate) {
      dispatch(stuffActions.showSwipeModal('RateItems', {isProfile}));
    }
  };
  const proceedTitle = hasMoreToRate ? 'Оценить еще товар' : 'Вернуться на главную';
  return (
    <Page>
      <ImageWithButton
        imageUri={Images.successReview}
        imageStyle={styles.picture}
        title="Спасибо! Ваш отзыв отправлен на модерацию"
        description={
          hasMoreToRate ? `${CAN_FOLLOW}, а также оставить отзывы на другие товары.` : CAN_FOLLOW
        }
        buttonTitle="Перейти в «Мои отзывы»"
        buttonType="secondaryM"
        onPress={openOwnReviews}
        buttonStyle={styles.button}
        style={styles.thanks}
        testID="successReview"
      >
        <TouchableOpacity
          onPress={proceed}
          accessibilityRole="button"
          accessibilityLabel={proceedTitle}
        >
          <FText style={styles.goOn}>{proceedTitle}</FText>
        </TouchableOpacity>
      </ImageWithButton>
    </Page>
  );
};

export default SuccessReviewScreen;

const useStyles = themed(theme => ({
  picture: deviceConfig.isTablet ? {width: 288, height: 200} : {width: 224, height: 164},
  button: {marginTop: 24},
  thanks: {marginBottom: 16},
  goOn: {...Fonts.type.bold16, paddingVertical: 8, textAlign: 'center', color: theme.accent},
}));
