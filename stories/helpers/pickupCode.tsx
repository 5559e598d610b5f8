import {FText} from 'App/components/ui/text/FText';
import {View} from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import {storyStyles} from './storyStyles';

/** Stands for the code that screens without the shop still show to a signed-in buyer. */
export const pickupCode = (
  <View style={[storyStyles.backgroundWhite, storyStyles.paddingMedium]}>
    <FText>Получение заказа</FText>
    <QRCode value="1234" size={200} quietZone={16} />
  </View>
);
