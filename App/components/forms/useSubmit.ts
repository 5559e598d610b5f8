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
   * Message for users who left before the request failed and would assume that it succeeded. Its
   * button goes back to the page if the response waits there. Otherwise it calls `reopen`.
   */
  failureAfterLeaving?: {message: string; reopen?: () => void};
  /**
   * Handling of a response that arrives while another page is focused:
   * - `waits`: the button keeps its loading state, and the response is handled when the user
   *   returns.
   * - `dropped`: the response is ignored, and the button works again at once.
   * - `atOnce`: a success is handled immediately, because it shows nothing. A failure waits.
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

/** Calls `onReturn` when the page gets the focus, and `onLeave` when it loses the focus. */
const usePageFocus = ({onReturn, onLeave}: {onReturn: () => void; onLeave: () => void}) => {
  const navigation = useContext(NavigationContext);
  const handleReturn = useEffectEvent(onReturn);
  const handleLeave = useEffectEvent(onLeave);
  useEffect(() => {
    const unsubscribers = [
      // Wait until the navigation container has hidden the messages of the previous page.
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
    /** Returns a function that says whether this request is still pending. */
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
  /** Undefined in a sheet, which closes together with its page. */
  const navigation = useContext(NavigationContext);
  const {isSending, isPending, start, end, waitForReturn, isWaitingForReturn} = usePendingRequest({
    isDroppedOnLeave: responseAfterLeaving === 'dropped',
  });
  // Callers use this function if a press has to wait before its request is sent, and the user
  // leaves in the meantime.
  const showFailureAfterLeaving = useFailureMessage(
    failureAfterLeaving,
    // A response waits for the user's return only while the page is open.
    isWaitingForReturn,
  );

  /** Returns a function that says whether the user has left the page that is open now. */
  const watchPage = () => {
    if (navigation) {
      return () => !navigation.isFocused();
    }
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
        // A sheet has no `navigation` that could report the user's return.
        finish();
      }
    };
    dispatchRequest({
      onSuccess: answer => handleResponse(() => onSuccess?.(answer), responseAfterLeaving),
      onFailure: (errors, ...others) => {
        // A page that has closed has no pending request any more.
        const hasLeft = !isStillPending() || isAway();
        handleResponse(
          () => onFailure?.(errors, ...others),
          // With `atOnce`, only a success is handled at once.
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
