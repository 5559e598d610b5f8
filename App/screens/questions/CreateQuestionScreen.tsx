import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {useSaveDraftOnLeave} from 'App/components/forms/useSaveDraftOnLeave';
import {ReviewedItem} from 'App/components/reviews/ReviewedItem';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Input} from 'App/components/ui/fields/Input';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {PressableText} from 'App/components/ui/text/PressableText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toReviewedItem} from 'App/helpers/item/reviews';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectItemById} from 'App/store/catalog/itemPage';
import {stuffActions} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useEffectEvent, useRef} from 'react';
import {QUESTION_RULES} from './questionRules';

const MAX_LENGTH = 2000;

/**
 * Form for a question about an item. It starts with the route's `question`, or otherwise with the
 * saved draft.
 */
const QuestionForm = ({navigation, route}: ScreenProps<'CreateQuestion'>) => {
  const styles = useStyles();
  const {itemId = 0, question} = route.params;
  const dispatch = useAppDispatch();
  const loaded = useAppSelector(state => selectItemById(state, itemId));
  const {itemName: name = loaded.name, photoUrl} = question ?? {};
  const isSignedIn = !!useAppSelector(selectUser);
  const draft = useAppSelector(({catalog}) => catalog.questionDrafts[itemId]);
  const isSent = useRef(false);
  const {getField, values, change, message, submit, isSending} = useForm({
    initial: {
      message: question?.message ?? draft?.message ?? '',
      isAnonymously: (question ?? draft)?.isAnonymously ?? false,
    },
    send: (fields, reply) => {
      const newQuestion = {...fields, itemId, id: question?.id};
      dispatch(catalogActions.postItemQuestionRequest({question: newQuestion, ...reply}));
    },
    failureAfterLeaving: {
      message: 'Вопрос не отправлен',
      reopen: fields =>
        getInstance()?.push('CreateQuestion', {itemId, question: {...question, ...fields}}),
    },
    onSuccess: () => {
      isSent.current = true;
      navigation.goBack();
    },
  });
  useSaveDraftOnLeave({
    navigation,
    values,
    isSent,
    // Store a draft only for a new question that isn't being sent. If sending fails, the error
    // message reopens the form with the question.
    saveDraft: typed =>
      !question?.id && !isSending && dispatch(catalogActions.saveQuestionDraft(itemId, typed)),
  });

  const send = useEffectEvent(() => {
    IvuAnalytics.itemQuestion('send', route);
    submit();
  });
  useEffect(() => {
    navigation.setParams({data: [{label: 'Готово', onPress: () => send()}]});
  }, [navigation]);
  useEffect(() => {
    navigation.setParams({hideRightButtons: isSending || !isSignedIn});
  }, [navigation, isSending, isSignedIn]);

  const showRules = () => {
    dispatch(
      stuffActions.showSwipeModal('HtmlView', {
        titleModal: 'Правила публикации вопросов',
        text: QUESTION_RULES,
        isFullScreen: true,
      }),
    );
  };

  return (
    <FormPage testID="createQuestionScreen">
      {!!name && <ReviewedItem item={toReviewedItem({...loaded, name, photoUrl})} isPreview />}
      <BooleanRow
        title="Анонимно"
        isChecked={values.isAnonymously}
        onCheckedChange={isAnonymously => change('isAnonymously', isAnonymously)}
      />
      <Separator />
      <Input
        {...getField('message')}
        label="Текст вопроса"
        placeholder="Напишите ваш вопрос"
        maxLength={MAX_LENGTH}
        multiline
        returnKeyType="default"
        testID="questionInput"
      />
      <FormMessage message={message} />
      {isSending && <Loader />}
      <PressableText style={styles.rules} onPress={showRules} accessibilityRole="button">
        Правила публикации вопросов
      </PressableText>
    </FormPage>
  );
};

/** Asks a question about an item, or edits a question that isn't published yet. */
const CreateQuestionScreen = (props: ScreenProps<'CreateQuestion'>) => (
  <ProtectedForm>
    <QuestionForm {...props} />
  </ProtectedForm>
);

export default CreateQuestionScreen;

const useStyles = themed(theme => ({
  rules: {...Fonts.type.bold14, color: theme.accent, textAlign: 'center', paddingVertical: 16},
}));
