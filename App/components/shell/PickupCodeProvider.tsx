import {PickupCodeContext} from 'App/components/ui/empty/RetryButton';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {selectHasPickupCode} from 'App/store/pickupCode';
import {type PropsWithChildren, Suspense, useEffect} from 'react';

const Panel = lazyComponent(
  async () => (await import('App/components/order/PickupCode')).PickupCodePanel,
);

/** Gives the pages that tell of a failure the code with which the buyer collects his order all the same. */
export const PickupCodeProvider = ({children}: PropsWithChildren) => {
  const hasCode = useAppSelector(selectHasPickupCode);
  useEffect(() => {
    if (hasCode) {
      // Once the connection is lost, it is too late.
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
