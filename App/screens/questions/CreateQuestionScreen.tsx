import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {useSaveDraftOnLeave} from 'App/components/forms/useSaveDraftOnLeave';
import {ReviewedItem} from 'App/components/reviews/ReviewedItem';
import {RulesLink} from 'App/components/reviews/RulesLink';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Input} from 'App/components/ui/fields/Input';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toReviewedItem} from 'App/helpers/item/reviews';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {catalogActions} from 'App/store/catalog';
import {selectItemById} from 'App/store/catalog/itemPage';
import {selectUser} from 'App/store/user';
import {useEffect, useEffectEvent, useRef} from 'react';
import {QUESTION_RULES} from './questionRules';

const MAX_LENGTH = 2000;

const useQuestionForm = ({navigation, route}: ScreenProps<'CreateQuestion'>) => {
  const {itemId = 0, question} = route.params;
  const dispatch = useAppDispatch();
  const draft = useAppSelector(({catalog}) => catalog.questionDrafts[itemId]);
  const isSent = useRef(false);
  const form = useForm({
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
  const {values, isSending} = form;
  useSaveDraftOnLeave({
    navigation,
    values,
    isSent,
    // Store a draft only for a new question that isn't being sent. If sending fails, the saga
    // stores the draft.
    saveDraft: typed =>
      !question?.id && !isSending && dispatch(catalogActions.saveQuestionDraft(itemId, typed)),
  });
  return form;
};

/** The button that sends the question is in the header. */
const QuestionForm = (props: ScreenProps<'CreateQuestion'>) => {
  const {navigation, route} = props;
  const {itemId = 0, question} = route.params;
  const loadedItem = useAppSelector(state => selectItemById(state, itemId));
  const {itemName: name = loadedItem.name, photoUrl} = question ?? {};
  const isSignedIn = !!useAppSelector(selectUser);
  const {getField, values, change, message, submit, isSending} = useQuestionForm(props);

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

  return (
    <FormPage testID="createQuestionScreen">
      {!!name && <ReviewedItem item={toReviewedItem({...loadedItem, name, photoUrl})} isPreview />}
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
      <RulesLink title="Правила публикации вопросов" text={QUESTION_RULES} paddingVertical={16} />
    </FormPage>
  );
};

/** Also edits a question that isn't published yet. */
const CreateQuestionScreen = (props: ScreenProps<'CreateQuestion'>) => (
  <ProtectedForm>
    <QuestionForm {...props} />
  </ProtectedForm>
);

export default CreateQuestionScreen;
