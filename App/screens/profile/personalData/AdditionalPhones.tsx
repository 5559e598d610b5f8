import type {UserPhone} from 'App/api/records/user';
import {AutoSavePhone} from 'App/components/forms/AutoSavePhone';
import {useLastKnown} from 'App/components/forms/useLastKnown';
import {MinusInCircle, PlusInCircle} from 'App/components/icons/signs';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {KEEPS_FOCUS} from 'App/components/ui/fields/keepsFocus';
import {LatePart} from 'App/components/ui/layout/LatePart';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {useRefetchOnMount} from 'App/helpers/hooks/useRefetchOnMount';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {personalDataActions} from 'App/store/personalData';
import {hasFailedFor} from 'App/store/query';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {sortBy} from 'es-toolkit/array/sortBy';
import {useState} from 'react';
import {TouchableOpacity} from 'react-native';

type AdditionalPhoneProps = {
  phone: UserPhone;
  /** A new one has its id from the server. */
  onSaved?: (id?: number) => void;
  onRemoved?: () => void;
  autoFocus?: boolean;
};

const AdditionalPhone = ({phone, onSaved, onRemoved, autoFocus}: AdditionalPhoneProps) => {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const {id: phoneId, value: stored} = phone;
  /** A new one that is on its way would come back after its removal. */
  const [isBusy, setIsBusy] = useState(false);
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
      send={(value, {onSuccess, onFailure}: FormCallbacks<number | undefined>) => {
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
      }}
      renderStart={forget => (
        <TouchableOpacity
          {...KEEPS_FOCUS}
          style={[styles.minus, isBusy && styles.busy]}
          hitSlop={Metrics.hitSlopCloseButton}
          disabled={isBusy}
          onPress={() => {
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

type AdditionalPhonesProps = {
  userId: number;
  /** They push nothing away (`useWaitForParts`). */
  isInTime?: boolean;
};

/** The user's further numbers. Each is saved by itself; a new one keeps its place among what is typed. */
export const AdditionalPhones = ({userId, isInTime = true}: AdditionalPhonesProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const phones = useAppSelector(({personalData}) => personalData.phones);
  const load = () => dispatch(personalDataActions.requestUserAdditionalPhones(userId));
  const queryKey = String(userId);
  useQueryLoader(phones, queryKey, load);
  const isKnown = phones.loadedKey === queryKey;
  useRefetchOnMount(isKnown, load);
  const hasFailed = !isKnown && hasFailedFor(phones, queryKey);
  const [added, setAdded] = useState<{key: string; id?: number}[]>([]);
  const stored = useLastKnown(phones.data) ?? [];
  const isAdded = ({id}: UserPhone) => added.some(row => row.id !== undefined && row.id === id);
  const known = sortBy(
    stored.filter(phone => !isAdded(phone)),
    ['id'],
  );

  return (
    <LatePart
      isInTime={isInTime}
      count={phones.data && known.length}
      title="Все номера"
      style={styles.phones}
    >
      {hasFailed && <RetryLine text="Не удалось загрузить дополнительные номера." onPress={load} />}
      {known.map(phone => (
        <AdditionalPhone key={phone.id} phone={phone} />
      ))}
      {added.map(({key, id}) => (
        <AdditionalPhone
          key={key}
          phone={stored.find(phone => id !== undefined && phone.id === id) ?? {user_id: userId}}
          onSaved={savedId =>
            setAdded(rows => rows.map(row => (row.key === key ? {key, id: savedId} : row)))
          }
          onRemoved={() => setAdded(rows => rows.filter(row => row.key !== key))}
          autoFocus
        />
      ))}
      {(phones.data || !hasFailed) && (
        <TouchableOpacity
          // Its room is kept while nobody knows which numbers there are.
          style={[styles.add, !phones.data && styles.awaited]}
          disabled={!phones.data}
          onPress={() => setAdded(rows => [...rows, {key: `new${Date.now()}`}])}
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
