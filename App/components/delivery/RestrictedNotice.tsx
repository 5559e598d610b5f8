import type {DeliveryRestriction} from 'App/api/records/delivery';
import {Alert} from 'App/components/icons/signs';
import {Notice} from 'App/components/ui/text/Notice';
import {Constants} from 'App/config/Constants';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {useTheme} from 'App/theme/theme';
import {useState} from 'react';
import {useRestrictedItemsHandler} from './useRestrictedItemsHandler';

type RestrictedNoticeProps = {
  categoryId: number;
  restrictions: DeliveryRestriction[];
  /** Why Russian Post doesn't accept the order. */
  postReason?: string;
  /** The items that Russian Post doesn't accept. */
  postSids?: number[];
  /** The restrictions are about courier services to one address, not about pickup points. */
  isAddressDelivery?: boolean;
};

/**
 * Explains why some delivery services or pickup points are unavailable. For delivery by car without
 * restrictions, explains how the handover works.
 */
export const RestrictedNotice = (props: RestrictedNoticeProps) => {
  const {categoryId, postReason, postSids, isAddressDelivery} = props;
  const push = usePushOnce();
  const getShowItems = useRestrictedItemsHandler();
  const color = useTheme().text;
  /**
   * Whether the user has opened the details. The notice shows the restrictions of courier services
   * only until then.
   */
  const [isRead, setIsRead] = useState(false);
  const areHidden = isRead && isAddressDelivery;
  const restrictions = areHidden ? [] : props.restrictions;
  const [first, ...others] = restrictions;

  // Several restrictions: open a list of them.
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
  // A single restriction: open the items that cause it.
  if (first) {
    const showItems = getShowItems(first);
    const openItems = () => {
      setIsRead(true);
      showItems?.();
    };
    return (
      <Notice
        text={first.message}
        noticeActionText="Смотреть товары"
        onPressNoticeAction={showItems && openItems}
      />
    );
  }
  const icon = {svg: <Alert color={color} />, withoutTouchableSvg: true};
  const showPostItems = getShowItems({sids: postSids, isOfPost: true});
  if (postReason && showPostItems) {
    return (
      <Notice
        {...icon}
        text={postReason}
        noticeActionText="Смотреть товары"
        onPressNoticeAction={showPostItems}
      />
    );
  }
  return categoryId === Constants.deliveryCategories.car ? (
    <Notice {...icon} text={Constants.carDeliveryText} />
  ) : null;
};
