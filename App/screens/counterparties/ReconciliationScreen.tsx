import type {ReconciledCounterparty} from 'App/api/records/user';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Input} from 'App/components/ui/fields/Input';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {Loader} from 'App/components/ui/loading/Loader';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRefetchOnMount} from 'App/helpers/hooks/useRefetchOnMount';
import {toMessage} from 'App/helpers/server/errors';
import {getRawPhone, transformTextToMasked} from 'App/helpers/user/phones';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {handleMaskKeys} from 'App/platform/caret';
import {counterpartyActions} from 'App/store/counterparties';
import {selectActiveCounterparty, selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import dayjs from 'dayjs';
import {pick} from 'es-toolkit/object/pick';
import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';

/** Formats of a reconciliation act, by their field names in the request. */
const FORMATS = {as_excel: 'Excel', as_pdf: 'Pdf с подписью', as_original: 'Оригинал'};
type Format = keyof typeof FORMATS;

const DATE = 'DD-MM-YYYY';

/** Returns the default period: from the start of the previous quarter until today. */
const getDefaultPeriod = () => {
  const today = dayjs();
  const quarter = Math.floor(today.month() / 3);
  const begin = today.month(3 * (quarter - 1)).startOf('month');
  return {begin_at: begin.format(DATE), end_at: today.format(DATE)};
};

type ActFields = {begin_at: string; end_at: string; comment: string; format: Format[]};

const toAct = (counterparty: ReconciledCounterparty, {format, ...fields}: ActFields) => ({
  ...pick(counterparty, ['id', 'inn', 'name']),
  ...fields,
  ...Object.fromEntries(format.map(name => [name, true])),
});

/**
 * Adds the dashes while the user types the digits of a date. Changing one part keeps the others.
 */
const maskDate = (text: string, before: string) => {
  // A newly typed dot or dash completes a day or month with one digit: "1." becomes "01-". Existing
  // dashes must not do this, because the user may be correcting the digits in front of them. To
  // tell a new dash from the existing ones, replace it with a dot.
  const typed = text === `${before}-` ? `${before}.` : text;
  const padded = typed.replace(/\b(\d)[^\d-]-?/g, '0$1-');
  const parts = padded.split(/\D/);
  return parts.length === 3
    ? parts.join('-')
    : transformTextToMasked([...padded], [...'##-##-####'], {'#': getRawPhone}).join('');
};

/** Returns the tax number as a label, because some companies have the same name. */
const toTaxNumber = ({inn}: ReconciledCounterparty) => (inn ? `ИНН ${inn}` : undefined);

/** Loads the counterparties for whom the user can order a reconciliation act. */
const useReconciled = () => {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserID);
  const load = () => userId && dispatch(counterpartyActions.getCounterPartyRequest(userId));
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({counterparties}) => counterparties.reconciled),
    String(userId),
    load,
    !!userId,
  );
  useRefetchOnMount(isCurrent, load);
  return {
    counterparties: data ?? [],
    isEmpty: data?.length === 0,
    hasFailed: hasFailed && !isCurrent,
    load,
  };
};

/** Returns the counterparty of the act: the selected one, or by default the active or first one. */
const useChosenCounterparty = (
  counterparties: ReconciledCounterparty[],
  initial: Partial<ReconciledCounterparty>,
) => {
  const [selected, setSelected] = useState(initial);
  const active = useAppSelector(selectActiveCounterparty);
  // Compare the tax numbers first. The website may use another id for the same company, and this id
  // for another one.
  const find = (target: Partial<ReconciledCounterparty>) => {
    const withSameInn = counterparties.filter(({inn}) => target.inn && inn === target.inn);
    const candidates = withSameInn.length ? withSameInn : counterparties;
    return candidates.find(({id}) => id === target.id) ?? withSameInn[0];
  };
  // If the selected counterparty isn't in the list, don't propose another one instead, unless there
  // is only one.
  const hasSelection = selected.id !== undefined && counterparties.length !== 1;
  // The `description` of the active counterparty is its tax number.
  const proposed = hasSelection
    ? undefined
    : (find({id: active?.id, inn: active?.description}) ?? counterparties[0]);
  return {chosen: find(selected) ?? proposed, select: (id: number) => setSelected({id})};
};

/**
 * Form for a reconciliation act: the counterparty, the period, a comment and the file formats. The
 * button in the header sends it.
 */
const ReconciliationForm = ({navigation, route}: ScreenProps<'Reconciliation'>) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  // `written` contains the values of an earlier attempt that has failed.
  const {written, counterpartyId, inn} = route.params;
  const {counterparties, isEmpty, hasFailed, load} = useReconciled();
  const {chosen, select} = useChosenCounterparty(counterparties, {id: counterpartyId, inn});
  const [isChoosing, setIsChoosing] = useState(false);

  const {values, errors, getField, change, message, submit, isSending} = useForm({
    initial: {
      ...(written ? pick(written, ['begin_at', 'end_at']) : getDefaultPeriod()),
      comment: written?.comment ?? '',
      format: (Object.keys(FORMATS) as Format[]).filter(format => written?.[format]),
    },
    send: (fields, reply) => {
      if (chosen) {
        dispatch(counterpartyActions.reconciliationRequest({act: toAct(chosen, fields), ...reply}));
      }
    },
    onSuccess: navigation.goBack,
    failureAfterLeaving: {
      message: 'Акт сверки не заказан',
      reopen: fields =>
        chosen &&
        getInstance()?.push('Reconciliation', {
          counterpartyId: chosen.id,
          written: toAct(chosen, fields),
        }),
    },
  });

  const submitOrChoose = useEffectEvent(() => {
    if (chosen) {
      submit();
    } else {
      // Let the user select a counterparty first.
      setIsChoosing(counterparties.length > 0);
    }
  });
  useEffect(() => {
    navigation.setParams({data: [{label: 'Отправить', onPress: () => submitOrChoose()}]});
  }, [navigation]);
  useEffect(() => {
    navigation.setParams({hideRightButtons: isSending || !counterparties.length});
  }, [navigation, isSending, counterparties.length]);

  const getDateField = (name: 'begin_at' | 'end_at') => ({
    ...getField(name),
    useValueFromProps: true,
    onChange: (text: string) => change(name, maskDate(text, values[name])),
    onKeyPress: handleMaskKeys(),
    placeholder: '__-__-____',
    keyboardType: 'number-pad' as const,
    maxLength: DATE.length,
    selectTextOnFocus: true,
    containerStyle: ApplicationStyles.flex,
  });
  const nameField = {
    label: 'Название организации / ФИО',
    value: chosen?.name,
    // Without a tax number, a space reserves its line.
    hint: isEmpty
      ? 'Сначала добавьте контрагента в личных данных'
      : ((chosen && toTaxNumber(chosen)) ?? ' '),
    testID: 'counterpartyName',
  };
  const formatError = toMessage(errors.format);
  return (
    <FormPage
      // In the footer, so that it is always visible: the button that sends the form is in the
      // header.
      footer={message ? <FormMessage message={message} /> : undefined}
      testID="reconciliationContainer"
    >
      {hasFailed && <RetryLine text="Не удалось загрузить контрагентов." onPress={load} />}
      {counterparties.length === 1 ? (
        <Input {...nameField} editable={false} />
      ) : (
        <TouchableInputLike
          {...nameField}
          onPress={() => setIsChoosing(counterparties.length > 0)}
        />
      )}
      <View style={styles.period}>
        <Input {...getDateField('begin_at')} label="Начало периода" testID="beginQuarter" />
        <Input {...getDateField('end_at')} label="Конец периода" testID="endQuarter" />
      </View>
      <Input
        {...getField('comment')}
        placeholder="Комментарий"
        multiline
        maxLength={500}
        returnKeyType="default"
        testID="reconciliationComment"
      />
      <View>
        <FText style={styles.heading}>Формат сверки</FText>
        {Object.entries(FORMATS).map(([format, title]) => (
          <BooleanRow
            key={format}
            title={title}
            value={format as Format}
            isChecked={values.format.includes(format as Format)}
            onCheckedChange={(isOn, switched) => {
              const others = values.format.filter(other => other !== switched);
              change('format', isOn ? [...others, switched] : others);
            }}
          />
        ))}
        {!!formatError && (
          <FText style={styles.error} accessibilityRole="alert">
            {formatError}
          </FText>
        )}
      </View>
      {isSending && <Loader />}
      <ModalWithList
        visibleModal={isChoosing}
        title="Название получателя"
        data={counterparties.map(counterparty => ({
          option: counterparty.id,
          name: [counterparty.name, toTaxNumber(counterparty)].filter(Boolean).join(', '),
          itemId: counterparty.id,
        }))}
        selected={chosen?.id}
        onPress={id => () => {
          select(id);
          setIsChoosing(false);
        }}
        onPressHideModal={() => setIsChoosing(false)}
      />
    </FormPage>
  );
};

/** Orders a reconciliation act, which lists the payments between a company and the marketplace. */
const ReconciliationScreen = (props: ScreenProps<'Reconciliation'>) => (
  <ProtectedForm>
    <ReconciliationForm {...props} />
  </ProtectedForm>
);

export default ReconciliationScreen;

const useStyles = themed(theme => ({
  period: {flexDirection: 'row', gap: 16},
  heading: {
    ...Fonts.type.bold16,
    marginBottom: 8,
    color: theme.isDarkMode ? Colors.white : undefined,
  },
  error: {...Fonts.type.base12, color: theme.error},
}));
