import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import type {ScreenProps} from 'App/navigation/screen';
import {
  getCounterpartyId,
  refundFormActions,
  selectRefundCounterparties,
  selectRefundPage,
} from 'App/store/order/refundForm';
import {hasFailedFor} from 'App/store/query';
import {selectUserID} from 'App/store/user';
import {useEffect} from 'react';

/**
 * Begins the refund that a page is opened for, and asks for what it consists of: whom the money can go to, his
 * form, and the accounts that he has used before. With an `uri` the page lies over the buyer's own form.
 */
export const useRefundForm = ({key, params}: ScreenProps<'RefundForm'>['route']) => {
  const {uri, counterpartyId: wantedId, counterpartyName} = params;
  const dispatch = useAppDispatch();
  const isFocused = useIsScreenFocused();
  const isUser = !!useAppSelector(selectUserID);

  const opener = useAppSelector(({order}) => order.refundOpener);
  // Another form may lie below that has nothing to do with this one.
  const claimId = params.claimId ?? (uri ? opener?.claimId : undefined);
  const isOpen = uri ? !!opener : opener?.key === key;
  useEffect(() => {
    // Also when another refund was begun meanwhile, or its user came back.
    if (isFocused && isUser && !isOpen) {
      const opener = {key, counterpartyId: wantedId, counterpartyName, claimId};
      dispatch(refundFormActions.refundFormOpened(opener));
    }
  }, [dispatch, isFocused, isUser, isOpen, key, wantedId, counterpartyName, claimId]);
  useEffect(
    () => () => {
      if (uri) {
        dispatch(refundFormActions.refundPageClosed('thirdParty'));
      }
      dispatch(refundFormActions.refundFormClosed(key));
    },
    [dispatch, uri, key],
  );

  const list = useAppSelector(state => selectRefundPage(state, 'counterparties'));
  const loadList = () =>
    dispatch(
      refundFormActions.refundPageRequest({
        page: 'counterparties',
        uri: AppConfig.refundListApiUrl,
        params: claimId ? {row_num_after: 1, claimId} : undefined,
        queryKey: key,
      }),
    );
  useQueryLoader(list, key, loadList, isOpen && !uri);
  const hasListFailed = hasFailedFor(list, key);

  const active = useAppSelector(({order}) => order.activeCounterparty);
  const place = useAppSelector(state =>
    active ? selectRefundCounterparties(state).indexOf(active) : -1,
  );
  const page = uri ? 'thirdParty' : 'own';
  const address = uri ?? active?.params?.uri;
  const form = useAppSelector(state => selectRefundPage(state, page));
  // Several counterparties may have the same form.
  const queryKey = `${key} ${place} ${address}`;
  const loadForm = () =>
    dispatch(
      refundFormActions.refundPageRequest({
        page,
        uri: address ?? '',
        queryKey,
        followUps: uri ? undefined : active?.params?.callback?.successActions,
      }),
    );
  useQueryLoader(form, queryKey, loadForm, isOpen && !!address);

  const counterpartyId = useAppSelector(getCounterpartyId);
  const saved = useAppSelector(({order}) => order.savedAccounts);
  const savedFor = String(counterpartyId);
  const loadSaved = () =>
    counterpartyId && dispatch(refundFormActions.lastRefundDataRequest(counterpartyId));
  useQueryLoader(saved, savedFor, loadSaved, isOpen && !!counterpartyId);
  // What comes later would take the place of what is typed.
  const isSettled =
    !counterpartyId || saved.loadedKey === savedFor || hasFailedFor(saved, savedFor);

  const hasNobody = !uri && list.data?.length === 0;
  return {
    claimId,
    blocks: isOpen && isSettled ? form.data : undefined,
    hasSaved: !!saved.data,
    hasNobody,
    hasFailed: hasListFailed || hasFailedFor(form, queryKey) || form.data?.length === 0,
    load: hasListFailed ? loadList : loadForm,
  };
};
