import type {ServerStyle} from 'App/api/records/block';
import {useBlockContext} from 'App/components/blocks/NestedBlocks';
import {RelatedItemsBlock} from 'App/components/recommendations/RelatedItemsBlock';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';

type RecommendationsBlockProps = {
  title?: string;
  /** An id of `Constants.recommendationTypes`. */
  type?: number | string;
  blockStyle?: ServerStyle;
};

/** Recommended items in a strip that reaches the edges of the page. */
export const RecommendationsBlock = ({title, type, blockStyle}: RecommendationsBlockProps) => {
  const {margin = 0} = useBlockContext();
  return (
    <RelatedItemsBlock
      title={title}
      type={type}
      style={[{marginHorizontal: -margin}, getTransformBlockStyle(blockStyle)]}
    />
  );
};
