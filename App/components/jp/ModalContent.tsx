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

/**
 * Total of the selected requests, with a button to order them. `isOpen`: the list of these requests
 * is visible below.
 */
export const ModalContent = ({isOpen}: {isOpen?: boolean}) => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  const purchase = useAppSelector(selectPurchase);
  const {min_order_sum, min_order_sum_rur = min_order_sum} = useAppSelector(selectedCity);
  const {isAllowed, hasFailed, load} = useOrderConditions();
  const count = toSelectedIds(purchase).length;

  const order = () => {
    if (!isAllowed) {
      getDialogAction(
        'Хотите оформить заказ?',
        `Для этого нужно выбрать заявки на общую сумму не менее ${formatRoubles(min_order_sum_rur ?? 0)}.`,
        [{text: 'Понятно'}],
      );
      return;
    }
    dispatch(stuffActions.hideSwipeModal());
    getInstance()?.push('StepsOrder', {screen: 'OrderSteps', params: {isPurchase: true}});
  };
  const toggle = () =>
    dispatch(isOpen ? stuffActions.hideSwipeModal() : stuffActions.showSwipeModal('PurchaseOrder'));

  const summary = `В заказе ${getRequestCount(count)} на ${formatRoubles(getPurchaseTotal(purchase))}`;
  return (
    <View style={styles.block}>
      {purchase && count ? (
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
      ) : (
        <FText style={[styles.text, styles.hint]}>Выберите заявки для оформления</FText>
      )}
      {hasFailed && !!count && (
        <RetryLine text="Не удалось узнать, можно ли оформить заказ." onPress={load} />
      )}
      <Button
        type="primaryM"
        title="Перейти к оформлению заказа"
        onPress={order}
        disabled={!count || hasFailed}
        isLoading={!!count && isAllowed === undefined && !hasFailed}
        testID={count ? 'orderButtonEnabled' : 'orderButtonDisabled'}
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
