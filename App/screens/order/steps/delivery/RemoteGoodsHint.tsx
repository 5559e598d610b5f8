import {TextFromTemplate} from 'App/components/ui/text/TextFromTemplate';
import {useAppSelector} from 'App/helpers/hooks/store';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {orderInfoSelector} from 'App/store/order/summary';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

const TEMPLATE = 'Некоторые товары можно {link} и получить любым доступным способом.';
const DATA = {link: 'заказать отдельно'};

/**
 * Suggests ordering the items of partners separately, because more delivery methods are available
 * then.
 */
export const RemoteGoodsHint = () => {
  const styles = useStyles();
  const push = usePushOnce();
  const isUseful = useAppSelector(state => {
    const {hasRemoteGoods, remoteGoodsSum, remoteGoodsCount, itemsCount, isHeavy} =
      orderInfoSelector(state);
    const hasOthers = (itemsCount ?? 0) > (remoteGoodsCount ?? 0);
    // `isHeavy` means that the cart is too long for its discounts to be calculated.
    return !!hasRemoteGoods && !!remoteGoodsSum && hasOthers && !isHeavy;
  });
  return isUseful ? (
    <TextFromTemplate
      template={TEMPLATE}
      data={DATA}
      textStyle={styles.text}
      valueStyle={styles.link}
      onPressValue={() => push('RemoteGoodsList')}
      testID="remoteGoodsHint"
    />
  ) : null;
};

const useStyles = themed(theme => ({
  text: {...Fonts.type.base14, color: theme.text},
  link: {...Fonts.type.bold14, color: theme.accent},
}));
