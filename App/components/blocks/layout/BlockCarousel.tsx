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

/** Props that show a hidden block, because servers expect a carousel to show all of its blocks. */
export const FORCE_VISIBLE = {isHidden: false};

export const BlockCarousel = (props: BlockCarouselProps) => {
  const {components, bullets = true, isLooped, autoplay} = props;
  const isDarkMode = useIsDarkMode();
  const isFocused = useIsScreenFocused();
  const pages = useRenderableBlocks(components);
  return (
    <Carousel
      bullets={bullets && pages.length > 1}
      // The default white dots would be invisible on a light page.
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
