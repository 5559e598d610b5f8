import {Errors} from 'App/analytics/FirebaseCrashlytics';
import {recordError} from 'App/analytics/logEvent';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppStore} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useRetryWhenOnline} from 'App/helpers/hooks/useRetryWhenOnline';
import {setUrl} from 'App/helpers/navigation/links';
import type {PictureSource} from 'App/platform/pictures/Picture';
import {selectIsOffline} from 'App/store/stuff';
import {useEffect, useEffectEvent, useState} from 'react';
import {Platform} from 'react-native';

/** Loading state of a URL. */
type Attempt = {
  address?: string;
  /** Time of the last retry, which becomes part of the URL. */
  retriedAt?: number;
  isReported?: boolean;
  /** Whether the picture is broken and isn't retried for now. */
  hasFailed?: boolean;
  failures?: number;
};

/**
 * After this many failures, stop checking whether the server responds: the picture itself must be
 * broken.
 */
const MAX_FAILURES = 5;

export const getAddress = (source?: PictureSource) =>
  (typeof source === 'object' && 'uri' in source && source.uri) || undefined;

/**
 * Whether the picture is part of the app. In browsers, such a picture has a URL too: a path on the
 * app's own server.
 */
export const isBundled = (source?: PictureSource) =>
  typeof source === 'number' || /^\/(?!\/)/.test(getAddress(source) ?? '');

type ConnectionWatchProps = {
  /** URL for checking whether the server responds. If undefined, there is no check. */
  address?: string;
  onConnect: () => void;
};

/**
 * Calls `onConnect` when the connection returns or the server responds again. A separate component,
 * so that only broken pictures listen for the connection.
 */
const ConnectionWatch = ({address, onConnect}: ConnectionWatchProps) => {
  useRetryWhenOnline(onConnect);
  const isFocused = useIsScreenFocused();
  const connect = useEffectEvent(onConnect);
  useEffect(() => {
    // Check regularly whether the server responds, because a phone may report a connection even
    // without reception.
    if (Platform.OS === 'web' || !isFocused || !address) {
      return;
    }
    const request = new AbortController();
    const checkServer = () =>
      fetch(address, {method: 'HEAD', signal: request.signal}).then(
        // Stop checking after an error response: the connection works, but the picture is broken.
        ({ok}) => (ok ? connect() : clearInterval(timer)),
        // Ignore the error, because the timer checks the server again later.
        () => undefined,
      );
    const timer = setInterval(checkServer, TimeDelay.delay30000);
    return () => {
      clearInterval(timer);
      request.abort();
    };
  }, [address, isFocused]);
  return null;
};

/**
 * Loads a failed picture a second time, and again whenever the connection returns. The URL changes
 * with each retry, so that no cache returns the failed response.
 */
export const useRetriedSource = (
  source: PictureSource | undefined,
  {withoutStub}: {withoutStub: boolean},
) => {
  const {getState} = useAppStore();
  const address = getAddress(source);
  const [lastAttempt, setAttempt] = useState<Attempt>({address});
  const attempt: Attempt = lastAttempt.address === address ? lastAttempt : {address};
  const {retriedAt, isReported, hasFailed, failures = 0} = attempt;
  const isBundledPicture = isBundled(source);
  // Only retry pictures from a server, not local files or `data:` URLs.
  const canRetry = /^(https?:\/)?\//i.test(address ?? '');

  const canRetryNow = () => {
    if (isBundledPicture || !canRetry || retriedAt) {
      return false;
    }
    // Offline, retry a picture without a placeholder only when the connection returns.
    return !withoutStub || !selectIsOffline(getState());
  };

  /** Returns whether the picture is being retried. */
  const handleError = ({error}: {error: string}) => {
    // Ignore further errors of a failed picture. Native image views load the picture again whenever
    // their size changes.
    if (!address || hasFailed) {
      return false;
    }
    const retriesNow = canRetryNow();
    // Report the error when the placeholder appears, or at once if there is no placeholder.
    const shouldReport = !isBundledPicture && !isReported && (withoutStub || !retriesNow);
    if (shouldReport) {
      recordError(
        Errors.imageErrorCode.code,
        `Image error occurred. Error: ${error}. Src: ${address}.`,
      );
    }
    setAttempt({
      address,
      retriedAt: retriesNow ? Date.now() : retriedAt,
      isReported: isReported || shouldReport,
      hasFailed: !retriesNow,
      failures: failures + 1,
    });
    return retriesNow;
  };

  return {
    source: retriedAt && address ? {uri: setUrl(address, 'v', retriedAt)} : source,
    isBroken: !isBundledPicture && (!address || !!hasFailed),
    handleError,
    /**
     * Retries a failed picture when the connection returns. Render this element next to the
     * picture.
     */
    connectionWatch: hasFailed && canRetry && (
      <ConnectionWatch
        address={failures < MAX_FAILURES ? address : undefined}
        onConnect={() => setAttempt({...attempt, retriedAt: Date.now(), hasFailed: false})}
      />
    ),
  };
};
