import {PickupCodeContext} from 'App/components/ui/empty/RetryButton';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {selectHasPickupCode} from 'App/store/pickupCode';
import {type PropsWithChildren, Suspense, useEffect} from 'react';

const Panel = lazyComponent(
  async () => (await import('App/components/order/PickupCode')).PickupCodePanel,
);

/** Provides the pickup code to error pages, so that users can still collect their order. */
export const PickupCodeProvider = ({children}: PropsWithChildren) => {
  const hasCode = useAppSelector(selectHasPickupCode);
  useEffect(() => {
    if (hasCode) {
      // Load the panel now, because it can't be loaded once the connection is lost.
      Panel.load();
    }
  }, [hasCode]);
  const panel = hasCode && (
    <Suspense>
      <Panel />
    </Suspense>
  );
  return <PickupCodeContext value={panel || null}>{children}</PickupCodeContext>;
};
