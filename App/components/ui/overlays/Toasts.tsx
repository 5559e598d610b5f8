import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {lazyComponent} from 'App/helpers/lazyComponent';
import type {ToastMessage} from 'App/store/stuff';
import {Suspense, useState} from 'react';
import {FallbackMessage} from './FallbackMessage';

export const ToastColumn = lazyComponent(async () => (await import('./ToastColumn')).ToastColumn);

type ToastsProps = {toasts: ToastMessage[]; isOffline: boolean};

/** Messages at the top of the screen. */
export const Toasts = ({toasts, isOffline}: ToastsProps) => {
  // Stays after the first toast, so that one can see the last of them go.
  const [isUsed, setIsUsed] = useState(false);
  if (toasts.length > 0 && !isUsed) {
    setIsUsed(true);
  }
  return (
    <ErrorBoundary name="Toasts" data={toasts}>
      <Suspense fallback={isOffline && <FallbackMessage text={toasts.at(-1)?.text} isOnTop />}>
        {isUsed && <ToastColumn toasts={toasts} />}
      </Suspense>
    </ErrorBoundary>
  );
};
