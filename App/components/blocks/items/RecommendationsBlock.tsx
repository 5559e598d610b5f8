import type {ServerStyle} from 'App/api/records/block';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';

type RecommendationsBlockProps = {
  title?: string;
  /** An id of `Constants.recommendationTypes`. */
  type?: number | string;
  blockStyle?: ServerStyle;
};

export const RecommendationsBlock = ({title, type, blockStyle}: RecommendationsBlockProps) => (
  <RelatedItemsBlock title={title} type={type} style={getTransformBlockStyle(blockStyle)} />
);
