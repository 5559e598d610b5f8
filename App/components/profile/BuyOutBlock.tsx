import type {BuyOut} from 'App/api/records/user';
import {InfoCircle} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {BuyOutPercent} from './BuyOutPercent';

/** `isSmall` adds an info icon, because the card around the header opens an explanation. */
export const BuyOutHeader = ({buyOut, isSmall}: {buyOut: BuyOut; isSmall?: boolean}) => {
  const styles = useStyles();
  return (
    <View style={styles.header}>
      <BuyOutPercent percent={buyOut.percentValue} size={isSmall ? 48 : 56} />
      <View style={styles.texts} testID="buyOutHeader">
        <View style={styles.titleRow}>
          <FText style={styles.title} accessibilityRole={isSmall ? undefined : 'header'}>
            {buyOut.title}
          </FText>
          {isSmall && <InfoCircle size={16} color={styles.name.color} />}
        </View>
        <FText style={styles.name} numberOfLines={1}>
          {buyOut.name}
        </FText>
      </View>
    </View>
  );
};

/**
 * Card with the buyout rate: the share of ordered items that the user has bought. Users with a low
 * rate pay in advance.
 */
export const BuyOutBlock = ({buyOut}: {buyOut: BuyOut}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={styles.card}
      onPress={() => dispatch(stuffActions.showSwipeModal('BuyOut', {buyOut}))}
      accessibilityRole="button"
      accessibilityLabel={`${buyOut.title}: ${buyOut.percentValue}%`}
      testID="buyOutButton"
    >
      <BuyOutHeader buyOut={buyOut} isSmall />
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  card: {...getCardStyle(theme), marginHorizontal: LAYOUT_INDENT, padding: 12},
  header: {flexDirection: 'row', alignItems: 'center', gap: 12},
  texts: {flex: 1},
  titleRow: {flexDirection: 'row', alignItems: 'center', gap: 4},
  title: {...Fonts.type.bold16, color: theme.text},
  name: {...Fonts.type.base14, color: theme.textSecondary},
}));
