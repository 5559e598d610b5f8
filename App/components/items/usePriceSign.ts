import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {selectItemStatus} from 'App/store/itemStatus';
import {useCurrencySign} from './CurrencySignProvider';

/** Returns the text after an item's price: "₽", or "₽/кг" for items sold by weight. */
export const usePriceSign = (itemId: number) => {
  const sign = useCurrencySign();
  const isWeighted = useAppSelector(state => selectItemStatus(state, itemId).is_weighted_goods);
  return isWeighted ? Constants.weightedItemParams.value(sign) : sign;
};
