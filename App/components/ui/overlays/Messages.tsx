import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {selectIsOffline, stuffActions} from 'App/store/stuff';
import {Suspense} from 'react';
import {FallbackMessage} from './FallbackMessage';
import type {SnackbarProps} from './Snackbar';
import {Toasts} from './Toasts';
import {useMessageLayer} from './useMessageLayer';

export const Snackbar = lazyComponent(async () => (await import('./Snackbar')).Snackbar);

/** Toasts and the snackbar. Rendered by the app, and by each sheet and `CoveringScreen` over it. */
export const Messages = ({isInSheet = false, onLeave}: SnackbarProps) => {
  const isShownHere = useMessageLayer(isInSheet);
  const snackbarData = useAppSelector(({stuff}) => stuff.snackbarData);
  const isOffline = useAppSelector(selectIsOffline);
  const dispatch = useAppDispatch();
  const toasts = useAppSelector(({stuff}) => stuff.toastMessages);
  return (
    <>
      <ErrorBoundary name="Snackbar" data={snackbarData}>
        <Suspense
          fallback={
            isOffline && (
              <FallbackMessage
                text={snackbarData?.message}
                // Remove the message after the user has read this plain version. Otherwise the
                // snackbar would show the message again once its component has loaded.
                onClosed={() => dispatch(stuffActions.hideSnackbar())}
              />
            )
          }
        >
          {!!snackbarData && isShownHere(snackbarData) && (
            <Snackbar isInSheet={isInSheet} onLeave={onLeave} />
          )}
        </Suspense>
      </ErrorBoundary>
      <Toasts toasts={toasts.filter(isShownHere)} isOffline={isOffline} />
    </>
  );
};
