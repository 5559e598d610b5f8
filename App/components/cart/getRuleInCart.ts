import type {ItemStatus} from 'App/api/records/item';

/**
 * Text about the quantities in which an item is sold, once it is in the cart. Too few pieces cost a
 * surcharge. The text then shows from which quantity the surcharge no longer applies.
 */
export const getRuleInCart = (status: ItemStatus, cartQty: number) => {
  const {
    retail_fee_markup: fee,
    qty_rules_data: rules,
    custom_qty_rules_data: customRules,
  } = status;
  const hasSurcharge = cartQty < (fee?.count ?? 0);
  if (hasSurcharge) {
    return fee?.count_label || rules?.from;
  }
  return customRules?.on || rules?.on;
};
