import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {FloatingCard, FloatingLoader} from 'App/components/ui/loading/FloatingLoader';

type ListUpdateProps = {hasFailed: boolean; onRetry: () => void};

/** Lies over items that others are to replace, such as those of another order: while these load, and when that failed. */
export const ListUpdate = ({hasFailed, onRetry}: ListUpdateProps) =>
  hasFailed ? (
    <FloatingCard>
      <RetryLine text="Список не обновился." onPress={onRetry} />
    </FloatingCard>
  ) : (
    <FloatingLoader />
  );
