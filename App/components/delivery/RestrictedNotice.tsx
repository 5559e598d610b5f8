import type {DeliveryRestriction} from 'App/api/records/delivery';
import {Alert} from 'App/components/icons/signs';
import {Notice} from 'App/components/ui/text/Notice';
import {Constants} from 'App/config/Constants';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {Colors} from 'App/theme/Colors';
import {useState} from 'react';
import {useOpenRestrictedItems} from './useOpenRestrictedItems';

type RestrictedNoticeProps = {
  categoryId: number;
  restrictions: DeliveryRestriction[];
  /** Why Russian Post doesn't take the order, and the goods that are to blame. */
  postReason?: string;
  postSids?: number[];
  /** The services are those of one address. */
  isAddressDelivery?: boolean;
};

/** Says why some services or points can't be had. Above cars it explains how they hand over orders. */
export const RestrictedNotice = (props: RestrictedNoticeProps) => {
  const {categoryId, postReason, postSids, isAddressDelivery} = props;
  const push = usePushOnce();
  const showGoods = useOpenRestrictedItems();
  const color = useIsDarkMode() ? Colors.white : Colors.grey87;
  /** Of services at an address the buyer is told once. */
  const [isRead, setIsRead] = useState(false);
  const restrictions = isRead && isAddressDelivery ? [] : props.restrictions;
  const [first, ...others] = restrictions;

  if (first && others.length) {
    const title = `Причины недоступных ${isAddressDelivery ? 'курьерских служб' : 'пунктов'}`;
    return (
      <Notice
        text={`Некоторые ${isAddressDelivery ? 'курьерские службы' : 'пункты выдачи'} недоступны из-за разных причин.`}
        noticeActionText="Подробнее"
        onPressNoticeAction={() => {
          setIsRead(true);
          push('RestrictedList', {title, items: restrictions});
        }}
      />
    );
  }
  if (first) {
    const show = showGoods(first);
    return (
      <Notice
        text={first.message}
        noticeActionText="Смотреть товары"
        onPressNoticeAction={
          show &&
          (() => {
            setIsRead(true);
            show();
          })
        }
      />
    );
  }
  const icon = {svg: <Alert color={color} />, withoutTouchableSvg: true};
  const showPostGoods = showGoods({sids: postSids, isOfPost: true});
  if (postReason && showPostGoods) {
    return (
      <Notice
        {...icon}
        text={postReason}
        noticeActionText="Смотреть товары"
        onPressNoticeAction={showPostGoods}
      />
    );
  }
  return categoryId === Constants.deliveryCategories.car ? (
    <Notice {...icon} text={Constants.carDeliveryText} />
  ) : null;
};
