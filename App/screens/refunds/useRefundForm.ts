import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useQuery} from 'App/helpers/hooks/useQuery';
import type {ScreenProps} from 'App/navigation/screen';
import {
  getCounterpartyId,
  refundFormActions,
  selectRefundCounterparties,
  selectRefundPage,
} from 'App/store/order/refundForm';
import {toQueryKey} from 'App/store/pagedList';
import {selectUserID} from 'App/store/user';
import {useEffect} from 'react';

/**
 * Starts the refund that the page was opened for, and ends it when the page closes. With a `uri`,
 * the page belongs to the same refund as the form underneath.
 */
const useStartedRefund = ({key, params}: ScreenProps<'RefundForm'>['route']) => {
  const {uri, counterpartyId: initialId, counterpartyName} = params;
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const isSignedIn = !!useAppSelector(selectUserID);

  const opener = useAppSelector(({order}) => order.refundOpener);
  const refundUnderneath = uri ? opener : undefined;
  const claimId = params.claimId ?? refundUnderneath?.claimId;
  const isStarted = !!refundUnderneath || opener?.key === key;
  useEffect(() => {
    // Start the refund again if another refund was started in the meantime, or if the user has
    // signed in again.
    if (isFocused && isSignedIn && !isStarted) {
      const newOpener = {key, counterpartyId: initialId, counterpartyName, claimId};
      dispatch(refundFormActions.refundFormOpened(newOpener));
    }
  }, [dispatch, isFocused, isSignedIn, isStarted, key, initialId, counterpartyName, claimId]);
  useEffect(
    () => () => {
      if (uri) {
        dispatch(refundFormActions.refundPageClosed('thirdParty'));
      }
      // Ends the refund only if this page has started it.
      dispatch(refundFormActions.refundFormClosed(key));
    },
    [dispatch, uri, key],
  );
  return {claimId, isStarted};
};

type RecipientsOptions = {
  key: string;
  claimId?: number;
  isNeeded: boolean;
};

/** Loads the counterparties that can receive the money of a refund. */
const useRecipients = ({key, claimId, isNeeded}: RecipientsOptions) => {
  const dispatch = useAppDispatch();
  const load = () =>
    dispatch(
      refundFormActions.refundPageRequest({
        page: 'counterparties',
        uri: AppConfig.refundListApiUrl,
        params: claimId ? {row_num_after: 1, claimId} : undefined,
        queryKey: key,
      }),
    );
  const query = useAppSelector(state => selectRefundPage(state, 'counterparties'));
  return useQuery(query, key, load, isNeeded);
};

type FormOptions = {
  key: string;
  /** Address of the form for another person. Undefined for the user's own form. */
  uri?: string;
  isStarted: boolean;
};

/**
 * Loads the blocks of the form: for another person if there is a `uri`, otherwise for the active
 * counterparty.
 */
const useFormBlocks = ({key, uri, isStarted}: FormOptions) => {
  const dispatch = useAppDispatch();
  const active = useAppSelector(({order}) => order.activeCounterparty);
  const activeIndex = useAppSelector(state =>
    active ? selectRefundCounterparties(state).indexOf(active) : -1,
  );
  const page = uri ? 'thirdParty' : 'own';
  const address = uri ?? active?.params?.uri;
  // Contains the counterparty's index, because several counterparties may have the same `uri`.
  const queryKey = toQueryKey({key, activeIndex, address});
  const load = () =>
    dispatch(
      refundFormActions.refundPageRequest({
        page,
        uri: address ?? '',
        queryKey,
        followUps: uri ? undefined : active?.params?.callback?.successActions,
      }),
    );
  const query = useAppSelector(state => selectRefundPage(state, page));
  return useQuery(query, queryKey, load, isStarted && !!address);
};

/**
 * Loads whether the active counterparty has saved bank accounts. `isSettled` is false while this is
 * loading.
 */
const useSavedAccounts = (isStarted: boolean) => {
  const dispatch = useAppDispatch();
  const counterpartyId = useAppSelector(getCounterpartyId);
  const load = () =>
    counterpartyId && dispatch(refundFormActions.lastRefundDataRequest(counterpartyId));
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({order}) => order.savedAccounts),
    String(counterpartyId),
    load,
    isStarted && !!counterpartyId,
  );
  return {hasSaved: !!data, isSettled: !counterpartyId || isCurrent || hasFailed};
};

/**
 * Loads the user's own refund form for the active counterparty. With a `uri`, loads the form for
 * another person instead, which covers the user's own form.
 */
export const useRefundForm = (route: ScreenProps<'RefundForm'>['route']) => {
  const {key} = route;
  const {uri} = route.params;
  const {claimId, isStarted} = useStartedRefund(route);
  const recipients = useRecipients({key, claimId, isNeeded: isStarted && !uri});
  const form = useFormBlocks({key, uri, isStarted});
  const accounts = useSavedAccounts(isStarted);

  // Saved accounts fill in the form. Wait for them, so that they don't replace what the user has
  // typed.
  const isReady = isStarted && accounts.isSettled;
  return {
    claimId,
    blocks: isReady ? form.data : undefined,
    hasSaved: accounts.hasSaved,
    hasNoRecipients: !uri && recipients.data?.length === 0,
    // A form without blocks can't be filled in, so let the user load it again.
    hasFailed: recipients.hasFailed || form.hasFailed || form.data?.length === 0,
    load: recipients.hasFailed ? recipients.load : form.load,
  };
};
