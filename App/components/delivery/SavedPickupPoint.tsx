/*
 * Draws a saved pickup point as a card, with a link to the map inside it and a cross that deletes
 * it. The component keeps no state: the parent passes in `isSelected` and gets each press back
 * through a callback. A disabled point passes no `onPress` on, so it can't be selected here, but
 * its map link and its cross still respond.
 */
import {Cross} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {PickupPoint} from './PickupPoint';

type SavedPickupPointProps = {
  point: PickupPointEntry;
  isSelected: boolean;
  onPress: () => void;
  onNavigateToMap: () => void;
  onDeleteSavedPickupPoint: () => void;
};

export const SavedPickupPoint = ({point, isSelected, ...props}: SavedPickupPointProps) => {
  const theme = useTheme();
  const styles = useStyles();
  // The cross is a sibling of `PickupPoint`, laid over the corner of the card, so pressing it
  // doesn't go through the point's own `onPress`.
  return (
    <View style={[styles.card, isSelected && styles.selected]}>
      <PickupPoint
        point={point}
        isChosen={isSelected}
        onPress={point.isDisabled ? undefined : props.onPress}
        testID={`savedPickupPoint-${point.id}`}
      >
        <TouchableOpacity
          onPress={props.onNavigateToMap}
          accessibilityRole="button"
          accessibilityLabel={`На карте: ${point.address}`}
        >
          <FText style={styles.link}>На карте</FText>
        </TouchableOpacity>
      </PickupPoint>
      <TouchableOpacity
        style={styles.cross}
        hitSlop={Metrics.hitSlopCloseButton}
        onPress={props.onDeleteSavedPickupPoint}
        accessibilityRole="button"
        accessibilityLabel={`Удалить: ${point.address}`}
      >
        <Cross size={16} color={theme.textMuted} />
      </TouchableOpacity>
    </View>
  );
};

/**
 * `selected` changes only the colour of the border that `card` already has, so selecting a card
 * doesn't shift its layout.
 */
const useStyles = themed(theme => ({
  card: {paddingRight: 24, borderWidth: 1, borderRadius: 8, borderColor: theme.fieldBorder},
  selected: {borderColor: theme.accent},
  link: {...Fonts.type.bold14, color: theme.accent},
  cross: {position: 'absolute', top: 14, right: 14},
}));
