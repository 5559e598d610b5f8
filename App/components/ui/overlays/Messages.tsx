import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyPart} from 'App/helpers/lazyPart';
import {Suspense} from 'react';
import {Toasts} from './Toasts';
import {useIsTopmost} from './useIsTopmost';

export const Snackbar = lazyPart(async () => (await import('./Snackbar')).Snackbar);

/** Toasts and the snackbar. The app has them, and each sheet; they show in the one that lies on top. */
export const Messages = ({isInSheet = false}: {isInSheet?: boolean}) => {
  const isTopmost = useIsTopmost(isInSheet);
  const snackbarData = useAppSelector(({stuff}) => (isTopmost ? stuff.snackbarData : undefined));
  return (
    <>
      <PartBoundary name="Snackbar" data={snackbarData}>
        <Suspense>{!!snackbarData && <Snackbar isInSheet={isInSheet} />}</Suspense>
      </PartBoundary>
      <Toasts isTopmost={isTopmost} />
    </>
  );
};
