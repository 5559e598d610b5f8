import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {FloatingCard, FloatingLoader} from 'App/components/ui/loading/FloatingLoader';

type ListUpdateStatusProps = {hasFailed: boolean; failure?: string; onRetry: () => void};

/**
 * Floats over old items or blocks while new ones load, for example after a change of city. Shows a
 * retry button if that fails.
 */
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
