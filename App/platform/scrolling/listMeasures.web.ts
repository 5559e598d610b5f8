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
 * Unlike on phones, a page behind another has no size in a browser. Its lists would lay out all anew, and
 * lose the buyer's place: they measure with these functions (`metro.config.js`), which remember.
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
