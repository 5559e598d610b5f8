import {ArrowTickRight} from 'App/components/icons';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {described} from 'App/platform/described';
import {stuffActions} from 'App/store/stuff';
import {selectActiveCounterparty} from 'App/store/user';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, TouchableOpacity} from 'react-native';
import {CounterpartySummary} from './CounterpartySummary';

/** Whom the user buys for. A press offers the others. */
export const CounterpartyBlock = () => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const active = useAppSelector(selectActiveCounterparty);
  return active ? (
    <TouchableOpacity
      activeOpacity={1}
      style={[
        styles.block,
        theme.isDarkMode ? ApplicationStyles.borderGrey : ApplicationStyles.border,
      ]}
      onPress={() => dispatch(stuffActions.showSwipeModal('ChooseCounterparty'))}
      accessibilityRole="button"
      accessibilityLabel={`Контрагент: ${active.name}`}
      {...described(active.description)}
      testID="counterpartyBlock"
    >
      <CounterpartySummary counterparty={active} nameLines={1}>
        <ArrowTickRight color={theme.text} />
      </CounterpartySummary>
    </TouchableOpacity>
  ) : null;
};

const styles = StyleSheet.create({
  block: {marginHorizontal: LAYOUT_INDENT, paddingHorizontal: 12, borderRadius: 8},
});
