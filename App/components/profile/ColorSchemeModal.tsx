/*
 * Shows the three theme choices as a radio group: follow the system, light or dark. A press
 * dispatches two actions: one gives the user store the scheme to apply now, the other saves the
 * choice itself, from which the check mark is read back.
 */
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {type ColorScheme, customColorSchemeSelector, settingsActions} from 'App/store/settings';
import {userActions} from 'App/store/user';
import {Appearance, StyleSheet, View} from 'react-native';

const SCHEMES: {title: string; scheme: ColorScheme | null}[] = [
  {title: 'Как в системе', scheme: null},
  {title: 'Светлая тема', scheme: 'light'},
  {title: 'Темная тема', scheme: 'dark'},
];

/**
 * Turns every answer of the OS other than 'dark', including none, into 'light', so the result is a
 * real scheme.
 */
const getSystemScheme = (): ColorScheme =>
  Appearance.getColorScheme() === 'dark' ? 'dark' : 'light';

export const ColorSchemeModal = () => {
  const dispatch = useAppDispatch();
  // An unset choice becomes null, because the rows compare with === and the system row holds null.
  const chosen = useAppSelector(customColorSchemeSelector) || null;
  /** Pass null to follow the colour scheme of the OS. */
  const choose = (scheme: ColorScheme | null) => {
    const isSystem = !scheme;
    // With null on a dark OS this sends ('dark', true); with 'light' it sends ('light', false).
    dispatch(userActions.setColorMode(scheme ?? getSystemScheme(), isSystem));
    dispatch(settingsActions.setCustomColorScheme(scheme));
  };
  return (
    <View style={styles.sheet} accessibilityRole="radiogroup">
      {SCHEMES.map(({title, scheme}) => (
        <BooleanRow
          key={title}
          type="checkmark"
          title={title}
          isChecked={scheme === chosen}
          onCheckedChange={() => choose(scheme)}
          style={styles.row}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  sheet: {paddingBottom: 24},
  row: {paddingVertical: 12, paddingHorizontal: 16},
});
