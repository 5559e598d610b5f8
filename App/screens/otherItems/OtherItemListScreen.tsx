import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ScreenProps} from 'App/navigation/screen';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useEffect} from 'react';
import {View} from 'react-native';
import {AccessoriesList} from './AccessoriesList';
import {AnaloguesList} from './AnaloguesList';
import {DrugsNotice} from './DrugsNotice';
import {GiftChoice} from './GiftChoice';
import {NoticeList} from './NoticeList';
import {RestrictedDelivery} from './RestrictedDelivery';

type Props = ScreenProps<'OtherItemList'>;

/** The lists of similar goods, with how each is reported where the opener doesn't say. */
const ANALOGUES: Record<string, string | undefined> = {
  similar: undefined,
  similarWaitingList: 'waitinglist_analogues',
  orderSimilar: 'order_analogues',
};

/** The goods that a delivery service refuses, and how the screen is titled then. */
const getRefused = ({params}: Props['route']) =>
  params.isRussianPostRestricted
    ? {sids: params.restrictedRussianPostSids, title: 'Почта России недоступна'}
    : {sids: params.deliveryRestrictions, title: 'Недоступны для доставки'};

const Content = ({navigation, route}: Props) => {
  const {key: listId, params} = route;
  const {listType = 'similar', itemSid = 0} = params;
  const close = () => navigation.goBack();
  const {sids} = getRefused(route);
  if (listType in ANALOGUES) {
    return (
      <AnaloguesList
        listId={listId}
        itemSid={itemSid}
        rsId={ANALOGUES[listType] ?? params.rsID}
        emptyType={listType === 'similarWaitingList' ? listType : 'analogues'}
      />
    );
  }
  if (sids?.length) {
    return <RestrictedDelivery listId={listId} sids={sids} />;
  }
  switch (listType) {
    case 'accessories':
      return <AccessoriesList listId={listId} itemSid={itemSid} />;
    case 'gift':
      return <GiftChoice listId={listId} promotionId={params.set_id} onClose={close} />;
    case 'has-drugs':
      return (
        <DrugsNotice
          {...{listId, noticeType: listType, accepted: params.accepted}}
          onClose={close}
        />
      );
    default:
      return (
        <NoticeList
          {...{listId, noticeType: listType, accepted: params.accepted}}
          onClose={close}
        />
      );
  }
};

/** Goods that have to do with others: similar ones, gifts, those that stand in the way of an order. */
const OtherItemListScreen = (props: Props) => {
  const {navigation, route} = props;
  const isDarkMode = useIsDarkMode();
  const {sids, title} = getRefused(route);
  const isRefused = !!sids?.length;
  useEffect(() => {
    if (isRefused) {
      navigation.setParams({title});
    }
  }, [navigation, isRefused, title]);
  return (
    <View
      style={[
        ApplicationStyles.flex,
        isDarkMode ? ApplicationStyles.darkBackground : ApplicationStyles.whiteBackground,
      ]}
    >
      <Content {...props} />
    </View>
  );
};

export default OtherItemListScreen;
