import {ArrowTickRight} from 'App/components/icons';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {described} from 'App/platform/described';
import {stuffActions} from 'App/store/stuff';
import {selectActiveCounterparty} from 'App/store/user';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {StyleSheet, TouchableOpacity} from 'react-native';
import {CounterpartySummary} from './CounterpartySummary';

/** Whom the user buys for. A press offers the others. */
export const CounterpartyBlock = () => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const active = useAppSelector(selectActiveCounterparty);
  return active ? (
    <TouchableOpacity
      activeOpacity={1}
      style={[styles.block, isDarkMode ? ApplicationStyles.borderGrey : ApplicationStyles.border]}
      onPress={() => dispatch(stuffActions.showSwipeModal('ChooseCounterparty'))}
      accessibilityRole="button"
      accessibilityLabel={`Контрагент: ${active.name}`}
      {...described(active.description)}
      testID="counterpartyBlock"
    >
      <CounterpartySummary counterparty={active} nameLines={1}>
        <ArrowTickRight color={isDarkMode ? Colors.white : Colors.grey87} />
      </CounterpartySummary>
    </TouchableOpacity>
  ) : null;
};

const styles = StyleSheet.create({
  block: {marginHorizontal: LAYOUT_INDENT, paddingHorizontal: 12, borderRadius: 8},
});
