import {deviceConfig} from 'App/config/deviceConfig';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

/**
 * Rounded bottom of a card, and the rounded top of the next one. After the last card, only some
 * empty space follows.
 */
const Gap = ({isLast}: {isLast?: boolean}) => {
  const {width} = useOrientation().screen;
  const styles = useStyles();
  return (
    <View style={[styles.gap, {width: deviceConfig.isTablet ? width - 2 * LAYOUT_INDENT : width}]}>
      <View style={styles.cardBottom} />
      <View style={isLast ? styles.end : styles.nextCardTop} />
    </View>
  );
};

/** Renders the gap after a card of the empty cart. */
export const renderGap = (isLast?: boolean) => <Gap isLast={isLast} />;

const useStyles = themed(theme => {
  const card = {height: 16, backgroundColor: theme.background};
  const between = {backgroundColor: theme.backgroundSecondary};
  return {
    gap: between,
    cardBottom: {
      ...card,
      borderBottomLeftRadius: 16,
      borderBottomRightRadius: 16,
      marginBottom: 16,
    },
    nextCardTop: {...card, borderTopLeftRadius: 16, borderTopRightRadius: 16},
    end: {...between, height: 40},
  };
});
