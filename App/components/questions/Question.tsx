import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemQuestion, QuestionAnswer} from 'App/api/records/question';
import {ReviewedItem} from 'App/components/reviews/ReviewedItem';
import {ReviewText} from 'App/components/reviews/ReviewText';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {FText} from 'App/components/ui/text/FText';
import {lighten} from 'App/helpers/colors/colors';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getInstance} from 'App/navigation/navigationHandle';
import {catalogActions} from 'App/store/catalog';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {Answer} from './Answer';

type QuestionProps = {
  question: ItemQuestion;
  /** Shows the item instead of the author, for the list of the user's own questions. */
  isUser?: boolean;
  /** If undefined, the answer can't be liked. */
  onPressLike?: (answer: QuestionAnswer) => void;
};

const Status = ({status}: Pick<ItemQuestion, 'status'>) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const {name, color} = status ?? {};
  return (
    !!name && (
      <FText style={[styles.small, !!color && {color: isDarkMode ? lighten(color) : color}]}>
        {name}
      </FText>
    )
  );
};

const ItemHeader = ({question}: {question: ItemQuestion}) => {
  const styles = useStyles();
  return (
    <>
      <FText style={styles.small}>
        {`${question.isAnonymously ? 'Анонимно' : 'От вашего имени'}, ${question.createdAt ?? ''}`}
      </FText>
      <ReviewedItem
        item={{id: question.itemId, name: question.itemName, photoUrl: question.photoUrl}}
        summary={question.status?.name}
        testID={`questionItem-${question.id}`}
      >
        <Status status={question.status} />
      </ReviewedItem>
    </>
  );
};

const AuthorHeader = ({question}: {question: ItemQuestion}) => {
  const {isUser, isAnonymously, userName} = question;
  const styles = useStyles();
  return (
    <View style={styles.header}>
      {isUser && <Status status={question.status} />}
      <FText style={styles.small}>{question.createdAt}</FText>
      <FText style={styles.author}>{isUser && !isAnonymously ? 'Ваш вопрос' : userName}</FText>
    </View>
  );
};

/** Buttons to edit and delete a question. Available while the question is being moderated. */
const Editing = ({question}: {question: ItemQuestion}) => {
  const dispatch = useAppDispatch();
  const isOffline = useAppSelector(selectIsOffline);
  const {route} = usePressOrigin();
  const styles = useStyles();
  const edit = () => {
    IvuAnalytics.itemQuestion('click_edit', route);
    getInstance()?.navigate('CreateQuestion', {itemId: question.itemId, question});
  };
  const remove = () => {
    IvuAnalytics.itemQuestion('click_delete', route);
    dispatch(catalogActions.removeQuestionRequest({id: question.id, itemId: question.itemId}));
  };
  const askToRemove = () => {
    if (isOffline) {
      dispatch(showOffline());
      return;
    }
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        hideHeader: true,
        title: 'Удалить вопрос?',
        buttonTitle: 'Отмена',
        secondButtonTitle: 'Удалить',
        onSecondPress: remove,
      }),
    );
  };
  return (
    <View style={styles.editing}>
      <TouchableRow title="Редактировать" onPress={edit} testID="edit" />
      <TouchableRow title="Удалить" onPress={askToRemove} testID="delete" />
    </View>
  );
};

export const Question = ({question, isUser: isInOwnList, onPressLike}: QuestionProps) => {
  const {id, message, status, answers} = question;
  const styles = useStyles();
  const answer = answers?.[0];
  const isOwn = isInOwnList || question.isUser;
  return (
    <View style={styles.question} testID={`userQuestion-${id}`}>
      {isInOwnList ? <ItemHeader question={question} /> : <AuthorHeader question={question} />}
      {!!message && <ReviewText key={`question-${id}`} text={message} />}
      {isOwn && status?.isModeration && <Editing question={question} />}
      {answer && <Answer key={`answer-${answer.id}`} answer={answer} onPressLike={onPressLike} />}
    </View>
  );
};

const useStyles = themed(theme => ({
  question: {gap: 12, paddingVertical: 20},
  header: {gap: 4},
  small: {...Fonts.type.base12, color: theme.textMuted},
  author: {...Fonts.type.bold14, color: theme.text},
  editing: {flexDirection: 'row', gap: 16},
}));
