import {useClearListOnUnmount} from 'App/components/itemList/useClearListOnUnmount';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Page} from 'App/components/ui/layout/Page';
import {lookUp} from 'App/helpers/collections';
import {useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {useEffect} from 'react';
import {AccessoriesList} from './AccessoriesList';
import {AnaloguesList} from './AnaloguesList';
import {DrugsNotice} from './DrugsNotice';
import {GiftChoice} from './GiftChoice';
import {NoticeList} from './NoticeList';
import {RestrictedDelivery} from './RestrictedDelivery';

type Props = ScreenProps<'OtherItemList'>;

/**
 * Types of lists with similar items, each with its `rsId` for analytics. If the `rsId` is
 * undefined, it comes from the route.
 */
const ANALOGUES: Record<string, string | undefined> = {
  similar: undefined,
  similarWaitingList: 'waitinglist_analogues',
  orderSimilar: 'order_analogues',
};

/** Default titles, for routes without one. */
const TITLES: Record<string, string | undefined> = {
  similar: 'Аналоги',
  similarWaitingList: 'Аналоги',
  orderSimilar: 'Аналоги',
  accessories: 'С этим товаром берут',
  gift: 'Выбор подарка',
};

const getTitle = ({params}: Props['route']) => {
  const {listType = 'similar', title} = params;
  if (params.deliveryRestrictions) {
    return params.isRussianPostRestricted ? 'Почта России недоступна' : 'Недоступны для доставки';
  }
  return title ?? lookUp(TITLES, listType);
};

const Content = ({navigation, route}: Props) => {
  const {key: listId, params} = route;
  const {listType = 'similar', itemSid = 0, deliveryRestrictions} = params;
  const close = () => navigation.goBack();
  const isAnaloguesList = Object.hasOwn(ANALOGUES, listType);
  const belongsToItem = isAnaloguesList || listType === 'accessories';
  if (belongsToItem && !itemSid) {
    return <EmptyData type="analogues" />;
  }
  if (isAnaloguesList) {
    return (
      <AnaloguesList
        listId={listId}
        itemSid={itemSid}
        rsId={lookUp(ANALOGUES, listType) ?? params.rsID}
        emptyType={listType === 'similarWaitingList' ? listType : 'analogues'}
      />
    );
  }
  if (deliveryRestrictions) {
    const sids = deliveryRestrictions.split(',').map(Number);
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
          listId={listId}
          noticeType={listType}
          accepted={params.accepted}
          onClose={close}
        />
      );
    default:
      // Any other type is the id of a cart notice.
      return (
        <NoticeList
          listId={listId}
          noticeType={listType}
          accepted={params.accepted}
          onClose={close}
        />
      );
  }
};

/**
 * List of items that relate to others, such as similar items, gifts, or items that prevent an
 * order.
 */
const OtherItemListScreen = (props: Props) => {
  const {navigation, route} = props;
  const noticeTitle = useAppSelector(
    ({cart}) => cart.cartNotices.find(({id}) => id === route.params.listType)?.screenTitle,
  );
  const title = getTitle(route) ?? noticeTitle;
  useClearListOnUnmount(route.key);
  useEffect(() => {
    if (title) {
      navigation.setParams({title});
    }
  }, [navigation, title]);
  return (
    <Page>
      <Content {...props} />
    </Page>
  );
};

export default OtherItemListScreen;
