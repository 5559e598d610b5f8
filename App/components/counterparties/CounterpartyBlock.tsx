import {ArrowTickRight} from 'App/components/icons';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {described} from 'App/platform/described';
import {stuffActions} from 'App/store/stuff';
import {selectActiveCounterparty} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';
import {CounterpartySummary} from './CounterpartySummary';

/** Person or company that the user buys for. A press lets the user select another. */
export const CounterpartyBlock = () => {
  const dispatch = useAppDispatch();
  const theme = useTheme();
  const styles = useStyles();
  const active = useAppSelector(selectActiveCounterparty);
  return active ? (
    <TouchableOpacity
      activeOpacity={1}
      style={styles.block}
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

const useStyles = themed(theme => ({
  block: {
    marginHorizontal: LAYOUT_INDENT,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: theme.isDarkMode ? Colors.grey76 : Colors.grey12,
  },
}));
