/*
 * Renders GoodsReviews with one to six items waiting for a rating, read from the mock store.
 */
import {GoodsReviews} from 'App/components/reviews/GoodsReviews';
import {MockStore} from '../helpers/MockStore';
import {evaluationItemsMock} from '../helpers/reviewSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'GoodsReviews'} satisfies StoryFile;

/**
 * slice stops at the end of the list, so Items6 differs from Items5 only if the samples hold six
 * items.
 */
const show = (count: number) => () => (
  <MockStore
    state={{catalog: {itemsForWidgetEvaluation: evaluationItemsMock.items.slice(0, count)}}}
  >
    <GoodsReviews />
  </MockStore>
);

export const Items6 = show(6);
export const Items6Dark = Items6;
export const Items5 = show(5);
export const Items4 = show(4);
export const Items3 = show(3);
export const Items2 = show(2);
export const Item1 = show(1);
