import type {DeliveryService} from 'App/api/records/delivery';
import {FText} from 'App/components/ui/text/FText';
import {getOldPriceText, getPriceText} from 'App/helpers/delivery/deliveryTexts';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

type DeliveryPriceProps = {service: DeliveryService; isLarge?: boolean};

export const DeliveryPrice = ({service, isLarge}: DeliveryPriceProps) => {
  const styles = useStyles();
  const price = getPriceText(service);
  const oldPrice = getOldPriceText(service);
  return price ? (
    <FText style={[styles.price, isLarge && styles.large]} testID="pickupPointDeliveryPrice">
      {price}
      {!!oldPrice && <FText style={styles.oldPrice}>{`  ${oldPrice}`}</FText>}
    </FText>
  ) : null;
};

const useStyles = themed(theme => ({
  price: {...Fonts.type.bold14, color: theme.text},
  large: Fonts.type.bold20,
  oldPrice: {...Fonts.type.base12, color: theme.textSecondary, textDecorationLine: 'line-through'},
}));
