import {Cross} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import type {PickupPointEntry} from 'App/helpers/delivery/pickupPoints';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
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

/** Card for one of the user's saved pickup points, with buttons to show it on the map and to delete it. */
export const SavedPickupPoint = ({point, isSelected, ...props}: SavedPickupPointProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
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
        <Cross size={16} color={isDarkMode ? Colors.darkSecondary : Colors.grey38} />
      </TouchableOpacity>
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  card: {
    paddingRight: 24,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: isDarkMode ? Colors.grey66 : Colors.grey12,
  },
  selected: {borderColor: isDarkMode ? Colors.lightBlueSky : Colors.taviBlue},
  link: {...Fonts.type.bold14, color: isDarkMode ? Colors.lightBlueSky : Colors.taviBlue},
  cross: {position: 'absolute', top: 14, right: 14},
}));
