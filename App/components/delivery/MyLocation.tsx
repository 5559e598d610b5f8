import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {MyLocationIcon} from 'App/components/icons/signs';
import {Loader} from 'App/components/ui/loading/Loader';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {rememberPage} from 'App/navigation/rememberPage';
import {getDialogAction} from 'App/platform/dialogs';
import {type Position, requestPosition} from 'App/platform/location';
import {openAppSettings} from 'App/platform/openOutside';
import {Colors} from 'App/theme/Colors';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {Platform, TouchableOpacity} from 'react-native';

type MyLocationProps = {
  onPress: (position: Position) => void;
  /**
   * Called if the location can't be determined. Not called if the user has denied the permission.
   */
  onError?: () => void;
  /** Moves the button down, to make room for the row of saved addresses. */
  withAddresses?: boolean;
  /** Name of the screen in analytics events. */
  pageType: string;
};

const explainPermission = () =>
  getDialogAction(
    'Включите геопозицию',
    'Геопозиция будет использована, чтобы показать ближайшие пункты выдачи.',
    Platform.OS === 'web'
      ? [{text: 'Понятно'}]
      : [
          {text: 'Отменить', style: 'cancel'},
          {text: 'Открыть настройки', onPress: openAppSettings},
        ],
  );

/** Round button on a map that determines the user's location and passes it to `onPress`. */
export const MyLocation = ({onPress, onError, withAddresses, pageType}: MyLocationProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const [isLocating, setIsLocating] = useState(false);

  const locate = async () => {
    const isHere = rememberPage();
    setIsLocating(true);
    IvuAnalytics.userLocate(pageType);
    const position = await requestPosition();
    setIsLocating(false);
    if (!isHere()) {
      return;
    }
    if (position === 'unavailable') {
      onError?.();
    } else if (position !== 'denied') {
      onPress(position);
    } else if (Platform.OS !== 'android') {
      // iOS and browsers ask for the permission only once, so explain why to allow it. Android can
      // ask again.
      explainPermission();
    }
  };
  return (
    <TouchableOpacity
      onPress={locate}
      disabled={isLocating}
      style={[styles.button, withAddresses && styles.lowered]}
      accessibilityRole="button"
      accessibilityLabel="Мое местоположение"
      aria-busy={isLocating}
      testID="myLocation"
    >
      {isLocating ? (
        <Loader size={20} darkStyle={styles.clear} />
      ) : (
        <MyLocationIcon color={isDarkMode ? Colors.white : Colors.grey76} />
      )}
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  button: {
    position: 'absolute',
    top: 16,
    right: 16,
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.control,
    boxShadow: `0 2px 8px ${Colors.black24}`,
  },
  lowered: {top: 64},
  clear: {backgroundColor: Colors.transparent},
}));
