import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import {Heading} from './Heading';
import {OfferButton} from './OfferButton';

export type OfferLink = {
  image_src?: string;
  dark_image_src?: string;
  label?: string;
  link?: string;
  /** Used if `link` is missing. */
  url?: string;
};

type FastOfferCarouselProps = {
  items: OfferLink[];
  title?: string | null;
  /** Type of the block. Links in a `SocialMedia` block have their own analytics event. */
  type?: string;
  openUrl: (link: string) => void;
  style?: StyleProp<ViewStyle>;
  offerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  hideBackground?: boolean;
};

/** Width of a link with the space beside it. */
const LINK_WIDTH = 72;
const MARGINS = 32;

/** Row of links with icons. Scrolls if the window is too narrow for all of them. */
export const FastOfferCarousel = (props: FastOfferCarouselProps) => {
  const {items, title, type, openUrl, offerStyle, imageStyle, hideBackground} = props;
  const isDarkMode = useIsDarkMode();
  const {width} = useWindowDimensions();

  const renderLink = (item: OfferLink, index: number) => (
    <OfferButton
      key={index}
      type={type}
      openUrl={openUrl}
      imageStyle={imageStyle}
      hideBackground={hideBackground}
      imageSrc={(isDarkMode && item.dark_image_src) || item.image_src}
      label={item.label ?? ''}
      link={item.link || item.url}
      isLast={index === items.length - 1}
      style={offerStyle}
    />
  );

  return (
    <View style={props.style}>
      <Heading title={title} />
      {width > items.length * LINK_WIDTH + MARGINS ? (
        <View style={styles.row}>{items.map(renderLink)}</View>
      ) : (
        <ListCarousel
          data={items}
          renderItem={renderLink}
          style={styles.strip}
          contentContainerStyle={styles.links}
          testID="fastOfferCarousel"
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'flex-start',
    paddingHorizontal: 8,
  },
  strip: {paddingHorizontal: 0},
  links: {paddingLeft: LAYOUT_INDENT, paddingRight: 32},
});
