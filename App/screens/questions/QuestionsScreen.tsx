import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {QuestionAnswer} from 'App/api/records/question';
import {getAuthDialogAction} from 'App/components/auth/getAuthDialogAction';
import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {ItemList} from 'App/components/itemList/ItemList';
import {Question} from 'App/components/questions/Question';
import {useAskQuestion} from 'App/components/questions/useAskQuestion';
import {useQuestions} from 'App/components/questions/useQuestions';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {Separator} from 'App/components/ui/layout/Separator';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {setSubtitle} from 'App/helpers/text/plurals';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectIsOffline, showOffline} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useEffect, useEffectEvent} from 'react';
import {View} from 'react-native';

const WORDS = {one: 'вопрос', two: 'вопроса', five: 'вопросов', emptyText: 'Нет вопросов'};

const useLike = () => {
  const {dispatch, getState} = useAppStore();
  return ({id, reactions}: QuestionAnswer) => {
    if (selectUser(getState())) {
      dispatch(
        selectIsOffline(getState())
          ? showOffline()
          : catalogActions.processQuestionReactionRequest(id, reactions?.isUserLiked),
      );
    } else {
      getAuthDialogAction('Чтобы оценить вопрос, войдите или зарегистрируйтесь');
    }
  };
};

const QuestionsScreen = ({navigation, route}: ScreenProps<'Questions'>) => {
  const {itemId} = route.params;
  const isOffline = useAppSelector(selectIsOffline);
  const {count, sortType, ...list} = useQuestions(route.key, itemId);
  const ask = useAskQuestion();
  const like = useLike();

  const write = () => {
    IvuAnalytics.itemQuestion('write', route);
    ask(itemId);
  };
  const pressWrite = useEffectEvent(write);
  useEffect(() => {
    navigation.setParams({data: [{label: 'Написать', onPress: () => pressWrite()}]});
  }, [navigation]);
  useEffect(() => {
    navigation.setParams({
      subtitle: list.isLoaded ? setSubtitle(WORDS, count) : undefined,
      hideRightButtons: isOffline,
    });
  }, [navigation, list.isLoaded, count, isOffline]);

  return (
    <Page>
      <ItemList
        list={list}
        stickyHeader={
          list.items?.length ? <FilterAndSortBar sortType={sortType} isHideListType /> : null
        }
        renderItem={question => (
          <View style={ApplicationStyles.layoutPadding}>
            <Question question={question} onPressLike={like} />
            <Separator />
          </View>
        )}
        loader="spinner"
        empty={<EmptyData type="questions" onSubmit={write} testID="emptyQuestions" />}
        testID="questionList"
      />
    </Page>
  );
};

export default QuestionsScreen;
