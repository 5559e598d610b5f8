import type {ManagedCounterparty} from 'App/api/records/user';
import {ArrowTickDown, Cross, Plus} from 'App/components/icons';
import {Chips} from 'App/components/ui/buttons/Chips';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {LatePart} from 'App/components/ui/layout/LatePart';
import {Row} from 'App/components/ui/layout/Row';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {useRefetchOnMount} from 'App/helpers/hooks/useRefetchOnMount';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {counterpartyActions} from 'App/store/counterparties';
import {stuffActions} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

const COLLAPSED_COUNT = 3;

const CounterpartyEntry = ({counterparty}: {counterparty: ManagedCounterparty}) => {
  const {id, name, inn, canDelete} = counterparty;
  const dispatch = useAppDispatch();
  const push = usePushOnce();
  const styles = useStyles();
  return (
    <View style={styles.counterparty}>
      <Row
        title={name}
        titleStyle={styles.name}
        description={inn || 'Физлицо'}
        rightIcon={canDelete && <Cross size={16} color={Colors.grey38} />}
        rightIconLabel={`Удалить контрагента ${name}`}
        onPressRightIcon={
          canDelete
            ? () => dispatch(stuffActions.showSwipeModal('DeleteCounterparty', {counterparty}))
            : undefined
        }
      />
      {(counterparty.reconciliationActAvailable || counterparty.refundAvailable) && (
        <View style={styles.chips}>
          {counterparty.reconciliationActAvailable && (
            <Chips
              type="square"
              title="Заказать акт сверки"
              onPress={() => push('Reconciliation', {counterpartyId: id, inn})}
            />
          )}
          {counterparty.refundAvailable && (
            <Chips
              type="square"
              title="Вернуть деньги"
              onPress={() => push('RefundForm', {counterpartyId: id, counterpartyName: name})}
            />
          )}
        </View>
      )}
    </View>
  );
};

/**
 * Companies and people that the user buys for. If `isInTime` is false, the list hasn't loaded in
 * time and would move the page, so `LatePart` shows a button first.
 */
export const Counterparties = ({isInTime = true}: {isInTime?: boolean}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const [isExpanded, setIsExpanded] = useState(false);
  const userId = useAppSelector(selectUserID);
  const load = () => userId && dispatch(counterpartyActions.getCounterpartiesListRequest(userId));
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({counterparties}) => counterparties.managed),
    String(userId),
    load,
    !!userId,
  );
  useRefetchOnMount(isCurrent, load);

  const {items = [], canAdd} = data ?? {};
  return (
    <View>
      <View style={styles.header}>
        <View style={styles.titles}>
          <FText style={styles.title} accessibilityRole="header">
            Контрагенты
          </FText>
          <FText style={styles.subtitle}>Для оплаты и получения заказов</FText>
        </View>
        {canAdd && (
          <TouchableOpacity
            hitSlop={Metrics.hitSlopSize}
            onPress={() => dispatch(stuffActions.showSwipeModal('AddCounterparty'))}
            accessibilityRole="button"
            accessibilityLabel="Добавить контрагента"
            testID="addCounterparty"
          >
            <Plus color={Colors.taviBlue} />
          </TouchableOpacity>
        )}
      </View>
      <LatePart isInTime={isInTime} count={data && items.length} title="Все контрагенты">
        {!isCurrent && hasFailed && (
          <RetryLine text="Не удалось загрузить контрагентов." onPress={load} />
        )}
        {items.slice(0, isExpanded ? undefined : COLLAPSED_COUNT).map(counterparty => (
          <View key={counterparty.id}>
            <Separator />
            <CounterpartyEntry counterparty={counterparty} />
          </View>
        ))}
        {items.length > COLLAPSED_COUNT && (
          <TouchableRow
            title={isExpanded ? 'Скрыть' : 'Все контрагенты'}
            titleStyle={styles.toggle}
            onPress={() => setIsExpanded(!isExpanded)}
            icon={() => (
              <View style={isExpanded && styles.up}>
                <ArrowTickDown color={Colors.taviBlue} />
              </View>
            )}
          />
        )}
      </LatePart>
    </View>
  );
};

const useStyles = themed(theme => ({
  header: {flexDirection: 'row', alignItems: 'center', marginBottom: 12},
  titles: {flex: 1},
  title: {...Fonts.type.bold16, color: theme.text},
  subtitle: {...Fonts.type.base12, color: theme.textSecondary},
  counterparty: {paddingVertical: 12, gap: 12},
  name: {...Fonts.type.base16},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  toggle: {color: theme.accent},
  up: {transform: [{rotate: '180deg'}]},
}));
