import type {ReconciledCounterparty, ReconciliationAct} from 'App/api/records/user';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Input, type InputProps} from 'App/components/ui/fields/Input';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {Loader} from 'App/components/ui/loading/Loader';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRefetchOnMount} from 'App/helpers/hooks/useRefetchOnMount';
import {toMessage} from 'App/helpers/server/errors';
import {removeSymbolsInText} from 'App/helpers/text/cleanTexts';
import {transformTextToMasked} from 'App/helpers/user/phones';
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

/** Returns the initial values of the form. `written` comes from an earlier attempt that failed. */
const getInitialFields = (written?: ReconciliationAct): ActFields => {
  if (!written) {
    return {...getDefaultPeriod(), comment: '', format: []};
  }
  return {
    ...pick(written, ['begin_at', 'end_at']),
    comment: written.comment ?? '',
    format: (Object.keys(FORMATS) as Format[]).filter(name => written[name]),
  };
};

/**
 * Completes a day or month with one digit once the user types a dot or dash after it: "1." becomes
 * "01-".
 */
const addLeadingZero = (text: string, before: string) => {
  // Only a newly typed dash completes the digits before it. Before an existing dash, the user may
  // be correcting them. Replace the new dash with a dot, so that the pattern below finds it.
  const typed = text === `${before}-` ? `${before}.` : text;
  return typed.replace(/\b(\d)[^\d-]-?/g, '0$1-');
};

/** Adds the dashes while the user types the digits of a date. */
const maskDate = (text: string, previousText: string) => {
  const date = addLeadingZero(text, previousText);
  const parts = date.split(/\D/);
  // If the date has all its parts, the user is changing one of them. Keep the others.
  if (parts.length === 3) {
    return parts.join('-');
  }
  return transformTextToMasked([...date], [...'##-##-####'], {'#': removeSymbolsInText}).join('');
};

/** Returns a label that tells companies with the same name apart. */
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

/** Finds a counterparty by its tax number or, if none has this number, by its id. */
const findCounterparty = (
  counterparties: ReconciledCounterparty[],
  {id, inn}: Partial<ReconciledCounterparty>,
) => {
  // Compare the tax numbers first: this list comes from the website, where `id` may belong to
  // another company.
  const withSameInn = counterparties.filter(counterparty => inn && counterparty.inn === inn);
  const candidates = withSameInn.length ? withSameInn : counterparties;
  return candidates.find(counterparty => counterparty.id === id) ?? withSameInn[0];
};

/**
 * Returns the counterparty of the act. By default, this is the one for which the user is currently
 * buying, or else the first one.
 */
const useChosenCounterparty = (
  counterparties: ReconciledCounterparty[],
  initial: Partial<ReconciledCounterparty>,
) => {
  const [selected, setSelected] = useState(initial);
  const select = (id: number) => setSelected({id});
  const active = useAppSelector(selectActiveCounterparty);

  const chosen = findCounterparty(counterparties, selected);
  const hasSelection = selected.id !== undefined;
  // If the selected counterparty isn't in the list, the user has to select another one, unless
  // there is only one.
  if (chosen || (hasSelection && counterparties.length !== 1)) {
    return {chosen, select};
  }
  // If the active counterparty is a company, its `description` is its tax number.
  const activeTarget = {id: active?.id, inn: active?.description};
  return {chosen: findCounterparty(counterparties, activeTarget) ?? counterparties[0], select};
};

type SendButtonSettings = Pick<ScreenProps<'Reconciliation'>, 'navigation'> & {
  counterparties: ReconciledCounterparty[];
  isSending: boolean;
  onPress: () => void;
};

/** Shows the form's send button in the header. */
const useSendButton = (settings: SendButtonSettings) => {
  const {navigation, counterparties, isSending} = settings;
  const press = useEffectEvent(settings.onPress);
  useEffect(() => {
    navigation.setParams({data: [{label: 'Отправить', onPress: () => press()}]});
  }, [navigation]);
  useEffect(() => {
    navigation.setParams({hideRightButtons: isSending || !counterparties.length});
  }, [navigation, isSending, counterparties.length]);
};

type CounterpartyFieldProps = {
  counterparties: ReconciledCounterparty[];
  chosen?: ReconciledCounterparty;
  /** Whether the user has no counterparties. False until they are loaded. */
  isEmpty: boolean;
  onPress: () => void;
};

const CounterpartyField = ({counterparties, chosen, isEmpty, onPress}: CounterpartyFieldProps) => {
  // Without a tax number, a space reserves its line.
  const taxNumber = (chosen && toTaxNumber(chosen)) ?? ' ';
  const field = {
    label: 'Название организации / ФИО',
    value: chosen?.name,
    hint: isEmpty ? 'Сначала добавьте контрагента в личных данных' : taxNumber,
    testID: 'counterpartyName',
  };
  return counterparties.length === 1 ? (
    <Input {...field} editable={false} />
  ) : (
    <TouchableInputLike {...field} onPress={onPress} />
  );
};

type CounterpartyListProps = {
  isOpen: boolean;
  counterparties: ReconciledCounterparty[];
  chosen?: ReconciledCounterparty;
  onSelect: (id: number) => void;
  onClose: () => void;
};

const CounterpartyList = (props: CounterpartyListProps) => {
  const {isOpen, counterparties, chosen, onSelect, onClose} = props;
  return (
    <ModalWithList
      visibleModal={isOpen}
      title="Название получателя"
      data={counterparties.map(counterparty => ({
        option: counterparty.id,
        name: [counterparty.name, toTaxNumber(counterparty)].filter(Boolean).join(', '),
        itemId: counterparty.id,
      }))}
      selected={chosen?.id}
      onPress={id => () => {
        onSelect(id);
        onClose();
      }}
      onPressHideModal={onClose}
    />
  );
};

type DateInputProps = InputProps & {value: string; onChange: (date: string) => void};

const DateInput = ({value, onChange, ...props}: DateInputProps) => (
  <Input
    {...props}
    value={value}
    useValueFromProps
    onChange={text => onChange(maskDate(text, value))}
    onKeyPress={handleMaskKeys()}
    placeholder="__-__-____"
    keyboardType="number-pad"
    maxLength={DATE.length}
    selectTextOnFocus
    containerStyle={ApplicationStyles.flex}
  />
);

type FormatChoiceProps = {
  chosen: Format[];
  error?: string;
  onChange: (formats: Format[]) => void;
};

const FormatChoice = ({chosen, error, onChange}: FormatChoiceProps) => {
  const styles = useStyles();
  const change = (isOn: boolean, format: Format) => {
    const others = chosen.filter(other => other !== format);
    onChange(isOn ? [...others, format] : others);
  };
  return (
    <View>
      <FText style={styles.heading}>Формат сверки</FText>
      {Object.entries(FORMATS).map(([format, title]) => (
        <BooleanRow
          key={format}
          title={title}
          value={format as Format}
          isChecked={chosen.includes(format as Format)}
          onCheckedChange={change}
        />
      ))}
      {!!error && (
        <FText style={styles.error} accessibilityRole="alert">
          {error}
        </FText>
      )}
    </View>
  );
};

const ReconciliationForm = ({navigation, route}: ScreenProps<'Reconciliation'>) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const {written, counterpartyId, inn} = route.params;
  const {counterparties, isEmpty, hasFailed, load} = useReconciled();
  const {chosen, select} = useChosenCounterparty(counterparties, {id: counterpartyId, inn});
  const [isChoosing, setIsChoosing] = useState(false);

  const {values, errors, getField, change, message, submit, isSending} = useForm({
    initial: getInitialFields(written),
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

  // Without counterparties, there is nothing to select.
  const openChoice = () => setIsChoosing(counterparties.length > 0);
  useSendButton({navigation, counterparties, isSending, onPress: chosen ? submit : openChoice});

  return (
    <FormPage
      // The send button in the header can be pressed at any scroll position, so show the message in
      // the footer, where it is always visible.
      footer={message ? <FormMessage message={message} /> : undefined}
      testID="reconciliationContainer"
    >
      {hasFailed && <RetryLine text="Не удалось загрузить контрагентов." onPress={load} />}
      <CounterpartyField
        counterparties={counterparties}
        chosen={chosen}
        isEmpty={isEmpty}
        onPress={openChoice}
      />
      <View style={styles.period}>
        <DateInput
          {...getField('begin_at')}
          onChange={date => change('begin_at', date)}
          label="Начало периода"
          testID="beginQuarter"
        />
        <DateInput
          {...getField('end_at')}
          onChange={date => change('end_at', date)}
          label="Конец периода"
          testID="endQuarter"
        />
      </View>
      <Input
        {...getField('comment')}
        placeholder="Комментарий"
        multiline
        maxLength={500}
        returnKeyType="default"
        testID="reconciliationComment"
      />
      <FormatChoice
        chosen={values.format}
        error={toMessage(errors.format)}
        onChange={formats => change('format', formats)}
      />
      {isSending && <Loader />}
      <CounterpartyList
        isOpen={isChoosing}
        counterparties={counterparties}
        chosen={chosen}
        onSelect={select}
        onClose={() => setIsChoosing(false)}
      />
    </FormPage>
  );
};

/**
 * Orders a reconciliation act: a statement of the payments between a counterparty and the
 * marketplace.
 */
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
