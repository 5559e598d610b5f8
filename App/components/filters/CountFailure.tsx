import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {StyleSheet, View} from 'react-native';

/**
 * Retry button for a failed count. The filters above still show the numbers of the previous
 * selection.
 */
export const CountFailure = ({onRetry}: {onRetry: () => void}) => (
  <View style={styles.failure}>
    <RetryLine text="Не удалось посчитать товары." onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({failure: {padding: LAYOUT_INDENT}});
