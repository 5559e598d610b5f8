import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {lazyComponent} from 'App/helpers/lazyComponent';
import type {ToastMessage} from 'App/store/stuff';
import {Suspense, useState} from 'react';
import {FallbackMessage} from './FallbackMessage';

export const ToastColumn = lazyComponent(async () => (await import('./ToastColumn')).ToastColumn);

type ToastsProps = {toasts: ToastMessage[]; isOffline: boolean};

/**
 * Toasts at the top of the screen. Their component loads soon after the start of the app, or with
 * the first toast.
 */
export const Toasts = ({toasts, isOffline}: ToastsProps) => {
  // Keep the component mounted after the first toast, so that the last toast can fade out.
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
