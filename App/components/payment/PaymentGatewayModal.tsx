/*
 * Lists banks by name and logo and opens the chosen bank's link outside the app. The search query
 * is local state, and the visible rows are filtered from `banks` on each render, so a new list
 * from the parent takes effect at once. A press goes through `openBank`, which reports a failed
 * launch in a dialog. During a payment check the loader lies over the list instead of replacing
 * it, so the list stays mounted.
 */
import type {SbpBank} from 'App/api/records/payment';
import {SBP} from 'App/components/icons/payment';
import {SearchField} from 'App/components/ui/fields/SearchField';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {Row} from 'App/components/ui/layout/Row';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toText} from 'App/helpers/server/coerce';
import {rememberPage} from 'App/navigation/rememberPage';
import {getDialogAction} from 'App/platform/dialogs';
import {openOutside} from 'App/platform/openOutside';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';

type PaymentGatewayModalProps = {
  banks: SbpBank[];
  /** Shows a loader while the server checks whether the invoice is paid. */
  isChecking?: boolean;
};

/** A longer list of banks gets a search field. */
const MAX_WITHOUT_SEARCH = 10;

/**
 * The dialog needs two conditions: the link didn't open, and the user is still on the page where
 * they pressed the bank. `rememberPage` must run before the `await`, since the user may move on
 * while the link is opening.
 */
const openBank = async (link = '') => {
  const isHere = rememberPage();
  if (!(await openOutside(link)) && isHere()) {
    getDialogAction(
      '',
      'Если приложение банка не запускается, убедитесь, что оно установлено на вашем устройстве.',
      [{text: 'Ок'}],
    );
  }
};

/** List of the banks whose apps can pay with SBP. */
export const PaymentGatewayModal = ({banks, isChecking}: PaymentGatewayModalProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const [query, setQuery] = useState('');
  // An empty query matches every bank, because every string includes the empty string. Letter case
  // and spaces around the query are ignored, so ` СОС ` finds `Сосна`. `toText` comes first
  // because the name must be a string before it can be lower-cased.
  const matchingBanks = banks.filter(({bankName}) =>
    toText(bankName).toLowerCase().includes(query.trim().toLowerCase()),
  );
  return (
    <View style={ApplicationStyles.flex}>
      <ScrollPage contentContainerStyle={styles.list} testID="banks">
        <SBP width={80} height={46} color={isDarkMode ? Colors.white : Colors.darkPurple} />
        <FText style={styles.title} accessibilityRole="header">
          Выберите банк для оплаты
        </FText>
        {banks.length > MAX_WITHOUT_SEARCH && (
          <View style={styles.search}>
            <SearchField
              value={query}
              placeholder="Поиск"
              onChangeText={setQuery}
              onClear={query ? () => setQuery('') : undefined}
              withLens
            />
          </View>
        )}
        {matchingBanks.map(({bankName, logoURL, link}) => (
          <Row
            key={link ?? bankName}
            title={bankName}
            titleStyle={Fonts.type.bold16}
            leftIcon={<CustomSvgUri uri={logoURL} width={24} height={24} />}
            leftIconStyle={styles.logo}
            onPress={() => openBank(link)}
            style={styles.bank}
          />
        ))}
        {!matchingBanks.length && (
          <FText style={styles.text}>
            Не удалось найти банк. Попробуйте ввести другое название или поискать в списке
          </FText>
        )}
      </ScrollPage>
      {isChecking && <Loader style={styles.loader} />}
    </View>
  );
};

/**
 * Padding counts towards the width in React Native, so adding both indents to `maxWidth` leaves up
 * to 480 for the content. The loader is positioned over the list and starts 80 below the top, so
 * it leaves the strip above uncovered.
 */
const useStyles = themed(theme => ({
  list: {
    width: '100%',
    maxWidth: 480 + 2 * LAYOUT_INDENT,
    alignSelf: 'center',
    alignItems: 'center',
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 24,
  },
  title: {...Fonts.type.bold16, marginVertical: 16, textAlign: 'center', color: theme.text},
  search: {alignSelf: 'stretch', flexDirection: 'row', height: 40, marginBottom: 8},
  bank: {minHeight: 56},
  logo: {marginRight: 12},
  text: {...Fonts.type.base14, marginTop: 20, textAlign: 'center', color: theme.text},
  loader: {
    position: 'absolute',
    top: 80,
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: theme.background,
  },
}));
