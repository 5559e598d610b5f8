import type {UserPhone} from 'App/api/records/user';
import {AutoSavePhone} from 'App/components/forms/AutoSavePhone';
import {useLastKnown} from 'App/components/forms/useLastKnown';
import {MinusInCircle, PlusInCircle} from 'App/components/icons/signs';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {KEEPS_FOCUS} from 'App/components/ui/fields/keepsFocus';
import {LatePart} from 'App/components/ui/layout/LatePart';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {personalDataActions} from 'App/store/personalData';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {sortBy} from 'es-toolkit/array/sortBy';
import {useState} from 'react';
import {TouchableOpacity} from 'react-native';
import {usePhones} from './usePhones';

type AdditionalPhoneProps = {
  phone: UserPhone;
  /** Called with the id that the server gives to a new number. */
  onSaved?: (id?: number) => void;
  onRemoved?: () => void;
  autoFocus?: boolean;
};

/** Phone number that is saved automatically. A new number has no id until then. */
const AdditionalPhone = ({phone, onSaved, onRemoved, autoFocus}: AdditionalPhoneProps) => {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const {id: phoneId, value: stored} = phone;
  /**
   * Whether a number is being deleted, or a new number is being saved. If the user could remove a
   * new number before it is saved, it would come back.
   */
  const [isBusy, setIsBusy] = useState(false);
  const save = (value: string, {onSuccess, onFailure}: FormCallbacks<number | undefined>) => {
    setIsBusy(phoneId === undefined);
    dispatch(
      personalDataActions.changeAdditionalPhonesRequest({
        phone: {...phone, value},
        onSuccess: id => {
          setIsBusy(false);
          onSaved?.(id);
          onSuccess?.(id);
        },
        onFailure: errors => {
          setIsBusy(false);
          onFailure?.(errors);
        },
      }),
    );
  };
  const remove = () => {
    if (phoneId === undefined) {
      onRemoved?.();
      return;
    }
    setIsBusy(true);
    dispatch(
      personalDataActions.requestDeleteUserAdditionalPhone({
        phoneId,
        onSuccess: onRemoved,
        onFailure: () => setIsBusy(false),
      }),
    );
  };
  return (
    <AutoSavePhone
      label="Дополнительный номер"
      stored={stored}
      send={save}
      renderStart={forget => (
        <TouchableOpacity
          {...KEEPS_FOCUS}
          style={[styles.minus, isBusy && styles.busy]}
          hitSlop={Metrics.hitSlopCloseButton}
          disabled={isBusy}
          onPress={() => {
            // Discard the typed number, so that the field doesn't save it any more.
            forget();
            remove();
          }}
          accessibilityRole="button"
          accessibilityLabel="Удалить номер телефона"
          testID="removePhone"
        >
          <MinusInCircle />
        </TouchableOpacity>
      )}
      autoFocus={autoFocus}
      testID="additionalPhone"
    />
  );
};

type NewRow = {
  key: string;
  /** Undefined until the number is saved. */
  id?: number;
};

const isSavedIn = (row: NewRow, phone: UserPhone) => row.id !== undefined && row.id === phone.id;

/**
 * Rows that the user has added on this page. They keep their place and the focus after their number
 * is saved.
 */
const useNewRows = () => {
  const [newRows, setNewRows] = useState<NewRow[]>([]);
  return {
    newRows,
    addRow: () => setNewRows(rows => [...rows, {key: `new${Date.now()}`}]),
    setSavedId: (key: string, id?: number) =>
      setNewRows(rows => rows.map(row => (row.key === key ? {key, id} : row))),
    removeRow: (key: string) => setNewRows(rows => rows.filter(row => row.key !== key)),
  };
};

type AdditionalPhonesProps = {
  userId: number;
  /**
   * Whether the numbers have loaded in time to render without shifting the page
   * (`useWaitForParts`).
   */
  isInTime?: boolean;
};

export const AdditionalPhones = ({userId, isInTime = true}: AdditionalPhonesProps) => {
  const styles = useStyles();
  const {phones, hasFailed, load} = usePhones(userId);
  const savedPhones = useLastKnown(phones) ?? [];
  const {newRows, addRow, setSavedId, removeRow} = useNewRows();
  const otherPhones = sortBy(
    savedPhones.filter(phone => !newRows.some(row => isSavedIn(row, phone))),
    ['id'],
  );

  return (
    <LatePart
      isInTime={isInTime}
      count={phones && otherPhones.length}
      title="Все номера"
      style={styles.phones}
    >
      {hasFailed && <RetryLine text="Не удалось загрузить дополнительные номера." onPress={load} />}
      {otherPhones.map(phone => (
        <AdditionalPhone key={phone.id} phone={phone} />
      ))}
      {newRows.map(row => (
        <AdditionalPhone
          key={row.key}
          phone={savedPhones.find(phone => isSavedIn(row, phone)) ?? {user_id: userId}}
          onSaved={id => setSavedId(row.key, id)}
          onRemoved={() => removeRow(row.key)}
          autoFocus
        />
      ))}
      {(phones || !hasFailed) && (
        <TouchableOpacity
          // Reserve the space while the numbers are loading.
          style={[styles.add, !phones && styles.awaited]}
          disabled={!phones}
          onPress={addRow}
          accessibilityRole="button"
          testID="addPhone"
        >
          <PlusInCircle />
          <FText style={styles.addText}>Добавить номер</FText>
        </TouchableOpacity>
      )}
    </LatePart>
  );
};

const useStyles = themed(theme => ({
  phones: {gap: 24},
  minus: {alignSelf: 'flex-start', marginTop: 18},
  busy: {opacity: 0.3},
  add: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 16},
  awaited: {opacity: 0},
  addText: {...Fonts.type.bold14, color: theme.accent},
}));
