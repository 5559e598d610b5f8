import type {JPCancelReason} from 'App/api/records/jp';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {RadioButton} from 'App/components/ui/buttons/RadioButton';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Input} from 'App/components/ui/fields/Input';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import type {ScreenProps} from 'App/navigation/screen';
import {jpActions} from 'App/store/jp';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {capitalize} from 'es-toolkit/string/capitalize';
import {TouchableOpacity, View} from 'react-native';

const {organizer, other} = Constants.jpTypes;
const QUERY_KEY = 'reasons';

const useReasons = () => {
  const dispatch = useAppDispatch();
  const load = () => {
    dispatch(jpActions.jpCancelReasonsRequest(QUERY_KEY));
  };
  const {data, hasFailed} = useQuery(
    useAppSelector(({jp}) => jp.cancelReasons),
    QUERY_KEY,
    load,
  );
  // This screen is for participants. Organisers have their own reasons.
  return {reasons: data?.filter(({type}) => type !== organizer), hasFailed, load};
};

type ReasonProps = {
  reason: JPCancelReason;
  isChecked: boolean;
  comment: string;
  onPress: () => void;
  onEditComment: (comment: string) => void;
};

const Reason = ({reason, isChecked, comment, onPress, onEditComment}: ReasonProps) => {
  const styles = useStyles();
  const {name = '', type} = reason;
  const hasCommentField = !!comment || (isChecked && type === other);
  return (
    <View style={styles.reason}>
      <TouchableOpacity
        style={styles.row}
        onPress={onPress}
        accessibilityRole="radio"
        accessibilityLabel={name}
        aria-checked={isChecked}
      >
        <FText style={styles.name}>{capitalize(name)}</FText>
        <RadioButton isChecked={isChecked} />
      </TouchableOpacity>
      {hasCommentField && (
        <Input
          label="Ваш комментарий"
          placeholder="Укажите причину отмены здесь."
          value={comment}
          useValueFromProps
          onChange={text => onEditComment(text.trimStart())}
          onFocus={onPress}
          multiline
          autoFocus
        />
      )}
    </View>
  );
};

/** Form with which a participant cancels their request in a joint purchase. */
const Cancellation = ({navigation, route}: ScreenProps<'JPCancel'>) => {
  const {orderID} = route.params;
  const dispatch = useAppDispatch();
  const {reasons, hasFailed, load} = useReasons();
  const {values, change, message, button} = useForm({
    initial: {reasonId: 0, comments: {} as Record<number, string>},
    send: ({reasonId, comments}, reply) => {
      const reasonText = comments[reasonId] || undefined;
      dispatch(jpActions.cancelJPRequest({jpOrderId: orderID, reasonId, reasonText, ...reply}));
    },
    onSuccess: navigation.goBack,
    failureAfterLeaving: {message: 'Заявка не отменена'},
  });
  if (!reasons) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader />;
  }
  const {reasonId, comments} = values;
  return (
    <FormPage
      testID="JPCancel"
      footer={
        <>
          <FormMessage message={message} />
          <Button
            {...button}
            type="primaryM"
            title="Отменить заявку"
            disabled={button.disabled || !reasonId}
          />
        </>
      }
    >
      <View accessibilityRole="radiogroup">
        {reasons.map(reason => (
          <Reason
            key={reason.id}
            reason={reason}
            isChecked={reason.id === reasonId}
            comment={comments[reason.id] ?? ''}
            onPress={() => change('reasonId', reason.id)}
            onEditComment={comment => change('comments', {...comments, [reason.id]: comment})}
          />
        ))}
      </View>
    </FormPage>
  );
};

const JPCancelScreen = (props: ScreenProps<'JPCancel'>) => (
  <ProtectedForm>
    <Cancellation {...props} />
  </ProtectedForm>
);

export default JPCancelScreen;

const useStyles = themed(theme => ({
  reason: {paddingVertical: 4, borderBottomWidth: 1, borderBottomColor: theme.divider},
  row: {minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 16},
  name: {...Fonts.type.base16, flex: 1, color: theme.text},
}));
