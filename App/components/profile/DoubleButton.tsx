/*
 * Shows the enabled profile buttons side by side as cards with a picture and a label. A press
 * opens the screen whose name is the button's id. Nothing is rendered if no button is enabled.
 */
import type {ProfileButton} from 'App/api/records/user';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {getInstance} from 'App/navigation/navigationHandle';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {Images} from 'App/theme/Images';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, useWindowDimensions, View} from 'react-native';

/** Minimum width of the window for pictures beside their labels. */
const WIDE_WINDOW = 720;

/**
 * The id has several roles: React key, screen name, test ID and choice of picture. Any id other
 * than 'Reconciliation' gets the refund picture.
 */
export const DoubleButton = ({buttons}: {buttons: readonly ProfileButton[]}) => {
  const styles = useStyles();
  // The hook renders the component again when the window is resized or rotated. A width of exactly
  // 720 already counts as wide; 719 doesn't.
  const isWide = useWindowDimensions().width >= WIDE_WINDOW;
  // Only a literal true enables a button, so a missing flag or a truthy value such as 1 hides it.
  const enabled = buttons.filter(({isEnabled}) => isEnabled === true);
  return enabled.length ? (
    <View style={styles.row}>
      {enabled.map(({id, label}) => (
        <TouchableOpacity
          key={id}
          style={[styles.button, isWide && styles.wide]}
          onPress={() => getInstance()?.open(id, {})}
          accessibilityRole="button"
          accessibilityLabel={label}
          testID={id}
        >
          <ImageWithErrorHandler
            source={id === 'Reconciliation' ? Images.reconciliation : Images.refundSuccess}
            resizeMode="contain"
            hideBackground
            style={styles.picture}
          />
          <FText style={styles.label}>{label}</FText>
        </TouchableOpacity>
      ))}
    </View>
  ) : null;
};

/**
 * Equal flex makes the buttons share the row evenly, and a single one fills it. `wide` comes after
 * `button` in the style array, so its direction and gap win.
 */
const useStyles = themed(theme => ({
  row: {flexDirection: 'row', gap: 16, marginHorizontal: LAYOUT_INDENT},
  button: {
    ...getCardStyle(theme),
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    padding: 12,
  },
  wide: {flexDirection: 'row', gap: 12},
  picture: {width: 80, height: 80},
  label: {...Fonts.type.bold14, flexShrink: 1, textAlign: 'center', color: theme.text},
}));
