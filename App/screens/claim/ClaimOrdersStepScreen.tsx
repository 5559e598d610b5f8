import type {ClaimOrder} from 'App/api/records/claim';
import {ClaimOrderRow} from 'App/components/claim/ClaimOrderRow';
import {NextStepBar} from 'App/components/claim/NextStepBar';
import {useFreshPagedList} from 'App/components/claim/useFreshPagedList';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {ItemList} from 'App/components/itemList/ItemList';
import {useListWithParts} from 'App/components/itemList/useListWithParts';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useOnScreenFocus} from 'App/helpers/hooks/useOnScreenFocus';
import type {ScreenProps} from 'App/navigation/screen';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {claimActions, selectClaimData, selectIsOrderInClaim} from 'App/store/claim';
import {toClaimQueryKey} from 'App/store/claim/state';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {useLeaveSentClaim} from './useLeaveSentClaim';

const Order = ({claimId, order}: {claimId: number; order: ClaimOrder}) => {
  const {id: orderId} = order;
  const dispatch = useAppDispatch();
  const isSelected = useAppSelector(state => selectIsOrderInClaim(state, claimId, orderId));
  return (
    <ClaimOrderRow
      order={order}
      isSelected={isSelected}
      onPress={selected =>
        dispatch(claimActions.setOrderInClaimRequest({claimId, orderId, selected}))
      }
      onOpenItems={() => dispatch(stuffActions.showSwipeModal('OrderItems', {orderId}))}
    />
  );
};

/**
 * First step of a new claim: the user selects the affected orders. `query` searches for an order.
 */
const OrdersStep = ({navigation, route}: ScreenProps<'ClaimOrdersStep'>) => {
  const {claimId, query = ''} = route.params;
  useLeaveSentClaim(claimId);
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const push = usePushOnce();
  const {claimOrders, claimInfo, selectedOrdersCount} = useAppSelector(state =>
    selectClaimData(state, claimId),
  );
  // Wait for the text above the orders. If it takes too long, render the orders without it.
  const [list, hasInfo] = useListWithParts(
    useFreshPagedList(claimOrders, {
      queryKey: toClaimQueryKey(query),
      load: page => dispatch(claimActions.claimOrdersRequest({claimId, page, query})),
    }),
    !!claimInfo,
  );
  // Tell the server on each focus that the user is at this step, because they may return from a
  // later one.
  useOnScreenFocus(() =>
    dispatch(claimActions.setStepClaimRequest({claimId, step: 'choiceOrders'})),
  );

  return (
    <Page>
      <ItemList
        list={list}
        header={
          hasInfo && claimInfo?.info && list.items?.length ? (
            <View>
              <FText style={styles.info}>{claimInfo.info}</FText>
              <Separator />
            </View>
          ) : null
        }
        renderItem={order => <Order claimId={claimId} order={order} />}
        loader="spinner"
        empty={
          <EmptyData
            type={query ? 'emtpyClaimOrderNotFound' : 'emptyClaimOrders'}
            onPress={() => navigation.setParams({query: ''})}
          />
        }
        testID="claimOrdersScrollView"
      />
      {selectedOrdersCount > 0 && (
        <NextStepBar
          subtitle={`Заказов выбрано: ${selectedOrdersCount}`}
          onPress={() => push('ClaimItemsStep', {claimId})}
        />
      )}
    </Page>
  );
};

const ClaimOrdersStepScreen = (props: ScreenProps<'ClaimOrdersStep'>) => (
  <ProtectedForm>
    <OrdersStep {...props} />
  </ProtectedForm>
);

export default ClaimOrdersStepScreen;

const useStyles = themed(theme => ({
  info: {
    ...Fonts.type.base14,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 16,
    color: theme.textSecondary,
  },
}));
