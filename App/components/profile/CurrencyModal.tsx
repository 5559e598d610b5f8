/*
 * Lets the user pick a currency from a list in a sheet. The list comes from `useCurrencies`; until
 * it is there, the sheet shows either a loader or a line to try again. A press stores the currency
 * if it differs from the current one and then closes the sheet. The current currency is recognised
 * by name, not by id.
 */
import type {CurrencyRecord} from 'App/api/records/user';
import {BYN, EUR, KGS, KZT, RUB, UAH, USD} from 'App/components/icons/flags';
import type {IconComponent} from 'App/components/icons/glyph';
import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {Row} from 'App/components/ui/layout/Row';
import {Loader} from 'App/components/ui/loading/Loader';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyName, userActions} from 'App/store/user';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {useCurrencies} from './useCurrencies';

/**
 * The shorthand keys double as the lookup keys, so the name of a flag component must equal the
 * currency name it stands for, such as 'RUB'.
 */
const FLAGS = new Map<string, IconComponent>(Object.entries({RUB, USD, EUR, BYN, KZT, KGS, UAH}));

export const CurrencyModal = () => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const chosen = useAppSelector(selectCurrencyName);
  // `CityAndCurrencyScreen` underneath loads the currencies, so `load` is only needed for a retry.
  const {currencies, hasFailed, load} = useCurrencies();
  const choose = (currency: CurrencyRecord) => {
    // Pressing the current currency only closes the sheet, so no needless change is dispatched.
    if (currency.name !== chosen) {
      dispatch(userActions.setCurrency(currency));
    }
    dispatch(stuffActions.hideSwipeModal());
  };
  // The list is tested before the failure flag, so a list that is present stays visible whatever
  // `hasFailed` says. An empty array counts as loaded and gives an empty sheet.
  if (!currencies) {
    return hasFailed ? (
      <View style={styles.failure}>
        <RetryLine text="Не удалось узнать валюты." onPress={load} />
      </View>
    ) : (
      <Loader style={styles.loader} />
    );
  }
  return (
    <SheetScrollView contentContainerStyle={styles.list} testID="currencyScrollView">
      {currencies.map((currency, index) => {
        const {id, name, description} = currency;
        // A currency without an entry in `FLAGS` yields undefined and is listed without an icon.
        const Flag = FLAGS.get(name);
        return (
          <Row
            key={id}
            title={description}
            titleStyle={name === chosen ? Fonts.type.bold16 : Fonts.type.base16}
            description={name}
            rightIcon={Flag ? <Flag /> : undefined}
            onPress={() => choose(currency)}
            isSelected={name === chosen}
            style={styles.row}
            testID={`currencyItem-${index}`}
          />
        );
      })}
    </SheetScrollView>
  );
};

const useStyles = themed(theme => ({
  loader: {height: 320},
  failure: {padding: LAYOUT_INDENT},
  list: {paddingHorizontal: LAYOUT_INDENT, paddingBottom: 40},
  row: {
    minHeight: 64,
    borderBottomWidth: 1,
    borderBottomColor: theme.isDarkMode ? Colors.white10 : Colors.grey12,
  },
}));
