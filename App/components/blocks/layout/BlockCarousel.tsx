import type {ServerStyle} from 'App/api/records/block';
import {Block, useRenderableBlocks} from 'App/components/blocks/NestedBlocks';
import {Carousel} from 'App/components/ui/carousel/Carousel';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';

type BlockCarouselProps = {
  components?: unknown;
  bullets?: boolean;
  isLooped?: boolean;
  autoplay?: boolean;
  blockStyle?: ServerStyle;
};

/** Servers count on it that a carousel shows its hidden blocks too. */
export const FORCE_VISIBLE = {isHidden: false};

/** Blocks to turn over, one on each page. */
export const BlockCarousel = (props: BlockCarouselProps) => {
  const {components, bullets = true, isLooped, autoplay} = props;
  const isDarkMode = useIsDarkMode();
  const isFocused = useIsScreenFocused();
  const pages = useRenderableBlocks(components);
  return (
    <Carousel
      bullets={bullets && pages.length > 1}
      // White ones can't be seen where a page has no picture.
      typeDot={isDarkMode ? 'default' : 'opaque'}
      isLooped={isLooped}
      autoplay={autoplay && isFocused && pages.length > 1}
      style={getTransformBlockStyle(props.blockStyle)}
    >
      {pages.map((record, index) => (
        <Block key={record.id ?? index} record={record} givenProps={FORCE_VISIBLE} />
      ))}
    </Carousel>
  );
};
