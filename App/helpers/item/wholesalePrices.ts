import type {ItemStatus, ServerItem} from 'App/api/records/item';
import {getNamedPrices, toPricePerUnit} from './prices';

export type UnitPrice = {value?: number; unit: string; isEmphasised?: boolean};

type WholesalePrices = {
  /** Unit prices that are shown above the wholesale price. */
  above: UnitPrice[];
  wholesale?: number;
  /** Unit prices that are shown below the wholesale price. */
  below: UnitPrice[];
  /** Whether the item has prices in the website's older format. */
  hasOldFormat?: boolean;
};

export type WholesaleLayout = {
  isCard?: boolean;
  isNewItemRow?: boolean;
  /**
   * Set if the item's main price is the wholesale price. `WholesaleRow` then shows the retail price.
   */
  withMainPrice?: boolean;
};

const getPricesInOldFormat = (
  item: ServerItem,
  status: ItemStatus,
  withWholesaleUnitPrice: boolean,
): WholesalePrices => {
  const {price_per_square_meter: perSquareMetre, price_per_linear_meter: perMetre} = item;
  const getUnit = () => {
    if (perMetre) {
      return 'пог. м';
    }
    if (perSquareMetre) {
      return 'м2';
    }
    return status.in_set === 2 ? 'пара' : 'шт';
  };
  return {
    hasOldFormat: true,
    above: [
      {value: perSquareMetre, unit: '/ за м2'},
      {value: perMetre, unit: '/ за пог. м'},
    ],
    wholesale: status.is_price_unit
      ? item.wholesale_price_unit
      : toPricePerUnit(item.wholesale_price, status),
    below: withWholesaleUnitPrice
      ? [{value: item.wholesale_price_unit, unit: `/ ${getUnit()} оптом`}]
      : [],
  };
};

export const getWholesalePrices = (
  item: ServerItem,
  status: ItemStatus,
  {isCard, isNewItemRow = false, withMainPrice = false}: WholesaleLayout,
): WholesalePrices | undefined => {
  const {wholesale} = item;
  const showsUnitPrices = !isCard || isNewItemRow;
  if (item.wholesale_price && item.wholesale_description) {
    return getPricesInOldFormat(item, status, showsUnitPrices);
  }
  if (!wholesale) {
    return undefined;
  }
  const wholesalePrice = toPricePerUnit(wholesale.price ?? wholesale.prices?.main, status);
  if (!showsUnitPrices) {
    return {above: [], wholesale: wholesalePrice, below: []};
  }

  // `ref` is the price of one `refUnit`, for example of a square metre.
  const retail = getNamedPrices(item);
  const retailUnitPrice: UnitPrice = {
    value: retail?.ref,
    unit: retail?.refUnit ? `/${isNewItemRow ? '' : ' за'} ${retail.refUnit}` : '',
  };
  const wholesaleUnitPrice: UnitPrice = {
    value: wholesale.prices?.ref,
    unit: `/ ${wholesale.prices?.refUnit ?? ''}${isNewItemRow ? '' : ' оптом'}`,
  };
  // Start with the unit price that belongs to the item's main price.
  const [first, second] = withMainPrice
    ? [wholesaleUnitPrice, retailUnitPrice]
    : [retailUnitPrice, wholesaleUnitPrice];
  return {
    above: [{...first, isEmphasised: isNewItemRow}],
    wholesale: wholesalePrice,
    below: [{...second, isEmphasised: false}],
  };
};
