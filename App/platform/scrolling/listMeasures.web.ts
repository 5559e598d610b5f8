import {
  measureFirstChildLayout as measureContent,
  measureItemLayout as measureItem,
  measureParentSize as measureList,
} from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web';

export {
  areDimensionsEqual,
  areDimensionsNotEqual,
  roundOffPixel,
} from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web';

const lastLayouts = new WeakMap<Element, unknown>();

/**
 * Returns the last layout of an element on a covered page. Browsers, unlike phones, give it no
 * size, so a list would lay out all its items again and lose its scroll position. `metro.config.js`
 * makes FlashList measure with these functions.
 */
const measure = <Layout>(element: Element, measureNow: () => Layout): Layout => {
  const isHidden = element.getClientRects().length === 0;
  const layout = ((isHidden && lastLayouts.get(element)) || measureNow()) as Layout;
  lastLayouts.set(element, layout);
  return layout;
};

export const measureParentSize: typeof measureList = list => measure(list, () => measureList(list));

export const measureFirstChildLayout: typeof measureContent = (content, list) =>
  measure(content, () => measureContent(content, list));

export const measureItemLayout: typeof measureItem = (item, oldLayout) =>
  measure(item, () => measureItem(item, oldLayout));
