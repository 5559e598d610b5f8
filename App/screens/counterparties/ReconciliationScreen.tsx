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
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {useRefetchOnMount} from 'App/helpers/hooks/useRefetchOnMount';
import {toMessage} from 'App/helpers/server/errors';
import {getRawPhone, transformTextToMasked} from 'App/helpers/user/phones';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {handleMaskKeys} from 'App/platform/caret';
import {counterpartyActions} from 'App/store/counterparties';
import {hasFailedFor} from 'App/store/query';
import {selectActiveCounterparty, selectUserID} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import dayjs from 'dayjs';
import {pick} from 'es-toolkit/object/pick';
import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';

/** The server's names of what an act can come as. */
const FORMATS = {as_excel: 'Excel', as_pdf: 'Pdf с подписью', as_original: 'Оригинал'};
type Format = keyof typeof FORMATS;

const DATE = 'DD-MM-YYYY';

const getPeriod = () => {
  const today = dayjs();
  const quarter = Math.floor(today.month() / 3);
  const begin = today.month(3 * (quarter - 1)).startOf('month');
  return {begin_at: begin.format(DATE), end_at: today.format(DATE)};
};

type Wish = {begin_at: string; end_at: string; comment: string; format: Format[]};

const toAct = (counterparty: ReconciledCounterparty, {format, ...fields}: Wish) => ({
  ...pick(counterparty, ['id', 'inn', 'name']),
  ...fields,
  ...Object.fromEntries(format.map(name => [name, true])),
});

/** Only digits are needed. While one part of a date is changed, the others stay as they are. */
const maskDate = (text: string, before: string) => {
  // "1." is a whole day, and so is "1-" where the dash was typed. Else that is the mask's own, and the day being corrected.
  const typed = text === `${before}-` ? `${before}.` : text;
  const padded = typed.replace(/\b(\d)[^\d-]-?/g, '0$1-');
  const parts = padded.split(/\D/);
  return parts.length === 3
    ? parts.join('-')
    : transformTextToMasked([...padded], [...'##-##-####'], {'#': getRawPhone}).join('');
};

/** Some companies share their name. */
const toTaxNumber = ({inn}: ReconciledCounterparty) => (inn ? `ИНН ${inn}` : undefined);

const useReconciled = () => {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(selectUserID);
  const query = useAppSelector(({counterparties}) => counterparties.reconciled);
  const load = () => userId && dispatch(counterpartyActions.getCounterPartyRequest(userId));
  const queryKey = String(userId);
  useQueryLoader(query, queryKey, load, !!userId);
  const isKnown = query.loadedKey === queryKey;
  useRefetchOnMount(isKnown, load);
  return {
    counterparties: query.data ?? [],
    isEmpty: query.data?.length === 0,
    hasFailed: !isKnown && hasFailedFor(query, queryKey),
    load,
  };
};

const ReconciliationForm = ({navigation, route}: ScreenProps<'Reconciliation'>) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const {written, counterpartyId, inn} = route.params;
  const {counterparties, isEmpty, hasFailed, load} = useReconciled();
  const [wish, setWish] = useState<Partial<ReconciledCounterparty>>({id: counterpartyId, inn});
  const [isChoosing, setIsChoosing] = useState(false);
  const active = useAppSelector(selectActiveCounterparty);
  const [first] = counterparties;
  const isOnly = counterparties.length === 1;
  // The site may have another id for it, and that id for another one.
  const find = (wanted: Partial<ReconciledCounterparty>) => {
    const namesakes = counterparties.filter(known => wanted.inn && known.inn === wanted.inn);
    const candidates = namesakes.length ? namesakes : counterparties;
    return candidates.find(({id}) => id === wanted.id) ?? namesakes[0];
  };
  // Nobody else takes the place of one that isn't there.
  const hasWish = wish.id !== undefined && !isOnly;
  const proposed = hasWish
    ? undefined
    : (find({id: active?.id, inn: active?.description}) ?? first);
  const chosen = find(wish) ?? proposed;

  const {values, errors, getField, change, message, submit, isSending} = useForm({
    initial: {
      ...(written ? pick(written, ['begin_at', 'end_at']) : getPeriod()),
      comment: written?.comment ?? '',
      format: (Object.keys(FORMATS) as Format[]).filter(format => written?.[format]),
    },
    send: (fields, reply) => {
      if (chosen) {
        dispatch(counterpartyActions.reconciliationRequest({act: toAct(chosen, fields), ...reply}));
      }
    },
    onSuccess: navigation.goBack,
    whenLeft: {
      message: 'Акт сверки не заказан',
      reopen: fields =>
        chosen &&
        getInstance()?.push('Reconciliation', {
          counterpartyId: chosen.id,
          written: toAct(chosen, fields),
        }),
    },
  });

  const send = useEffectEvent(() => {
    if (chosen) {
      submit();
    } else {
      setIsChoosing(counterparties.length > 0);
    }
  });
  useEffect(() => {
    navigation.setParams({data: [{label: 'Отправить', onPress: () => send()}]});
  }, [navigation]);
  useEffect(() => {
    navigation.setParams({hideRightButtons: isSending || !counterparties.length});
  }, [navigation, isSending, counterparties.length]);

  const getDate = (name: 'begin_at' | 'end_at') => ({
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
  const name = {
    label: 'Название организации / ФИО',
    value: chosen?.name,
    // The room for a number stays.
    hint: isEmpty
      ? 'Сначала добавьте контрагента в личных данных'
      : ((chosen && toTaxNumber(chosen)) ?? ' '),
    testID: 'counterpartyName',
  };
  const formatError = toMessage(errors.format);
  return (
    <FormPage
      // In sight whatever has been scrolled to: the button that sends is in the bar above.
      footer={message ? <FormMessage message={message} /> : undefined}
      testID="reconciliationContainer"
    >
      {hasFailed && <RetryLine text="Не удалось загрузить контрагентов." onPress={load} />}
      {isOnly ? (
        <Input {...name} editable={false} />
      ) : (
        <TouchableInputLike {...name} onPress={() => setIsChoosing(counterparties.length > 0)} />
      )}
      <View style={styles.period}>
        <Input {...getDate('begin_at')} label="Начало периода" testID="beginQuarter" />
        <Input {...getDate('end_at')} label="Конец периода" testID="endQuarter" />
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
              const others = values.format.filter(known => known !== switched);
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
        data={counterparties.map(known => ({
          option: known.id,
          name: [known.name, toTaxNumber(known)].filter(Boolean).join(', '),
          itemId: known.id,
        }))}
        selected={chosen?.id}
        onPress={id => () => {
          setWish({id});
          setIsChoosing(false);
        }}
        onPressHideModal={() => setIsChoosing(false)}
      />
    </FormPage>
  );
};

/** Orders an act of what a company and the marketplace have paid each other. */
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
