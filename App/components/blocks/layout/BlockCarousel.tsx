import type {ServerStyle} from 'App/api/records/block';
import {Block, useDrawnBlocks} from 'App/components/blocks/NestedBlocks';
import {Carousel} from 'App/components/ui/carousel/Carousel';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useIsScreenInSight} from 'App/helpers/hooks/useIsScreenInSight';

type BlockCarouselProps = {
  components?: unknown;
  bullets?: boolean;
  isLooped?: boolean;
  autoplay?: boolean;
  blockStyle?: ServerStyle;
};

/** Servers count on it that a carousel shows its hidden blocks too. */
export const SHOWN = {isHidden: false};

/** Blocks to turn over, one on each page. */
export const BlockCarousel = (props: BlockCarouselProps) => {
  const {components, bullets = true, isLooped, autoplay} = props;
  const isDarkMode = useIsDarkMode();
  const isInSight = useIsScreenInSight();
  const pages = useDrawnBlocks(components);
  return (
    <Carousel
      bullets={bullets && pages.length > 1}
      // White ones can't be seen where a page has no picture.
      typeDot={isDarkMode ? 'default' : 'opaque'}
      isLooped={isLooped}
      autoplay={autoplay && isInSight && pages.length > 1}
      style={getTransformBlockStyle(props.blockStyle)}
    >
      {pages.map((record, index) => (
        <Block key={record.id ?? index} record={record} givenProps={SHOWN} />
      ))}
    </Carousel>
  );
};
