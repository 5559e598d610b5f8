import type {ClaimedItem, ClaimItemField} from 'App/api/records/claim';
import {AutoSaveInput} from 'App/components/forms/AutoSaveInput';
import {useAutoSave} from 'App/components/forms/useAutoSave';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Input} from 'App/components/ui/fields/Input';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toList, toText} from 'App/helpers/server/coerce';
import {claimActions} from 'App/store/claim';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {clamp} from 'es-toolkit/math/clamp';
import {useState} from 'react';
import {View} from 'react-native';

type ItemOfClaim = {claimId: number; claimItem: ClaimedItem};
/** `emptyError` is the error message for questions that the user hasn't answered. */
type QuestionProps = ItemOfClaim & {emptyError?: string};
type FieldProps = QuestionProps & {field: ClaimItemField};

/** Returns a function that saves one answer about a claimed item. */
export const useUpdateClaimItem = ({claimId, claimItem: {id: claimItemId}}: ItemOfClaim) => {
  const dispatch = useAppDispatch();
  return (key: string, value: unknown, reply: FormCallbacks<ClaimedItem>) => {
    dispatch(
      claimActions.updateClaimItemRequest({
        claimId,
        claimItemId,
        options: {[key]: value},
        ...reply,
      }),
    );
  };
};

type OptionSheetProps = {
  field: ClaimItemField;
  visible: boolean;
  selectedId: string;
  onChoose: (id: number | string) => void;
  onHide: () => void;
};

const OptionSheet = ({field, visible, selectedId, onChoose, onHide}: OptionSheetProps) => {
  const options = toList(field.options);
  const hasExpired = field.key === 'claimItemReasonId' && options.some(option => option.disabled);
  return (
    <CustomSwipeModal
      visible={visible}
      showHeader
      headerTitle={field.label || field.placeholder || 'Выберите решение'}
      HeaderRightIcon={SheetClose}
      onPressHeaderRightButton={onHide}
      onHideModal={onHide}
    >
      <SheetScrollView contentContainerStyle={ApplicationStyles.layoutPadding}>
        {hasExpired && (
          <Notice text="Некоторые причины недоступны, т.к. истёк срок подачи претензии" />
        )}
        {options.map(option => (
          <BooleanRow
            key={option.id}
            type="checkmark"
            title={option.name ?? ''}
            isChecked={toText(option.id) === selectedId}
            disabled={option.disabled}
            onCheckedChange={() => onChoose(option.id)}
            testID={`booleanRow-${option.name}`}
          />
        ))}
      </SheetScrollView>
    </CustomSwipeModal>
  );
};

const PickerField = ({field, emptyError, ...item}: FieldProps) => {
  const {key, placeholder = '', value, disabled} = field;
  const options = toList(field.options);
  const find = (id: string) => options.find(option => toText(option.id) === id);
  const update = useUpdateClaimItem(item);
  const [isOpen, setIsOpen] = useState(false);
  const choice = useAutoSave({
    label: placeholder,
    stored: toText(options.find(({selected}) => selected)?.id),
    // Send the option's original id, which may be a number. `id` is always a string here.
    send: (id, {onSuccess, onFailure}) =>
      update(key, find(id)?.id ?? '', {onSuccess: () => onSuccess?.(), onFailure}),
    canBeEmpty: true,
  });
  const selectedName = find(choice.text)?.name ?? toText(value);

  const hide = () => setIsOpen(false);
  const choose = (id: number | string) => {
    hide();
    choice.change(toText(id));
    choice.save();
  };
  if (disabled) {
    return <Input label={placeholder} value={selectedName} editable={false} />;
  }
  return (
    <>
      <TouchableInputLike
        label={choice.label}
        value={selectedName}
        error={choice.error || (selectedName ? '' : emptyError)}
        onPress={() => setIsOpen(true)}
        testID={key}
      />
      <OptionSheet
        field={field}
        visible={isOpen}
        selectedId={choice.text}
        onChoose={choose}
        onHide={hide}
      />
    </>
  );
};

const QuantityField = ({field, emptyError, testID, ...item}: FieldProps & {testID: string}) => {
  const {key, label = '', value, disabled, minValue, maxValue} = field;
  const update = useUpdateClaimItem(item);
  if (disabled) {
    return <Input label={label} value={toText(value)} editable={false} testID={testID} />;
  }
  return (
    <AutoSaveInput
      label={label}
      stored={toText(value)}
      emptyError={emptyError}
      send={(text, {onSuccess, onFailure}) => {
        const typed = Number(text.replace(',', '.'));
        if (Number.isNaN(typed)) {
          onFailure?.({[key]: 'Введите число'});
          return;
        }
        const isLimited = minValue !== undefined && maxValue !== undefined;
        const quantity = isLimited ? clamp(typed, minValue, maxValue) : typed;
        update(key, quantity, {onSuccess: () => onSuccess?.(), onFailure});
      }}
      keyboardType="number-pad"
      selectTextOnFocus
      testID={testID}
    />
  );
};

/** If the server sends a field twice, the last one applies. */
const findField = (fields: readonly ClaimItemField[], fieldKey: string) =>
  fields.findLast(({key}) => key === fieldKey);

/** Renders the fields in this order, whatever order the server sends them in. */
const Quantities = ({fields, ...item}: QuestionProps & {fields: readonly ClaimItemField[]}) => {
  const styles = useStyles();
  const qty = findField(fields, 'qty');
  const ordered = findField(fields, 'orderedQty');
  const received = findField(fields, 'receivedQty');
  const sum = fields.findLast(({type}) => type === 'sum');
  const amountWithCurrency = toList(sum?.values).slice(0, 2).join(' ');
  return (
    <>
      {qty && <QuantityField field={qty} {...item} testID="inputLabel" />}
      {ordered && received && (
        <View style={styles.line}>
          <View style={styles.field}>
            <Input
              label={ordered.label}
              value={toText(ordered.value)}
              editable={false}
              testID="inputLabelOrdered"
            />
          </View>
          <View style={styles.field}>
            <QuantityField field={received} {...item} testID="inputLabelReceived" />
          </View>
        </View>
      )}
      {sum && (
        <View style={styles.sum}>
          <FText style={styles.text}>{sum.label}</FText>
          <FText style={styles.amount}>{amountWithCurrency}</FText>
        </View>
      )}
    </>
  );
};

/**
 * Questions about a claimed item: the problem, the desired solution and the quantity. The server
 * sends them, and each answer may add more.
 */
export const ClaimTypeModifiers = (item: QuestionProps) => {
  const styles = useStyles();
  const fields = toList(item.claimItem.fields);
  const reason = findField(fields, 'claimItemReasonId');
  const solution = findField(fields, 'claimItemSolutionId');
  // Show the question about the type of the reason only if there is also one about the solution.
  const reasonType = solution && findField(fields, 'claimItemReasonTypeId');
  const pickers = [reason, reasonType, solution].filter(field => !!field);
  const quantityFields = fields.findLast(({type}) => type === 'fieldset')?.fields;

  const renderPicker = (field: ClaimItemField) => (
    <View key={field.key} style={styles.field}>
      <PickerField field={field} {...item} />
    </View>
  );
  return (
    <View style={styles.fields}>
      {/* On tablets, the first two pickers are side by side. */}
      {pickers.length > 0 && (
        <View style={styles.line}>{pickers.slice(0, 2).map(renderPicker)}</View>
      )}
      {pickers.slice(2).map(renderPicker)}
      {/* The quantities depend on the reason, so hide them until it is selected. */}
      {!!reason?.value && <Quantities fields={toList(quantityFields)} {...item} />}
    </View>
  );
};

const useStyles = themed(theme => ({
  fields: {rowGap: 16},
  line: deviceConfig.isTablet ? {flexDirection: 'row', columnGap: 16} : {rowGap: 16},
  field: deviceConfig.isTablet ? {flex: 1} : {},
  sum: {flexDirection: 'row', justifyContent: 'space-between', columnGap: 16},
  text: {...Fonts.type.base16, color: theme.text},
  amount: {...Fonts.type.bold16, color: theme.text},
}));
