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
  const isUser = !!useAppSelector(selectUserID);

  const opener = useAppSelector(({order}) => order.refundOpener);
  const claimId = params.claimId ?? (uri ? opener?.claimId : undefined);
  const isStarted = uri ? !!opener : opener?.key === key;
  useEffect(() => {
    // Start the refund again if another refund was started in the meantime, or if the user has
    // signed in again.
    if (isFocused && isUser && !isStarted) {
      const newOpener = {key, counterpartyId: initialId, counterpartyName, claimId};
      dispatch(refundFormActions.refundFormOpened(newOpener));
    }
  }, [dispatch, isFocused, isUser, isStarted, key, initialId, counterpartyName, claimId]);
  useEffect(
    () => () => {
      if (uri) {
        dispatch(refundFormActions.refundPageClosed('thirdParty'));
      }
      dispatch(refundFormActions.refundFormClosed(key));
    },
    [dispatch, uri, key],
  );
  return {claimId, isStarted};
};

/**
 * Loads the counterparties that can receive the money of a refund, the form of the active one, and
 * whether it has saved bank accounts. With a `uri`, loads the form of another person instead, which
 * covers the user's own form.
 */
export const useRefundForm = (route: ScreenProps<'RefundForm'>['route']) => {
  const {key} = route;
  const {uri} = route.params;
  const dispatch = useAppDispatch();
  const {claimId, isStarted} = useStartedRefund(route);

  const loadCounterparties = () =>
    dispatch(
      refundFormActions.refundPageRequest({
        page: 'counterparties',
        uri: AppConfig.refundListApiUrl,
        params: claimId ? {row_num_after: 1, claimId} : undefined,
        queryKey: key,
      }),
    );
  const counterparties = useQuery(
    useAppSelector(state => selectRefundPage(state, 'counterparties')),
    key,
    loadCounterparties,
    isStarted && !uri,
  );

  const active = useAppSelector(({order}) => order.activeCounterparty);
  const activeIndex = useAppSelector(state =>
    active ? selectRefundCounterparties(state).indexOf(active) : -1,
  );
  const page = uri ? 'thirdParty' : 'own';
  const address = uri ?? active?.params?.uri;
  // Contains the counterparty's index, because several counterparties may have the same `uri`.
  const queryKey = toQueryKey({key, activeIndex, address});
  const loadForm = () =>
    dispatch(
      refundFormActions.refundPageRequest({
        page,
        uri: address ?? '',
        queryKey,
        followUps: uri ? undefined : active?.params?.callback?.successActions,
      }),
    );
  const form = useQuery(
    useAppSelector(state => selectRefundPage(state, page)),
    queryKey,
    loadForm,
    isStarted && !!address,
  );

  const counterpartyId = useAppSelector(getCounterpartyId);
  const loadAccounts = () =>
    counterpartyId && dispatch(refundFormActions.lastRefundDataRequest(counterpartyId));
  const accounts = useQuery(
    useAppSelector(({order}) => order.savedAccounts),
    String(counterpartyId),
    loadAccounts,
    isStarted && !!counterpartyId,
  );
  // Saved accounts fill in the form. Wait for them, so that they don't replace what the user has
  // typed.
  const areAccountsSettled = !counterpartyId || accounts.isCurrent || accounts.hasFailed;

  return {
    claimId,
    blocks: isStarted && areAccountsSettled ? form.data : undefined,
    hasSaved: !!accounts.data,
    hasNoRecipients: !uri && counterparties.data?.length === 0,
    hasFailed: counterparties.hasFailed || form.hasFailed || form.data?.length === 0,
    load: counterparties.hasFailed ? loadCounterparties : loadForm,
  };
};
