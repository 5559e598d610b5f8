import {getTransformCartItem, getTransformedCartItems} from 'App/helpers/cart/cartItems';
import {type Fields, isRecord, toRecord, toRecords, withoutNulls} from 'App/helpers/server/coerce';
import {type Amount, setDecimalPoint} from 'App/helpers/text/numbers';
import {partition} from 'es-toolkit/array/partition';
import type {CartInfo, CartSummaryBlocks, CartSummaryLine} from './records/cart';
import type {ApiRequest} from './request';

const toNumber = (value: unknown): number => Number(String(value ?? '').replace(/\s/g, '')) || 0;

/**
 * Rounds a weight for display: to kilograms, or to 100 g if it is at most one kilogram. Up to 100 g
 * becomes 0.
 */
const roundWeight = (weight: unknown): number | string => {
  const kilograms = toNumber(weight);
  if (kilograms > 1) {
    return Math.round(kilograms);
  }
  return kilograms > 0.1 ? kilograms.toFixed(1) : 0;
};

/**
 * Maximum number of selected rows for which the server calculates discounts. Used if the server
 * doesn't send this number.
 */
const DEFAULT_HEAVY_SIZE = 600;

/** Converts the summary of the whole cart to the names that the app uses. */
const readCart = (
  cart: Fields,
  {hasOnlyUnavailableRows}: {hasOnlyUnavailableRows: boolean},
): Fields => {
  const groups = toRecords(cart.groups) ?? [];
  const remote = groups.find(group => group.code === 'remote');
  const local = groups.find(group => group.code === 'local');
  const hasRemoteGoods = toNumber(remote?.count) >= 1;
  return {
    sum: cart.sum,
    itemsCount: cart.items_count,
    unitsCount: cart.units_count,
    cartDiscount: cart.cart_discount,
    hasFifaGoods: cart.has_fifa_goods,
    notEnough: cart.not_enough,
    // Omit this number if the response lists only unavailable rows, because such a response says
    // nothing about the selected rows.
    ...(!hasOnlyUnavailableRows && {enoughItemsCount: cart.calculated_items_count}),
    hasRestrictedItems: cart.has_restricted_items,
    weight: roundWeight(cart.weight),
    hasRemoteGoods,
    remoteGoodsSum: remote?.sum ?? 0,
    remoteGoodsSumWithoutDiscount: remote?.sum_without_discount ?? 0,
    remoteGoodsCount: remote?.count ?? 0,
    onlyRemoteGoods: hasRemoteGoods && local?.count === 0,
    partialPurchaseEnabled: cart.partial_purchase_enabled,
    sumCartNotCalculated: cart.sum_cart_not_calculated,
    isHeavy: cart.is_heavy,
    cartHeavySize: cart.cart_heavy_size || DEFAULT_HEAVY_SIZE,
    selectionTotalCost: cart.selectionTotalCost ?? 0,
    isLegalTabHidden: cart.is_legal_tab_hidden ?? false,
    totalItemsCount: cart.total_items_count,
    notAvailableItemsCount: cart.not_available_items_count,
    hasAdultGoods: cart.has_adults_goods,
    isStretched: cart.is_stretched,
    ...(cart.selectionWeight ? {selectionWeight: cart.selectionWeight} : {}),
  };
};

const isDiscount = ({label}: CartSummaryLine) => !!label?.includes('Скидка');

const addUp = (lines: CartSummaryLine[]) =>
  lines.reduce((sum, {value}) => sum + toNumber(value), 0);

/** The server sends the summary as lines of text, so find the sums by their labels. */
const readSummary = (blocks: Fields): CartSummaryBlocks => {
  const total = toRecords(blocks.total) as CartSummaryLine[] | undefined;
  const info = toRecords(blocks.info) as CartSummaryLine[] | undefined;
  const totalLine = total?.findLast(({label}) => label?.includes('Итого'));
  const [discountLines, otherLines] = partition(info ?? [], isDiscount);
  // There can be two such lines: the marketplace's own items and those of partners.
  const goodsLines = otherLines.filter(({label}) => label?.includes('Товары'));
  const partnerLines = goodsLines.filter(({label}) => label?.includes('партнеров'));
  return {
    ...blocks,
    total,
    info: info?.map(line => (isDiscount(line) ? {...line, withTooltip: true} : line)),
    cartTotalSum: toNumber(totalLine?.value),
    discount: toNumber(discountLines.at(-1)?.value),
    goods: addUp(goodsLines),
    remoteSum: addUp(partnerLines),
  };
};

const toAutoGift = ({id, item, trademark, country, qty, min_sum, min_qty}: Fields): Fields => ({
  ...toRecord(item),
  trademark,
  country,
  giftId: id,
  qty,
  giftRulesText: `Подарок при покупке от ${
    min_sum ? `${setDecimalPoint(min_sum as Amount)}₽` : `${setDecimalPoint(min_qty as Amount)}шт`
  }`,
});

const toReservedGift = (gift: Fields): Fields => ({
  ...gift,
  giftRulesText: gift.set_name,
  is_gift: true,
  badges: [gift.badges],
});

const separateInfo = (
  {
    _cart,
    _cost_modifiers,
    _volume_discount,
    _wholesale,
    _gifts_discount,
    cart_summary_blocks,
    _transit_settlements,
    _checkout_ready,
    ...rest
  }: Fields,
  options: {hasOnlyUnavailableRows: boolean},
) => {
  const info: Fields = isRecord(_cart) ? readCart(_cart, options) : {};
  info.costModifiers = _cost_modifiers ?? null;
  info.isCheckoutReady = _checkout_ready;
  if (_volume_discount) {
    info.volumeDiscount = _volume_discount;
  }
  if (_wholesale) {
    info.wholesale = _wholesale;
  }
  if (_gifts_discount) {
    info.giftsDiscount = _gifts_discount;
  }
  if (isRecord(cart_summary_blocks)) {
    info.cart_summary_blocks = readSummary(cart_summary_blocks);
  }
  if (_transit_settlements) {
    info.hasTransitItems = Object.keys(_transit_settlements).length > 0;
  }
  return {info: info as CartInfo, rest};
};

/** Converts responses that contain the cart into a summary and flat rows. */
export const cartResponseTransform = (data: unknown, {verb, path, query}: ApiRequest): unknown => {
  const isCart =
    path.startsWith('/cart-item/') && path !== '/cart-item/notices/' && verb !== 'delete';
  if (!isCart || !isRecord(data)) {
    return data;
  }
  const {_meta, _gifts, _reserve, items, ...others} = data;
  const {info, rest} = separateInfo(others, {hasOnlyUnavailableRows: query?.is_available === 0});
  const response: Fields = {...rest, info, meta: isRecord(_meta) ? _meta : undefined};
  const rows = toRecords(withoutNulls(items));
  if (rows) {
    response.itemList = getTransformedCartItems(rows);
  }
  // After a change of one row, the response itself contains the fields of that row.
  if (verb === 'post' && isRecord(rest.item)) {
    response.item = getTransformCartItem(withoutNulls(rest));
  }
  const gifts = toRecords(_gifts);
  if (gifts) {
    response.gifts = gifts.map(toAutoGift);
  }
  const reserved = toRecords(_reserve);
  if (reserved) {
    response.reserved = reserved.map(toReservedGift);
  }
  return response;
};
