import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {FloatingCard, FloatingLoader} from 'App/components/ui/loading/FloatingLoader';

type ListUpdateStatusProps = {hasFailed: boolean; failure?: string; onRetry: () => void};

/** Lies over items or blocks that others are to replace, such as those of another order or city: while these load, and when that failed. */
export const ListUpdateStatus = ({
  hasFailed,
  failure = 'Список не обновился.',
  onRetry,
}: ListUpdateStatusProps) =>
  hasFailed ? (
    <FloatingCard>
      <RetryLine text={failure} onPress={onRetry} />
    </FloatingCard>
  ) : (
    <FloatingLoader />
  );
