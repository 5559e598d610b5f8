import type {Claim, ClaimPageView} from 'App/api/records/claim';
import {ClaimBlock} from 'App/components/claim/ClaimBlock';
import {useClaimItems} from 'App/components/claim/useClaimItems';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {More} from 'App/components/icons/actions';
import {ItemList} from 'App/components/itemList/ItemList';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {formatDateTime} from 'App/helpers/dates/dates';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getItemsProfileDeclension} from 'App/helpers/text/plurals';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {claimActions, selectClaim, selectClaimData} from 'App/store/claim';
import {selectIsOffline, stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect} from 'react';
import {View} from 'react-native';

/**
 * Returns a claim and its status. Until they are loaded, the data comes from the lists of claims.
 * The status reloads together with the items.
 */
const useClaim = (claimId: number, areItemsLoading: boolean) => {
  const dispatch = useAppDispatch();
  const claim = useAppSelector(state => selectClaim(state, claimId));
  const {claimInfo} = useAppSelector(state => selectClaimData(state, claimId));
  useEffect(() => {
    if (areItemsLoading) {
      dispatch(claimActions.claimInfoRequest(claimId));
    }
  }, [dispatch, areItemsLoading, claimId]);
  return {
    claim: {...claim, ...claimInfo},
    status: claimInfo?.status?.fields?.[0]?.value ?? claim?.claim_status?.title,
  };
};

const ClaimViewHeader = ({
  claim,
  count,
}: {
  claim: Partial<Claim & ClaimPageView>;
  count: number;
}) => {
  const styles = useStyles();
  return (
    <>
      <Notice text={claim.notice} style={styles.notice} />
      <View style={styles.header}>
        <FText style={styles.count}>
          {count ? getItemsProfileDeclension(count) : 'Нет товаров'}
        </FText>
        <FText style={styles.date}>{formatDateTime(claim.created_at)}</FText>
      </View>
      {count > 0 && <Separator />}
    </>
  );
};

/** Submitted claim with its items. If the user can cancel it, the header has a menu for that. */
const ClaimView = ({navigation, route}: ScreenProps<'ClaimView'>) => {
  const {claimId} = route.params;
  const dispatch = useAppDispatch();
  const list = useClaimItems(claimId);
  const {claim, status} = useClaim(claimId, list.isLoading);
  const isOffline = useAppSelector(selectIsOffline);
  const canCancel = !!claim.canCancel && !isOffline;

  useEffect(() => {
    navigation.setParams({
      title: `Претензия № ${claimId}`,
      subtitle: status,
      referer: `/claim/${claimId}/`,
    });
  }, [navigation, claimId, status]);
  useEffect(() => {
    const cancel = () => getInstance()?.push('ClaimCancel', {claimId});
    const showActions = () =>
      dispatch(
        stuffActions.showSwipeModal('Picker', {pickerData: {type: 'claim', actions: {cancel}}}),
      );
    navigation.setParams({
      data: canCancel ? [{Icon: More, label: 'Действия с претензией', onPress: showActions}] : [],
    });
  }, [dispatch, navigation, claimId, canCancel]);

  const header = <ClaimViewHeader claim={claim} count={list.items?.length ?? 0} />;
  return (
    <ItemList
      list={list}
      header={list.items && header}
      renderItem={item => <ClaimBlock claimItem={item} claimId={claimId} />}
      loader="spinner"
      testID="claimViewScrollView"
    />
  );
};

const ClaimViewScreen = (props: ScreenProps<'ClaimView'>) => (
  <ProtectedForm>
    <ClaimView {...props} />
  </ProtectedForm>
);

export default ClaimViewScreen;

const useStyles = themed(theme => ({
  notice: {marginTop: 24, marginBottom: 24, marginHorizontal: LAYOUT_INDENT},
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    columnGap: 16,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 16,
  },
  count: {...Fonts.type.bold14, color: theme.text},
  date: {...Fonts.type.base12, color: theme.textSecondary},
}));
