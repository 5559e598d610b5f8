import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type RetryLineProps = {
  /** What failed to load: "Не удалось загрузить согласия." */
  text: string;
  onPress: () => void;
};

/** Stands where a small part of a screen failed to load, and tries again as `RetryButton` does for a whole one. */
export const RetryLine = ({text, onPress}: RetryLineProps) => {
  const styles = getStyles(useIsDarkMode());
  const isOffline = useRetryWhenOnline(onPress);
  return (
    <TouchableOpacity
      style={styles.line}
      onPress={onPress}
      accessibilityRole="button"
      testID="retryLine"
    >
      <FText style={styles.text}>
        {isOffline ? 'Нет подключения к интернету.' : text}{' '}
        <FText style={styles.action}>Попробовать ещё раз</FText>
      </FText>
    </TouchableOpacity>
  );
};

const getStyles = themed(isDarkMode => ({
  line: {paddingVertical: 8},
  text: {...Fonts.type.base14, color: isDarkMode ? Colors.darkSecondary : Colors.grey38},
  action: {...Fonts.type.bold14, color: isDarkMode ? Colors.lightBlueSky : Colors.taviBlue},
}));
