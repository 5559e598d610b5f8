import type {ClaimOrder} from 'App/api/records/claim';
import {ClaimOrderRow} from 'App/components/claim/ClaimOrderRow';
import {StepBar} from 'App/components/claim/StepBar';
import {useFreshPages} from 'App/components/claim/useFreshPages';
import {UserForm} from 'App/components/forms/UserForm';
import {ItemList} from 'App/components/itemList/ItemList';
import {useWithParts} from 'App/components/itemList/useWithParts';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {Separator} from 'App/components/ui/layout/Separator';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useOnShown} from 'App/helpers/hooks/useOnShown';
import type {ScreenProps} from 'App/navigation/screen';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {claimActions, selectClaimData, selectIsOrderInClaim} from 'App/store/claim';
import {toClaimQuestion} from 'App/store/claim/state';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {useSentClaim} from './useSentClaim';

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

const OrdersStep = ({navigation, route}: ScreenProps<'ClaimOrdersStep'>) => {
  const {claimId, query = ''} = route.params;
  useSentClaim(claimId);
  const dispatch = useAppDispatch();
  const styles = getStyles(useIsDarkMode());
  const push = usePushOnce();
  const {claimOrders, claimInfo, selectedOrdersCount} = useAppSelector(state =>
    selectClaimData(state, claimId),
  );
  const [list, hasInfo] = useWithParts(
    useFreshPages(claimOrders, {
      question: toClaimQuestion(query),
      load: page => dispatch(claimActions.claimOrdersRequest({claimId, page, query})),
    }),
    !!claimInfo,
  );
  // Also when the buyer comes back from the goods, by whatever way.
  useOnShown(() => dispatch(claimActions.setStepClaimRequest({claimId, step: 'choiceOrders'})));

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
        <StepBar
          subtitle={`Заказов выбрано: ${selectedOrdersCount}`}
          onPress={() => push('ClaimItemsStep', {claimId})}
        />
      )}
    </Page>
  );
};

/** The first step of a claim: which orders it is about. */
const ClaimOrdersStepScreen = (props: ScreenProps<'ClaimOrdersStep'>) => (
  <UserForm>
    <OrdersStep {...props} />
  </UserForm>
);

export default ClaimOrdersStepScreen;

const getStyles = themed(isDarkMode => ({
  info: {
    ...Fonts.type.base14,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 16,
    color: isDarkMode ? Colors.darkSecondary : Colors.grey54,
  },
}));
