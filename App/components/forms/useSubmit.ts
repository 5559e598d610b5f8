import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {flattenErrors} from 'App/helpers/server/errors';
import {getPageKey} from 'App/navigation/navigationHandle';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {selectIsOffline, showOffline, stuffActions} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {NavigationContext, NavigationRouteContext} from '@react-navigation/native';
import {useContext, useEffect, useEffectEvent, useRef, useState} from 'react';
import {getFormMessage} from './useFields';

type Settings = {
  /**
   * Shown if the request fails after the user has left the page, because they would assume that it
   * succeeded. The message's button goes back to the page if the response waits there, and
   * otherwise calls `reopen`.
   */
  failureAfterLeaving?: {message: string; reopen?: () => void};
  /**
   * Handling of a response that arrives while another page is focused:
   * - `waits`: the button keeps its loading state, and the response is handled when the user
   *   returns.
   * - `dropped`: the response is ignored, and the button works again at once.
   * - `atOnce`: a success is handled immediately, so `onSuccess` must not interrupt the user on the
   *   other page. A failure waits.
   */
  responseAfterLeaving?: 'waits' | 'dropped' | 'atOnce';
};

/**
 * Returns a function that shows the `failureAfterLeaving` message. Its button opens the page again.
 */
const useFailureMessage = (
  failureAfterLeaving: Settings['failureAfterLeaving'],
  isPageOpen: () => boolean,
) => {
  const {dispatch} = useAppStore();
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  return (subtitle: string) => {
    if (!failureAfterLeaving) {
      return;
    }
    const {message, reopen} = failureAfterLeaving;
    const open = () => {
      if (isPageOpen() && route) {
        // Go back to the open page, because it still contains the typed text.
        navigation?.navigate(route.name, undefined, {merge: true, pop: true});
      } else {
        reopen?.();
      }
    };
    const canOpen = isPageOpen() || !!reopen;
    const button = canOpen && {buttonTitle: 'Открыть', buttonParams: {onPress: open}};
    dispatch(stuffActions.showSnackbar({message, subtitle, ...button}));
  };
};

const usePageFocus = ({onReturn, onLeave}: {onReturn: () => void; onLeave: () => void}) => {
  const navigation = useContext(NavigationContext);
  const handleReturn = useEffectEvent(onReturn);
  const handleLeave = useEffectEvent(onLeave);
  useEffect(() => {
    const unsubscribers = [
      // `onReturn` may show a message, so wait until the navigation container has hidden those of
      // the previous page.
      navigation?.addListener('focus', () => setTimeout(() => handleReturn())),
      navigation?.addListener('blur', () => handleLeave()),
    ];
    return () => {
      for (const unsubscribe of unsubscribers) {
        unsubscribe?.();
      }
    };
  }, [navigation]);
};

/**
 * Request that a button is waiting for. While another page is focused, a response can wait for the
 * user's return. `isDroppedOnLeave` ends the request as soon as the user leaves the page.
 */
const usePendingRequest = ({isDroppedOnLeave}: {isDroppedOnLeave: boolean}) => {
  const [isSending, setIsSending] = useState(false);
  /**
   * Identifies the pending request. A ref, because a second press can come before the next render.
   */
  const pending = useRef<object>(undefined);
  const handleOnReturn = useRef<() => void>(undefined);
  const end = () => {
    pending.current = undefined;
    handleOnReturn.current = undefined;
    setIsSending(false);
  };
  useEffect(
    () => () => {
      pending.current = undefined;
      handleOnReturn.current = undefined;
    },
    [],
  );
  usePageFocus({
    onReturn: () => handleOnReturn.current?.(),
    onLeave: () => isDroppedOnLeave && end(),
  });
  return {
    isSending,
    isPending: () => !!pending.current,
    /** Starts a request. Returns a function that says whether this request is still pending. */
    start: () => {
      const request = {};
      pending.current = request;
      setIsSending(true);
      return () => pending.current === request;
    },
    /** Ends the loading state, so that the button can send again. Ignores a later response. */
    end,
    /** Calls `handle` when the user returns to the page. Until then, the request stays pending. */
    waitForReturn: (handle: () => void) => {
      handleOnReturn.current = handle;
    },
    isWaitingForReturn: () => !!handleOnReturn.current,
  };
};

/**
 * For a button that sends a request. One press sends one request, and the response is handled on
 * the button's page. After that page has closed, responses are ignored, except that
 * `failureAfterLeaving` reports a failure.
 */
export const useSubmit = ({failureAfterLeaving, responseAfterLeaving = 'waits'}: Settings = {}) => {
  const {dispatch, getState} = useAppStore();
  const isOffline = useAppSelector(selectIsOffline);
  /**
   * Undefined in a sheet from `OpenSheets`, which is outside all screens, except over a modal
   * screen on iOS (`CoveringScreen`).
   */
  const navigation = useContext(NavigationContext);
  const {isSending, isPending, start, end, waitForReturn, isWaitingForReturn} = usePendingRequest({
    isDroppedOnLeave: responseAfterLeaving === 'dropped',
  });
  // Also returned to callers, for failures before the request is sent. For example, the user leaves
  // while files are still uploading.
  const showFailureAfterLeaving = useFailureMessage(
    failureAfterLeaving,
    // If a response is waiting for the user's return, the page is still open, so the message's
    // button can go back there.
    isWaitingForReturn,
  );

  /** Returns a function that says whether the user has left the page that is open now. */
  const watchPage = () => {
    if (navigation) {
      return () => !navigation.isFocused();
    }
    // A sheet closes together with the page underneath.
    const pageKey = getPageKey();
    return () => pageKey !== getPageKey();
  };

  /**
   * Sends a request, unless one is pending or the device is offline. `dispatchRequest` dispatches
   * the action, with `reply` among its fields.
   */
  const send = <Answer = void>(
    dispatchRequest: (reply: FormCallbacks<Answer>) => void,
    {onSuccess, onFailure}: FormCallbacks<Answer>,
  ) => {
    if (isOffline) {
      dispatch(showOffline());
      return;
    }
    if (isPending()) {
      return;
    }
    const author = selectUserID(getState());
    const isAway = watchPage();
    const isStillPending = start();

    /** Calls `handle` now or, if the user has left the page, as `afterLeaving` says. */
    const handleResponse = (handle: () => void, afterLeaving: typeof responseAfterLeaving) => {
      if (!isStillPending()) {
        return;
      }
      const finish = () => {
        end();
        handle();
      };
      if (afterLeaving === 'atOnce' || !isAway()) {
        finish();
      } else if (afterLeaving === 'dropped') {
        end();
      } else if (navigation) {
        waitForReturn(finish);
      } else {
        // Nothing would report the user's return to a sheet, so handle the response now.
        finish();
      }
    };
    dispatchRequest({
      onSuccess: answer => handleResponse(() => onSuccess?.(answer), responseAfterLeaving),
      onFailure: (errors, ...others) => {
        // If the page has closed, its request is no longer pending.
        const hasLeft = !isStillPending() || isAway();
        handleResponse(
          () => onFailure?.(errors, ...others),
          // `atOnce` applies only to a success. A failure waits for the user's return.
          responseAfterLeaving === 'atOnce' ? 'waits' : responseAfterLeaving,
        );
        // Don't show the message to another user.
        if (hasLeft && author === selectUserID(getState())) {
          showFailureAfterLeaving(getFormMessage(flattenErrors(errors)));
        }
      },
      onSuperseded: () => {
        if (isStillPending()) {
          end();
        }
      },
    });
  };

  return {send, isSending, isOffline, showFailureAfterLeaving, forget: end};
};
