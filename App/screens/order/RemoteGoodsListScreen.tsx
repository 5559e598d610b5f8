import {RemoteGoodsRow} from 'App/components/order/RemoteGoodsRow';
import {ButtonBar} from 'App/components/ui/buttons/ButtonBar';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useQueryLoader} from 'App/helpers/hooks/useQueryLoader';
import {formatRoubles} from 'App/helpers/text/numbers';
import {getItemsProfileDeclension} from 'App/helpers/text/plurals';
import type {ScreenProps} from 'App/navigation/screen';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {orderDraftActions} from 'App/store/order/draft';
import {summaryActions} from 'App/store/order/summary';
import {hasFailedFor} from 'App/store/query';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';

/** The goods of the cart that partners send: ordered alone, they get where the others can't. */
const RemoteGoodsListScreen = ({navigation, route}: ScreenProps<'RemoteGoodsList'>) => {
  const dispatch = useAppDispatch();
  const query = useAppSelector(({order}) => order.remoteGoods);
  // The cart may have changed since the last look.
  const load = () => dispatch(summaryActions.remoteGoodsRequest(route.key));
  useQueryLoader(query, route.key, load);
  const {items = [], info = {}} = (query.loadedKey === route.key && query.data) || {};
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
    if (hasFailedFor(query, route.key)) {
      return <RetryButton onPress={load} />;
    }
    return query.loadedKey === route.key ? (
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
