/*
 * Draws one row of the profile menu from an item that the server describes, with icon, label,
 * optional subtitle and count. The item's `action` is looked up in `ACTIONS`, and the function
 * found there gets the item and the store. From there a press leads to a screen, a URL, the
 * camera, a sheet or the phone app. An unknown action is ignored, and a row without a label isn't
 * rendered.
 */
import type {ProfileItem} from 'App/api/records/user';
import {Icon} from 'App/components/icons/Icon';
import {Badge} from 'App/components/ui/buttons/Badge';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {toList} from 'App/helpers/server/coerce';
import {getInstance} from 'App/navigation/navigationHandle';
import {described} from 'App/platform/described';
import {openPhoneApp} from 'App/platform/openOutside';
import {selectedCity} from 'App/store/location';
import {customColorSchemeSelector} from 'App/store/settings';
import {stuffActions} from 'App/store/stuff';
import {selectCurrencyName, selectUser} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type Store = ReturnType<typeof useAppStore>;

/**
 * The order of the branches matters: 'JP' comes first so that it opens its own screen even with a
 * URL, and a URL comes before the plain screen. Without a screen nothing opens, even if there is a
 * URL.
 */
const open = ({screen, url, values}: ProfileItem, {dispatch, getState}: Store) => {
  // JP: joint purchases.
  if (screen === 'JP') {
    // The state is read at the time of the press, so the flag is current without the row
    // subscribing to the user. A missing user or purchase gives false.
    getInstance()?.open(screen, {isOpen: !!selectUser(getState())?.active_jp_purchase?.id});
  } else if (screen && url) {
    dispatch(stuffActions.openUrl(url, {recordPages: true}));
  } else if (screen) {
    // The screen gets an empty object if the server sends no values.
    getInstance()?.open(screen, values ?? {});
  }
};

/** Actions of the rows, by the names that the server uses. */
const ACTIONS = new Map<unknown, (item: ProfileItem, store: Store) => void>([
  ['navigate', open],
  [
    'boxSearch',
    (_item, {dispatch}) =>
      dispatch(stuffActions.openCameraRequest(Constants.cameraTypes.boxBarcode)),
  ],
  [
    'showColorThemeModal',
    (_item, {dispatch}) => dispatch(stuffActions.showSwipeModal('ColorScheme')),
  ],
  ['openPhone', ({label = ''}) => openPhoneApp(label)],
  [
    'showMessengersModal',
    ({data}, {dispatch}) => {
      // Empty entries are dropped before the length is checked, so a list such as [null] doesn't
      // open an empty sheet.
      const messengers = toList(data).filter(Boolean);
      if (messengers.length) {
        dispatch(stuffActions.showSwipeModal('Messengers', {messengers}));
      }
    },
  ],
]);

/** Whether there is a count above 0. It can be a string, because the server sends "99+". */
const isCounted = (count?: number | string) => !!count && Number.parseInt(String(count), 10) !== 0;

/**
 * Both selectors run for every row, because hooks can't be called conditionally. The row for city
 * and currency ignores the server's label and shows, for example, 'RUB, Москва'. A city without a
 * name leaves 'RUB, '.
 */
const useLabel = ({screen, label}: ProfileItem) => {
  const currency = useAppSelector(selectCurrencyName);
  const {name = ''} = useAppSelector(selectedCity);
  return screen === 'CityAndCurrency' ? `${currency}, ${name}` : label;
};

/**
 * The hooks stand before the check of the label, so their order stays the same when a label
 * appears or disappears. `ACTIONS` is a Map, so a name such as 'constructor' finds nothing,
 * whereas a plain object would return an inherited function.
 */
export const ProfileRow = ({item}: {item: ProfileItem}) => {
  const store = useAppStore();
  const theme = useTheme();
  const styles = useStyles();
  const customColorScheme = useAppSelector(customColorSchemeSelector);
  const label = useLabel(item);
  // 11 and '99+' show a badge, the latter because parseInt reads 99 from it. 0, '0' and a missing
  // count show none, and the accessibility label then leaves the count out as well.
  const {subtitle, count, screen} = item;
  return label ? (
    <TouchableOpacity
      style={styles.row}
      onPress={() => ACTIONS.get(item.action)?.(item, store)}
      accessibilityRole="button"
      accessibilityLabel={isCounted(count) ? `${label}: ${count}` : label}
      {...described(subtitle)}
      testID={`profileRow-${screen ?? label}`}
    >
      <View style={styles.icon}>
        <Icon
          name={item.icon}
          size={24}
          color={theme.textMuted}
          inactiveColor={theme.textMuted}
          customColorScheme={customColorScheme}
          withoutFill
          isItemView
        />
      </View>
      <View style={styles.texts}>
        <FText style={styles.label} numberOfLines={1}>
          {label}
        </FText>
        {!!subtitle && <FText style={styles.subtitle}>{subtitle}</FText>}
      </View>
      {isCounted(count) && <Badge text={String(count)} style={styles.badge} />}
    </TouchableOpacity>
  ) : null;
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 48, paddingVertical: 4},
  icon: {width: 24, alignItems: 'center'},
  texts: {flex: 1},
  label: {...Fonts.type.bold16, color: theme.text},
  subtitle: {...Fonts.type.base12, color: theme.textSecondary},
  badge: {backgroundColor: Colors.teal},
}));
