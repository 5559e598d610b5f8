import {PartBoundary} from 'App/components/ui/empty/PartBoundary';
import {useAppSelector} from 'App/helpers/hooks/store';
import {lazyPart} from 'App/helpers/lazyPart';
import {Suspense} from 'react';
import {Toasts} from './Toasts';
import {useMessageLayer} from './useMessageLayer';

export const Snackbar = lazyPart(async () => (await import('./Snackbar')).Snackbar);

/** Toasts and the snackbar. The app has them, and each sheet. */
export const Messages = ({isInSheet = false}: {isInSheet?: boolean}) => {
  const isShownHere = useMessageLayer(isInSheet);
  const snackbarData = useAppSelector(({stuff}) => stuff.snackbarData);
  const toasts = useAppSelector(({stuff}) => stuff.toastMessages);
  return (
    <>
      <PartBoundary name="Snackbar" data={snackbarData}>
        <Suspense>
          {!!snackbarData && isShownHere(snackbarData) && <Snackbar isInSheet={isInSheet} />}
        </Suspense>
      </PartBoundary>
      <Toasts toasts={toasts.filter(isShownHere)} />
    </>
  );
};
