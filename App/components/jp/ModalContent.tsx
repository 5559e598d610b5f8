/*
 * Sums up the requests selected in a joint purchase and leads on to the order. The selection comes
 * from the purchase in the store, while a separate hook tells whether an order is allowed, is
 * still being checked, or couldn't be checked. These states decide whether the button loads, is
 * disabled, explains the minimum sum or opens the order steps. The same block serves with the list
 * of requests open or closed, and the summary line switches between the two.
 */
import {ArrowTickUp} from 'App/components/icons/arrows';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getPurchaseTotal, getRequestCount} from 'App/helpers/order/jpTexts';
import {formatRoubles} from 'App/helpers/text/numbers';
import {getInstance} from 'App/navigation/navigationHandle';
import {getDialogAction} from 'App/platform/dialogs';
import {selectPurchase, toSelectedIds} from 'App/store/jp';
import {selectedCity} from 'App/store/location';
import {stuffActions} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {useOrderConditions} from './useOrderConditions';

type ModalContentProps = {
  /** Whether the list of the selected requests is visible below. */
  isOpen?: boolean;
};

/**
 * Number and total of the selected requests. A press opens or closes their list. Shows a hint if
 * none are selected.
 */
const Summary = ({isOpen}: ModalContentProps) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  const purchase = useAppSelector(selectPurchase);
  // Without a selection, the hint replaces the whole line, so there is nothing to press and the
  // list can't be opened from here.
  const count = toSelectedIds(purchase).length;
  if (!count) {
    return <FText style={[styles.text, styles.hint]}>Выберите заявки для оформления</FText>;
  }
  const summary = `В заказе ${getRequestCount(count)} на ${formatRoubles(getPurchaseTotal(purchase))}`;
  // The list is the "PurchaseOrder" sheet. `isOpen` comes from the parent and isn't changed here,
  // so the arrow turns only when the parent passes a new value.
  const toggle = () =>
    dispatch(isOpen ? stuffActions.hideSwipeModal() : stuffActions.showSwipeModal('PurchaseOrder'));
  // The icon points up, so it is turned by 180 degrees while the list is closed.
  return (
    <TouchableOpacity
      style={styles.line}
      onPress={toggle}
      accessibilityRole="button"
      accessibilityLabel={summary}
      aria-expanded={!!isOpen}
      testID="orderButtonInfo"
    >
      <FText style={styles.text}>{summary}</FText>
      <View style={!isOpen && styles.down}>
        <ArrowTickUp color={theme.text} />
      </View>
    </TouchableOpacity>
  );
};

/** Total of the selected requests, with a button to order them. */
export const ModalContent = ({isOpen}: ModalContentProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const purchase = useAppSelector(selectPurchase);
  // The sum in roubles falls back to `min_order_sum` only if it is undefined. If it is null, the
  // dialog below shows 0.
  const {min_order_sum, min_order_sum_rur = min_order_sum} = useAppSelector(selectedCity);
  const {isAllowed, hasFailed, load} = useOrderConditions();
  const hasSelection = toSelectedIds(purchase).length > 0;
  // `isAllowed` is undefined until the answer is known, which differs from false, a known refusal.
  // A failure ends the loading state, or the button would load forever beside the retry line.
  const isLoading = hasSelection && isAllowed === undefined && !hasFailed;

  const order = () => {
    // A refusal doesn't disable the button, so that a press can explain which sum is needed. For a
    // minimum of 5000, the dialog asks for requests worth at least that much.
    if (!isAllowed) {
      getDialogAction(
        'Хотите оформить заказ?',
        `Для этого нужно выбрать заявки на общую сумму не менее ${formatRoubles(min_order_sum_rur ?? 0)}.`,
        [{text: 'Понятно'}],
      );
      return;
    }
    // Hide the sheet before the order steps open, or it could stay above them. `isPurchase` tells
    // those steps that the order is for a joint purchase.
    dispatch(stuffActions.hideSwipeModal());
    getInstance()?.push('StepsOrder', {screen: 'OrderSteps', params: {isPurchase: true}});
  };

  // After a failed check, the button stays disabled until `load` succeeds, but the retry line
  // appears only with a selection. Without one, the hint in the summary says what to do first.
  return (
    <View style={styles.block}>
      <Summary isOpen={isOpen} />
      {hasFailed && hasSelection && (
        <RetryLine text="Не удалось узнать, можно ли оформить заказ." onPress={load} />
      )}
      <Button
        type="primaryM"
        title="Перейти к оформлению заказа"
        onPress={order}
        disabled={!hasSelection || hasFailed}
        isLoading={isLoading}
        testID={hasSelection ? 'orderButtonEnabled' : 'orderButtonDisabled'}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  block: {gap: 12},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16},
  text: {...Fonts.type.bold16, flexShrink: 1, color: theme.text},
  hint: {...Fonts.type.base16, textAlign: 'center'},
  down: {transform: [{rotate: '180deg'}]},
}));
