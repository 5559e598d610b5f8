import {RemoteGoodsRow} from 'App/components/order/RemoteGoodsRow';
import {ButtonBar} from 'App/components/ui/buttons/ButtonBar';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQuery} from 'App/helpers/hooks/useQuery';
import {formatRoubles} from 'App/helpers/text/numbers';
import {getItemsProfileDeclension} from 'App/helpers/text/plurals';
import type {ScreenProps} from 'App/navigation/screen';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {orderDraftActions} from 'App/store/order/draft';
import {summaryActions} from 'App/store/order/summary';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';

/**
 * Items of the cart that partners ship. If the user orders them separately, more delivery methods
 * are available.
 */
const RemoteGoodsListScreen = ({navigation, route}: ScreenProps<'RemoteGoodsList'>) => {
  const dispatch = useAppDispatch();
  // Use the route's key as the query key, so that each opened screen reloads the items. The cart
  // may have changed since the last visit.
  const queryKey = route.key;
  const load = () => dispatch(summaryActions.remoteGoodsRequest(queryKey));
  const {data, isCurrent, hasFailed} = useQuery(
    useAppSelector(({order}) => order.remoteGoods),
    queryKey,
    load,
  );
  const {items = [], info = {}} = (isCurrent && data) || {};
  const sum = info.remoteGoodsSum || info.remoteGoodsSumWithoutDiscount;

  const order = () => {
    dispatch(orderDraftActions.setRemoteOrder());
    navigation.goBack();
  };
  const getContent = () => {
    if (items.length) {
      return (
        <ScrollView testID="remoteGoodListScreen">
          {items.map((item, index) => (
            <RemoteGoodsRow key={item.id} item={item} testID={`remoteGood-${index}`} />
          ))}
        </ScrollView>
      );
    }
    if (hasFailed) {
      return <RetryButton onPress={load} />;
    }
    return isCurrent ? (
      <EmptyData type="noMatchingProducts" />
    ) : (
      <Loader style={ApplicationStyles.flex} />
    );
  };
  return (
    <Page>
      <View style={ApplicationStyles.flex}>{getContent()}</View>
      {items.length > 0 && (
        <ButtonBar
          buttons={[
            {
              title: `Заказать ${getItemsProfileDeclension(items.length)}`,
              sum: sum ? formatRoubles(sum) : undefined,
              onPress: order,
              testID: 'orderButton',
            },
          ]}
        />
      )}
    </Page>
  );
};

export default RemoteGoodsListScreen;
