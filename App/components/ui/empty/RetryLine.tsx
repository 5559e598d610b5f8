import {FText} from 'App/components/ui/text/FText';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type RetryLineProps = {
  /** Error message, such as "Не удалось загрузить согласия." */
  text: string;
  onPress: () => void;
};

/**
 * Error message with a retry link for a small part of a screen. Use `RetryButton` for a whole
 * screen. Also retries when the connection returns.
 */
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
