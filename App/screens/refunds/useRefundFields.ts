import type {BlockRecord} from 'App/api/records/block';
import {toBlocks} from 'App/components/blocks/NestedBlocks';
import {getFormMessage, useFields} from 'App/components/forms/useFields';
import {useSubmit} from 'App/components/forms/useSubmit';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/coerce';
import {toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import {type Draft, getField as getValue} from 'App/store/draft';
import {
  isEmptyRefund,
  type RefundOutcome,
  refundFormActions,
  selectRefundClaimId,
  selectRefundDraft,
  selectRefundForm,
} from 'App/store/order/refundForm';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {useShowRefundOutcome} from './useShowRefundOutcome';

const FIELDS = ['Input', 'UploadFile'];

/** Name of the field for the passport scan that large refunds require. It has its own page. */
export const PASSPORT = 'passport_file';

/**
 * Returns the path of a field's value in the refund. Fields of a bank account are grouped by person
 * type: `bank_detail.entity.bik`.
 */
const toPath = ({props}: BlockRecord) => {
  const name = toText(props?.name);
  const type = toText(props?.personType);
  return type ? `bank_detail.${type}.${name}` : name;
};

/** Returns all fields of a form in their order on the screen, including fields in groups. */
const findFields = (blocks: BlockRecord[]): BlockRecord[] =>
  blocks.flatMap(block => [
    ...(FIELDS.includes(String(block.component)) ? [block] : []),
    ...findFields(toBlocks(block.props?.components)),
  ]);

const isTextField = ({component, props}: BlockRecord) => component === 'Input' && !props?.handler;

type RefundSubmit = {
  /** Paths of the fields that the form contains. */
  paths: readonly string[];
  focusWrong: ReturnType<typeof useFields>['focusWrong'];
  onSubmit?: () => void;
};

const useRefundSubmit = ({paths, focusWrong, onSubmit}: RefundSubmit) => {
  const {dispatch, getState} = useAppStore();
  const {send, isSending, isOffline} = useSubmit({
    failureAfterLeaving: {message: 'Проверьте заявку на возврат'},
  });
  const showOutcome = useShowRefundOutcome();

  const sendForm = () => {
    const sentDraft = selectRefundDraft(getState());
    send<RefundOutcome>(reply => dispatch(refundFormActions.validateRefundFormRequest(reply)), {
      onSuccess: showOutcome,
      onFailure: errors => {
        const isOnlyPassportMissing = Object.keys(errors).join() === PASSPORT;
        if (isOnlyPassportMissing && !paths.includes(PASSPORT)) {
          // This form has no field for the passport, so open the page that has one.
          getInstance()?.push('RefundScanPassport');
          return;
        }
        dispatch(refundFormActions.validateRefundFormFailure(sentDraft, errors));
        focusWrong(selectRefundDraft(getState()).errors);
      },
    });
  };
  const submit = () => {
    onSubmit?.();
    const state = getState();
    const isEmptyClaim = !!selectRefundClaimId(state) && isEmptyRefund(selectRefundForm(state));
    if (!isEmptyClaim) {
      sendForm();
      return;
    }
    // A claim doesn't need a bank account, but the user must confirm that it is missing.
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title: 'Отправить без реквизитов?',
        description: 'Мы не будем знать, на какой счёт вернуть деньги.',
        buttonTitle: 'Отправить',
        onPress: sendForm,
        secondButtonTitle: 'Заполнить',
      }),
    );
  };
  return {submit, isSending, isOffline};
};

/**
 * Connects the fields of a server-driven form to the refund in the store, and sends the refund.
 * `onSubmit` is called each time the user submits the form, also with the keyboard.
 */
export const useRefundFields = (blocks: BlockRecord[], onSubmit?: () => void) => {
  const dispatch = useAppDispatch();
  // The server names the fields, so TypeScript doesn't know them.
  const draft = useAppSelector(selectRefundDraft) as Draft<Record<string, string>>;
  const records = findFields(blocks);
  const paths = records.map(toPath);
  const {submit, isSending, isOffline} = useRefundSubmit({
    paths,
    // `fields` is created below, because it needs `submit`.
    focusWrong: errors => fields.focusWrong(errors),
    onSubmit,
  });

  /** Stores a value under its path: `sum`, or `bank_detail.entity.bik` in a bank account. */
  const setValue = (path: string, value: unknown) => {
    const [name = '', personType, accountField] = path.split('.');
    dispatch(
      accountField
        ? refundFormActions.addValueToRefundForm(value, personType, accountField)
        : refundFormActions.addValueToRefundForm(value, null, name),
    );
  };
  const fields = useFields({
    draft,
    names: records.filter(isTextField).map(toPath),
    change: setValue,
    submit,
  });

  const getFileProps = (path: string) => ({
    value: getValue(draft.values, path) ?? undefined,
    error: toMessage(draft.errors[path]),
    onChange: (file: unknown) => setValue(path, file ?? null),
  });
  const getInputProps = (path: string) => {
    // Show the name of the bank below its number.
    const bankName = path.endsWith('.bik') && getValue(draft.values, path.replace(/bik$/, 'name'));
    return {...fields.getField(path), hint: toText(bankName), iconColor: Colors.grey24};
  };
  return {
    /** Returns the props that a block of the form gets in addition to those from the server. */
    getHostProps: (record: BlockRecord) => {
      if (record.component === 'UploadFile') {
        return getFileProps(toPath(record));
      }
      return record.component === 'Input' ? getInputProps(toPath(record)) : undefined;
    },
    /** Errors that belong to no field on the screen. */
    message: getFormMessage(draft.errors, paths),
    values: draft.values,
    button: {onPress: submit, isLoading: isSending, disabled: isOffline},
  };
};
