import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {TopTabs} from 'App/components/ui/layout/TopTabs';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useShownTab} from 'App/helpers/hooks/useShownTab';
import type {ScreenProps} from 'App/navigation/screen';
import {selectQuestions} from 'App/store/catalog/questions';
import {USER_QUESTIONS, USER_REVIEWS} from 'App/store/catalog/state';
import {selectUser} from 'App/store/user';
import {selectUserQuestionCounter, selectUserReviewCounter} from 'App/store/user/profilePage';
import {useEffect} from 'react';
import {UserQuestionScreen} from './UserQuestionScreen';
import {UserReviewsScreen} from './UserReviewsScreen';

const PAGES = {
  reviews: {pageType: 'profile_my_reviews', referer: '/cabinet/feedback/reviews/'},
  questions: {pageType: 'profile_my_questions', referer: '/cabinet/feedback/questions/'},
};

/**
 * Adds the number of entries to a tab's title. Until `total` is loaded, uses the number from the
 * profile page.
 */
const toLabel = (
  title: string,
  total?: number,
  ...profileCounts: (number | string | undefined)[]
) => {
  const count = total ?? profileCounts.find(Boolean);
  return count === undefined ? title : `${title} (${count})`;
};

const ReviewAndQuestionNavigator = (props: ScreenProps<'UserReviewsAndQuestions'>) => {
  const {navigation, route} = props;
  const {value_reviews, value_questions} = route.params;
  const {shown, onPress} = useShownTab(props, 'reviews', 'questions');
  const isSignedIn = !!useAppSelector(selectUser);
  // The profile page already contains both numbers. Show them until the lists have loaded.
  const reviewsInProfile = useAppSelector(selectUserReviewCounter);
  const questionsInProfile = useAppSelector(selectUserQuestionCounter);
  const reviewTotal = useAppSelector(
    ({catalog}) => catalog.reviews[USER_REVIEWS]?.meta?.totalCount,
  );
  const questionTotal = useAppSelector(
    state => selectQuestions(state, USER_QUESTIONS).meta?.totalCount,
  );
  useEffect(() => navigation.setParams(PAGES[shown]), [navigation, shown]);

  return isSignedIn ? (
    <TopTabs
      shown={shown}
      onPress={onPress}
      tabs={[
        {
          name: 'reviews',
          label: toLabel('Отзывы', reviewTotal, reviewsInProfile, value_reviews),
          content: <UserReviewsScreen />,
          testID: 'tabUserReviews',
        },
        {
          name: 'questions',
          label: toLabel('Вопросы', questionTotal, questionsInProfile, value_questions),
          content: <UserQuestionScreen />,
          testID: 'tabUserQuestions',
        },
      ]}
    />
  ) : (
    <RetryButton needLogin />
  );
};

export default ReviewAndQuestionNavigator;
