import {TextFromTemplate} from 'App/components/ui/text/TextFromTemplate';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {usePushOnce} from 'App/navigation/usePushOnce';
import {orderInfoSelector} from 'App/store/order/summary';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet} from 'react-native';

const TEMPLATE = 'Некоторые товары можно {link} и получить любым доступным способом.';
const DATA = {link: 'заказать отдельно'};

/** Partners' goods among others may come where the others can't. */
export const RemoteGoodsHint = () => {
  const isDarkMode = useIsDarkMode();
  const push = usePushOnce();
  const isUseful = useAppSelector(state => {
    const {hasRemoteGoods, remoteGoodsSum, remoteGoodsCount, itemsCount, isHeavy} =
      orderInfoSelector(state);
    const hasOthers = (itemsCount ?? 0) > (remoteGoodsCount ?? 0);
    return !!hasRemoteGoods && !!remoteGoodsSum && hasOthers && !isHeavy;
  });
  return isUseful ? (
    <TextFromTemplate
      template={TEMPLATE}
      data={DATA}
      textStyle={[styles.text, isDarkMode && ApplicationStyles.whiteText]}
      valueStyle={[styles.link, isDarkMode && ApplicationStyles.darkLinkText]}
      onPressValue={() => push('RemoteGoodsList')}
      testID="remoteGoodsHint"
    />
  ) : null;
};

const styles = StyleSheet.create({
  text: {...Fonts.type.base14, color: Colors.grey87},
  link: {...Fonts.type.bold14, color: Colors.taviBlue},
});
