import type {Claim} from 'App/api/records/claim';
import {ClaimRow} from 'App/components/claim/ClaimRow';
import {useFreshPagedList} from 'App/components/claim/useFreshPagedList';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {ItemList} from 'App/components/itemList/ItemList';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {TopTabs} from 'App/components/ui/layout/TopTabs';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useShownTab} from 'App/helpers/hooks/useShownTab';
import type {ScreenProps} from 'App/navigation/screen';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {claimActions, selectPagedClaims} from 'App/store/claim';
import {ALL_CLAIMS} from 'App/store/claim/claims';
import {toClaimQueryKey} from 'App/store/claim/state';
import {selectIsOffline, stuffActions} from 'App/store/stuff';
import {selectUserID} from 'App/store/user';
import {useEffect, useEffectEvent} from 'react';

const useCreateClaim = () => {
  const dispatch = useAppDispatch();
  return () => dispatch(stuffActions.handlerAction('createClaim', {}));
};

const Creating = () => <Loader size={20} withoutFocus />;

/** Claims of one tab: either all, or those with one status. */
const Claims = ({tab}: {tab: string}) => {
  const dispatch = useAppDispatch();
  const push = usePushOnce();
  const create = useCreateClaim();
  const pages = useAppSelector(state => selectPagedClaims(state, tab));
  const isAllowed = useAppSelector(({claim}) => claim.isAllowed);
  const load = (page: number) => {
    const isFirst = page === 1;
    // Also check whether the user has any orders, because nobody can create a claim without one.
    // Checking with one of the tabs is enough.
    const checkOrders = tab === ALL_CLAIMS && isFirst;
    dispatch(claimActions.claimListRequest({filter: tab, page, checkOrders}));
    if (isFirst) {
      dispatch(claimActions.claimsStatusesRequest());
    }
  };
  const list = useFreshPagedList(pages, {queryKey: toClaimQueryKey(), load});

  const open = ({id, is_editable}: Claim) =>
    push(is_editable ? 'ClaimOrdersStep' : 'ClaimView', {claimId: id});
  const askToDelete = (claimId: number) => {
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title: 'Удалить черновик?',
        buttonTitle: 'Оставить',
        secondButtonTitle: 'Удалить',
        onSecondPress: () => dispatch(claimActions.deleteClaimRequest(claimId)),
      }),
    );
  };
  return (
    <ItemList
      list={list}
      isNewestFirst
      renderItem={claim => (
        <ClaimRow
          claim={claim}
          onPress={open}
          onDeleteClaim={askToDelete}
          onCancelClaim={claimId => push('ClaimCancel', {claimId})}
        />
      )}
      loader="spinner"
      empty={
        <EmptyData type={isAllowed ? 'emptyClaimList' : 'emptyClaimOrders'} onPress={create} />
      }
      testID="claimTestList"
    />
  );
};

const ClaimTabs = (props: ScreenProps<'ClaimList'>) => {
  const {navigation} = props;
  const statuses = useAppSelector(({claim}) => claim.statuses);
  const isAllowed = useAppSelector(({claim}) => claim.isAllowed);
  const isOffline = useAppSelector(selectIsOffline);
  const isCreating = useAppSelector(({claim}) => claim.isCreating);
  const isSignedIn = !!useAppSelector(selectUserID);
  const {shown, onPress} = useShownTab(props, ALL_CLAIMS, ...statuses.map(({id}) => id));
  const create = useEffectEvent(useCreateClaim());

  const isHidden = isOffline || !isAllowed || !isSignedIn;
  useEffect(() => {
    const Icon = isCreating ? Creating : undefined;
    navigation.setParams({
      data: [{label: 'Создать', Icon, onPress: () => create()}],
      hideRightButtons: isHidden,
    });
  }, [navigation, isCreating, isHidden]);

  // Show the claims in a single tab until the names of the tabs are loaded.
  const tabs = statuses.length ? statuses : [{id: ALL_CLAIMS, name: 'Все'}];
  return (
    <TopTabs
      tabs={tabs.map(({id, name = ''}, index) => ({
        name: id,
        label: name,
        content: <Claims tab={id} />,
        testID: `tabBar-${index}`,
      }))}
      shown={shown}
      onPress={onPress}
    />
  );
};

const ClaimListScreen = (props: ScreenProps<'ClaimList'>) => (
  <ProtectedForm>
    <ClaimTabs {...props} />
  </ProtectedForm>
);

export default ClaimListScreen;
