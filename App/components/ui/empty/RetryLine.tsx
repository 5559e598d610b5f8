import {FText} from 'App/components/ui/text/FText';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity} from 'react-native';

type RetryLineProps = {
  /** What failed to load: "Не удалось загрузить согласия." */
  text: string;
  onPress: () => void;
};

/** Stands where a small part of a screen failed to load, and tries again as `RetryButton` does for a whole one. */
export const RetryLine = ({text, onPress}: RetryLineProps) => {
  useRetryWhenOnline(onPress);
  return (
    <TouchableOpacity onPress={onPress} accessibilityRole="button" testID="retryLine">
      <FText style={styles.text}>
        {text} <FText style={styles.action}>Попробовать ещё раз</FText>
      </FText>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  text: {...Fonts.type.base14, color: Colors.grey38},
  action: {...Fonts.type.bold14, color: Colors.taviBlue},
});
