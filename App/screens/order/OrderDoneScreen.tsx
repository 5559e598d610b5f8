import type {BlockRecord} from 'App/api/records/block';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {isTitle, useBlockPage} from 'App/components/blocks/useBlockPage';
import {InAppReview} from 'App/components/order/InAppReview';
import {ButtonBar} from 'App/components/ui/buttons/ButtonBar';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useHardwareBack} from 'App/helpers/hooks/useHardwareBack';
import {toRecord, toText} from 'App/helpers/server/coerce';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';
import {pickupPointActions} from 'App/store/order/pickupPoints';
import {pushPermissionSelector, selectUser, userActions} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useEffect} from 'react';
import {View} from 'react-native';
import {leaveOrder} from './openOrders';

/** Asks for a review of the app, at most once until the user signs out. */
const useAskForAppReview = () => {
  const {dispatch, getState} = useAppStore();
  useEffect(() => {
    if (!deviceConfig.isEmulator && !getState().user.isAppReviewShown) {
      InAppReview.show();
      dispatch(userActions.setIsAppReviewShown(true));
    }
  }, [dispatch, getState]);
};

/**
 * On phones, adds side margins to a block, because the server sends blocks without margins.
 * Carousels of related items need none: they reach the edges of the page. Titles need none either:
 * the header shows them.
 */
const indent = (record: BlockRecord): BlockRecord =>
  record.component === 'RelatedItemsBlock' || isTitle(record)
    ? record
    : {
        component: 'Group',
        props: {blockStyle: ApplicationStyles.paddingOnlyOnPhone, components: [record]},
      };

/**
 * Thank-you page after the user has placed or paid an order, or added items to one. Leaving this
 * page doesn't return to the checkout.
 */
const OrderDoneScreen = ({navigation, route}: ScreenProps<'OrderDone'>) => {
  const {dispatch} = useAppStore();
  const isGuest = !useAppSelector(selectUser);
  const isPushAllowed = !!useAppSelector(pushPermissionSelector);
  const {orderId, isAddition} = route.params;
  const page = useBlockPage({name: 'OrderDone', orderId, isPushAllowed});
  // If the page has no `ScreenTitle`, use the title of its first block, whatever its type.
  const {title} = toRecord(page.blocks?.[0]?.props);
  const ownTitle = isAddition ? 'Ваш заказ дополнен' : '';
  usePageTitle(navigation, {...page, title: page.title || toText(title) || ownTitle});
  useAskForAppReview();
  // Reset the pickup point filters when this page closes, because the next order may go to a
  // different pickup point.
  useEffect(() => () => void dispatch(pickupPointActions.clearPickupFilters()), [dispatch]);

  const leave = () => leaveOrder(isGuest);
  useHardwareBack(leave);
  return (
    <View style={ApplicationStyles.flex}>
      <View style={ApplicationStyles.flex}>
        <BlockPage page={{...page, blocks: page.blocks?.map(indent)}} testID="orderDoneScreen" />
      </View>
      <ButtonBar buttons={[{title: 'Готово', onPress: leave, testID: 'done'}]} />
    </View>
  );
};

export default OrderDoneScreen;
