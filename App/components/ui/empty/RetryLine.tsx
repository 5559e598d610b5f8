import {FText} from 'App/components/ui/text/FText';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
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
  const styles = useStyles();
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

const useStyles = themed(theme => ({
  line: {paddingVertical: 8},
  text: {...Fonts.type.base14, color: theme.textMuted},
  action: {...Fonts.type.bold14, color: theme.accent},
}));
