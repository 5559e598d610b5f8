import type {JPRequest} from 'App/api/records/jp';
import {Item} from 'App/components/blocks/items/Item';
import {useHandler} from 'App/components/blocks/useHandler';
import {AutoSaveInput} from 'App/components/forms/AutoSaveInput';
import {AutoSavePage} from 'App/components/forms/AutoSavePage';
import {Mail, Phone} from 'App/components/icons/people';
import {PopupMenu} from 'App/components/jp/PopupMenu';
import {Row} from 'App/components/jp/Row';
import {StatusLabels} from 'App/components/jp/StatusLabels';
import {useRequestActions} from 'App/components/jp/useRequestActions';
import {FileForDownload} from 'App/components/ui/files/FileForDownload';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {AppConfig} from 'App/config/AppConfig';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import {getJPStatus} from 'App/helpers/order/jpStatus';
import {getRequestSize} from 'App/helpers/order/jpTexts';
import {formatRoubles} from 'App/helpers/text/numbers';
import {formatStoredPhone} from 'App/helpers/user/phoneInput';
import type {ScreenNavigation, ScreenProps} from 'App/navigation/screen';
import {openOutside, openPhoneApp} from 'App/platform/openOutside';
import {jpActions, requestsInOrderSelector, selectRequest} from 'App/store/jp';
import {selectUserID} from 'App/store/user';
import {Fonts} from 'App/theme/Fonts';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

type RequestProps = {request: JPRequest};

const Participant = ({request: {user_id, jp_order, order_delivery}}: RequestProps) => {
  const isOwn = useAppSelector(selectUserID) === user_id;
  const {name, email, phone} = jp_order ?? {};
  // Stored numbers have no plus sign, and can't be called without it.
  const formattedPhone = phone && formatStoredPhone(phone);
  return (
    <>
      <View style={styles.section}>
        <Row type="header" title="Получатель" />
        <Row type="withLabel" label="ФИО" title={name} />
        {isOwn && <Row type="subtitle" title="Это ваша собственная заявка" />}
        {!!email && (
          <Row
            type="withLabel"
            label="Электронная почта"
            title={email}
            Icon={Mail}
            onPress={() => openOutside(`mailto:${email}`)}
          />
        )}
        {!!formattedPhone && (
          <Row
            type="withLabel"
            label="Номер телефона"
            title={formattedPhone}
            Icon={Phone}
            onPress={() => openPhoneApp(formattedPhone)}
          />
        )}
      </View>
      <View style={styles.section}>
        <Row type="header" title="Способ доставки" />
        {!!order_delivery && (
          <Row
            type="withLabel"
            label={order_delivery.delivery_type_name}
            title={order_delivery.kladr_full_address}
          />
        )}
      </View>
    </>
  );
};

const Totals = ({request}: RequestProps) => {
  const {items, units} = getRequestSize(request);
  const {jp_order} = request;
  const extras = [
    {title: 'Доставка Тавимарт', sum: request.delivery_sum},
    {title: 'Доставка организатора', sum: jp_order?.delivery_sum},
    {title: 'Наценка организатора', sum: jp_order?.markup},
  ];
  return (
    <View style={styles.section}>
      <Row type="header" title="Общая стоимость" />
      <Row title={`${items} ${units}`} value={formatRoubles(request.subtotal)} />
      {extras.map(
        ({title, sum}) => !!sum && <Row key={title} title={title} value={formatRoubles(sum)} />,
      )}
      <Row title="Итого" style={Fonts.type.bold16} value={formatRoubles(request.total)} />
    </View>
  );
};

const Invoice = ({requestId}: {requestId: number}) => {
  const runHandler = useHandler();
  const [isLoading, setIsLoading] = useState(false);
  const title = `Счёт по заявке №${requestId}`;
  const download = (type: string) => {
    setIsLoading(true);
    runHandler('download', {
      value: `${AppConfig.baseUrl}/order/${type}/${requestId}`,
      filename: `${title}.${type}`,
      type,
      callback: () => setIsLoading(false),
    });
  };
  return (
    <View style={styles.section}>
      <Row type="header" title="Документы" />
      {isLoading ? (
        <Loader size={20} />
      ) : (
        <FileForDownload type="xlsx" title={title} onPress={download} />
      )}
    </View>
  );
};

const RequestItems = ({request: {items = []}}: RequestProps) => (
  <View>
    <Row type="header" title={`Товары (${items.length})`} />
    <Separator style={styles.line} />
    {items.map(item => (
      <View key={item.id} style={styles.item}>
        <Item
          id={item.item_id}
          sid={item.item_sid}
          sidText={`Арт.: ${item.item_sid}`}
          uri={item.item_img}
          title={item.item_name}
          count={`${item.qty} шт.`}
          price={formatRoubles(item.price)}
        />
        <Separator />
      </View>
    ))}
  </View>
);

type RequestInfoProps = RequestProps & {navigation: ScreenNavigation};

const RequestInfo = ({request, navigation}: RequestInfoProps) => {
  const dispatch = useAppDispatch();
  const {id, jp_order} = request;
  const idsInOrder = useAppSelector(requestsInOrderSelector);
  const hasActions = useRequestActions(request).actions.length > 0;
  const {statusName} = getJPStatus(request);
  // Unlike the header, the labels also say whether the request is in the organiser's order.
  const {properties: labels} = getJPStatus(request, idsInOrder);
  useEffect(() => {
    navigation.setParams({title: `Заявка ${id}`, subtitle: statusName});
  }, [navigation, id, statusName]);
  return (
    <AutoSavePage
      navigation={navigation}
      footer={hasActions && <PopupMenu item={request} isInfo />}
      testID="jPRequestInfoPage"
    >
      <StatusLabels properties={labels} />
      <Participant request={request} />
      <Totals request={request} />
      <AutoSaveInput
        label="Заметка"
        placeholder="Здесь вы можете оставить комментарий по поводу заказа или указать важные для вас данные. Заметку видите только вы."
        stored={jp_order?.comment ?? ''}
        canBeEmpty
        multiline
        send={(comment, reply) =>
          dispatch(jpActions.updateOrderRequest({orderId: id, comment, ...reply}))
        }
        testID="organizerComment"
      />
      <Invoice requestId={id} />
      <RequestItems request={request} />
    </AutoSavePage>
  );
};

/** Request of a participant in a joint purchase, with the organiser's private note. */
const JPRequestInfoScreen = ({navigation, route}: ScreenProps<'JPRequestInfo'>) => {
  const request = useAppSelector(state => selectRequest(state, route.params.requestId));
  // Close the page once the request is neither in the organiser's list nor in their order.
  const isGone = !request;
  useEffectWhenFocused(() => {
    if (isGone) {
      navigation.goBack();
    }
  }, isGone);
  return request ? <RequestInfo request={request} navigation={navigation} /> : <Loader />;
};

export default JPRequestInfoScreen;

const styles = StyleSheet.create({
  section: {gap: 12},
  // The items have their own indent, so remove that of the page.
  line: {marginTop: 8, marginHorizontal: -16},
  item: {marginHorizontal: -16},
});
