import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {FeedbackGrade} from 'App/api/records/order';
import {RoundImages} from 'App/components/blocks/pictures/RoundImages';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {StarRating} from 'App/components/reviews/StarRating';
import {Button} from 'App/components/ui/buttons/Button';
import {CheckboxRow} from 'App/components/ui/buttons/CheckboxRow';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Input} from 'App/components/ui/fields/Input';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {getOrderId} from 'App/helpers/order/orderId';
import {toList} from 'App/helpers/server/coerce';
import type {ScreenProps} from 'App/navigation/screen';
import {feedbackActions, type OrderFeedbackForm} from 'App/store/order/feedback';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {View} from 'react-native';

type Thanks = {title?: string; description?: string};

const SENT_BEFORE: Thanks = {
  title: 'Вы уже поставили оценку этому заказу.',
  description: 'Спасибо за ваше мнение!',
};

const ThanksPage = ({thanks, onPress}: {thanks: Thanks; onPress: () => void}) => {
  const styles = useStyles();
  return (
    <View style={styles.thanks}>
      <FText style={styles.title} accessibilityRole="header">
        {thanks.title}
      </FText>
      <FText style={styles.description}>{thanks.description}</FText>
      <Button title="Понятно" onPress={onPress} style={styles.button} />
    </View>
  );
};

const getAnswers = (grade?: FeedbackGrade) =>
  toList(grade?.questions).flatMap(({values}) => toList(values));

/**
 * Key of an answer. Includes its name, because the same `value` may mean something else for another
 * number of stars.
 */
const toKey = ({value, name}: {value: number | string; name?: string}) => `${value} ${name}`;

type RatingValues = {
  starsCount: number;
  /** Keys of the selected answers. */
  ticked: string[];
  comment: string;
};

const NOT_RATED: RatingValues = {starsCount: 0, ticked: [], comment: ''};

/** `grade` contains the questions for the selected number of stars. */
const isComplete = ({starsCount, ticked, comment}: RatingValues, grade?: FeedbackGrade) => {
  const answers = getAnswers(grade);
  if (answers.length) {
    return answers.some(answer => ticked.includes(toKey(answer)));
  }
  // Without answers to choose from, the user must write a comment. If the server has sent nothing
  // at all for this number of stars, the stars are enough.
  return Object.keys(grade ?? {}).length ? !!comment.trim() : starsCount > 0;
};

type QuestionsProps = {
  grade?: FeedbackGrade;
  /** Keys of the selected answers. */
  ticked: string[];
  onChange: (ticked: string[]) => void;
};

const Questions = ({grade, ticked, onChange}: QuestionsProps) => {
  const styles = useStyles();
  const toggle = (key: string) =>
    onChange(ticked.includes(key) ? ticked.filter(other => other !== key) : [...ticked, key]);
  return toList(grade?.questions).map((question, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the order is fixed, and some questions have no title
    <View key={index}>
      {!!question.title && <FText style={styles.question}>{question.title}</FText>}
      {toList(question.values).map(answer => (
        <CheckboxRow
          key={toKey(answer)}
          title={answer.name}
          isTicked={ticked.includes(toKey(answer))}
          onPress={() => toggle(toKey(answer))}
        />
      ))}
    </View>
  ));
};

type RatingProps = {
  orderId: number;
  form: OrderFeedbackForm;
  onSent: (thanks: Thanks) => void;
};

const Rating = ({orderId, form, onSent}: RatingProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const {values, change, getField, message, button} = useForm({
    initial: NOT_RATED,
    send: ({starsCount, ticked, comment}, reply) => {
      const gradeValues = getAnswers(form.grades[starsCount])
        .filter(answer => ticked.includes(toKey(answer)))
        .map(({value}) => value);
      dispatch(
        feedbackActions.createOrderFeedbackRequest({
          orderID: orderId,
          data: {gradeValues, comment, starsCount},
          ...reply,
        }),
      );
    },
    onSuccess: onSent,
    failureAfterLeaving: {message: 'Оценка не отправлена'},
  });
  const {starsCount, ticked} = values;
  const grade = form.grades[starsCount];
  return (
    <FormPage
      testID="orderFeedbackForm"
      footer={
        <>
          <FormMessage message={message} />
          <Button
            title="Готово"
            {...button}
            disabled={button.disabled || !isComplete(values, grade)}
          />
        </>
      }
    >
      <View style={styles.header}>
        {!!form.images?.length && <RoundImages images={form.images} isMedium />}
        <FText style={styles.title} accessibilityRole="header">
          Оцените заказ
        </FText>
        <FText style={styles.number}>{`№${orderId} ${form.orderReceived ?? ''}`}</FText>
        <StarRating
          average={starsCount}
          onPress={stars => change('starsCount', stars)}
          starSize={40}
          starStyle={styles.star}
        />
      </View>
      {!!grade?.title && <FText style={styles.grade}>{grade.title}</FText>}
      <Questions grade={grade} ticked={ticked} onChange={keys => change('ticked', keys)} />
      {starsCount > 0 && (
        <Input
          {...getField('comment')}
          placeholder="Расскажите подробнее о ваших впечатлениях от нашей работы"
          multiline
          returnKeyType="default"
        />
      )}
    </FormPage>
  );
};

type FeedbackProps = ScreenProps<'OrderFeedbackForm'>;

const OrderFeedback = ({navigation, route, orderId}: FeedbackProps & {orderId: number}) => {
  const {images, orderReceived} = route.params;
  const dispatch = useAppDispatch();
  const [thanks, setThanks] = useState<Thanks>();
  // If a link opened the page, the route has no photos. Load them together with the form.
  const load = () =>
    dispatch(feedbackActions.getFeedbackFormRequest({orderID: orderId, isUnknown: !images}));
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({order}) => order.feedback),
    String(orderId),
    load,
  );
  useEffect(() => {
    IvuAnalytics.orderFeedback(orderId);
  }, [orderId]);

  const form = isCurrent ? data : undefined;
  const finalThanks = thanks ?? (form?.isSent ? SENT_BEFORE : undefined);
  if (finalThanks) {
    return <ThanksPage thanks={finalThanks} onPress={navigation.goBack} />;
  }
  if (form) {
    const formWithImages = images ? {...form, images, orderReceived} : form;
    return <Rating orderId={orderId} form={formWithImages} onSent={setThanks} />;
  }
  return hasFailed ? <RetryButton onPress={load} /> : <Loader style={{flex: 1}} />;
};

const OrderFeedbackFormScreen = (props: FeedbackProps) => {
  const orderId = getOrderId(props.route.params);
  return orderId ? (
    <ProtectedForm>
      <OrderFeedback {...props} orderId={orderId} />
    </ProtectedForm>
  ) : (
    <EmptyData type="nothingFound" />
  );
};

export default OrderFeedbackFormScreen;

const useStyles = themed(theme => ({
  header: {alignItems: 'center', rowGap: 8},
  title: {...Fonts.type.bold24, textAlign: 'center', color: theme.text},
  number: {...Fonts.type.base12, color: theme.textSecondary},
  star: {marginRight: 8},
  grade: {...Fonts.type.bold20, color: theme.text},
  question: {...Fonts.type.bold16, marginBottom: 8, color: theme.text},
  thanks: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: 8,
    paddingHorizontal: 16,
    backgroundColor: theme.background,
  },
  description: {...Fonts.type.base16, textAlign: 'center', marginBottom: 8, color: theme.text},
  button: {width: 240},
}));
