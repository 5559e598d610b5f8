import {RetryLine} from 'App/components/ui/empty/RetryLine';
import {FloatingCard} from 'App/components/ui/loading/FloatingLoader';

/** Lies over the blocks of another city whose own didn't come. */
export const FailedUpdate = ({onRetry}: {onRetry: () => void}) => (
  <FloatingCard>
    <RetryLine text="Страница не обновилась." onPress={onRetry} />
  </FloatingCard>
);
