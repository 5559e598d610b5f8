import {logEvent} from 'App/analytics/logEvent';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {openRules} from 'App/components/jp/openRules';
import {Row} from 'App/components/jp/Row';
import {Button} from 'App/components/ui/buttons/Button';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {Picker, type PickerHandle} from 'App/components/ui/pickers/Picker';
import {FText} from 'App/components/ui/text/FText';
import {type DayOption, getDatesArray} from 'App/helpers/dates/dates';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import {jpActions} from 'App/store/jp';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import dayjs from 'dayjs';
import {useRef, useState} from 'react';

/** The purchase accepts requests until the end of the selected day. */
const toEnd = ({date}: DayOption) => dayjs(date).format('YYYY-MM-DD 23:59');

/**
 * Form with which an organiser opens a joint purchase. Until then, participants can't send
 * requests.
 */
export const OpenPurchaseForm = () => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const picker = useRef<PickerHandle>(null);
  const [days, setDays] = useState(getDatesArray);
  const {values, errors, change, message, button} = useForm({
    initial: {ended_at: ''},
    send: ({ended_at}, reply) => {
      logEvent('open_purchase', {external: {}});
      dispatch(jpActions.openPurchaseRequest({date: ended_at, ...reply}));
    },
    failureAfterLeaving: {message: 'Приём заявок не открыт'},
  });
  const chosen = days.find(day => toEnd(day) === values.ended_at);
  const choose = () => {
    // The page may have been open overnight, so update the days.
    setDays(getDatesArray());
    picker.current?.show();
  };
  return (
    <FormPage testID="JPOpen">
      <Row type="header" title="Прием заявок закрыт" />
      <Row
        type="subtitle"
        title="Чтобы участники смогли отправлять вам заявки, откройте совместную покупку. Помните, что во время действия СП, вы не сможете редактировать информацию в анкете организатора."
      />
      <Row type="withLabel" title="До какого числа планируете принимать заявки" />
      <TouchableInputLike
        label="Дата"
        value={chosen?.label ?? 'Не выбрано'}
        error={toMessage(errors.ended_at)}
        onPress={choose}
        testID="purchaseEnd"
      />
      <Picker
        ref={picker}
        title="Выберите дату"
        items={days}
        selectedOption={chosen?.option}
        onSubmit={option => {
          const day = days[option];
          if (day) {
            change('ended_at', toEnd(day));
          }
        }}
      />
      <FormMessage message={message} />
      <Button {...button} type="primaryM" title="Начать приём заявок" testID="openPurchase" />
      <FText style={styles.agreement} testID="agreementJPText">
        {'Открывая совместную покупку, вы соглашаетесь с '}
        <FText style={styles.link} onPress={openRules} accessibilityRole="link">
          правилами совместных покупок
        </FText>
        {' и принимаете условия.'}
      </FText>
    </FormPage>
  );
};

const useStyles = themed(theme => ({
  agreement: {...Fonts.type.base14, color: theme.textMuted},
  link: {...Fonts.type.bold14, color: theme.accent},
}));
