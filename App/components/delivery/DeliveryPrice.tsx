import type {DeliveryService} from 'App/api/records/delivery';
import {FText} from 'App/components/ui/text/FText';
import {getOldPriceText, getPriceText} from 'App/helpers/delivery/deliveryTexts';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

type DeliveryPriceProps = {service: DeliveryService; isLarge?: boolean};

/** What a service or a pickup point costs, wherever it is shown. */
export const DeliveryPrice = ({service, isLarge}: DeliveryPriceProps) => {
  const styles = getStyles(useIsDarkMode());
  const price = getPriceText(service);
  const oldPrice = getOldPriceText(service);
  return price ? (
    <FText style={[styles.price, isLarge && styles.large]} testID="pickupPointDeliveryPrice">
      {price}
      {!!oldPrice && <FText style={styles.oldPrice}>{`  ${oldPrice}`}</FText>}
    </FText>
  ) : null;
};

const getStyles = themed(isDarkMode => ({
  price: {...Fonts.type.bold14, color: isDarkMode ? Colors.white : Colors.grey87},
  large: Fonts.type.bold20,
  oldPrice: {
    ...Fonts.type.base12,
    color: isDarkMode ? Colors.darkSecondary : Colors.grey54,
    textDecorationLine: 'line-through',
  },
}));
