import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {StyleSheet, View} from 'react-native';

type ListFooterProps = {isLoading?: boolean; hasFailed?: boolean; onRetry: () => void};

export const ListFooter = ({isLoading, hasFailed, onRetry}: ListFooterProps) =>
  hasFailed ? (
    <View style={styles.failure}>
      <RetryButton onPress={onRetry} isOnlyStub />
    </View>
  ) : (
    <View style={styles.end}>{isLoading && <Loader size={20} />}</View>
  );

const styles = StyleSheet.create({
  failure: {height: 420},
  end: {height: 50, justifyContent: 'center'},
});
