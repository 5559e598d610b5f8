/*
 * Exercises the carousel with coloured, numbered pages: plain, looped, autoplaying, with a single
 * page and with pages of different heights. Four of the stories take their pages from one helper
 * and their proportions from one shared style, while the height story leaves the size to its
 * content.
 */
import {Carousel} from 'App/components/ui/carousel/Carousel';
import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'Carousel'} satisfies StoryFile;

/**
 * The colours must stay distinct because they double as React keys, and their number caps how many
 * pages a story can ask for.
 */
const BACKGROUNDS = [Colors.taviBlue, Colors.teal, Colors.deepOrange, Colors.purple, Colors.cyan];

/**
 * slice stops at the end of the list, so a count above 5 still yields 5 pages. renderPages(3)
 * gives the first three colours, labelled 1, 2 and 3.
 */
const renderPages = (count: number) =>
  BACKGROUNDS.slice(0, count).map((backgroundColor, i) => (
    <View key={backgroundColor} style={[styles.page, {backgroundColor}]}>
      <FText style={styles.text}>{i + 1}</FText>
    </View>
  ));

export const Regular = () => (
  <Carousel style={styles.carousel} bullets onAnimateNextPage={action('onAnimateNextPage')}>
    {renderPages(3)}
  </Carousel>
);
export const Looped = () => (
  <Carousel
    style={styles.carousel}
    isLooped
    bullets
    onPageBeingChanged={action('onPageBeingChanged')}
  >
    {renderPages(5)}
  </Carousel>
);
export const Autoplay = () => (
  <Carousel style={styles.carousel} isLooped autoplay delay={2000} bullets currentPage={1}>
    {renderPages(3)}
  </Carousel>
);
export const OnePage = () => (
  <Carousel style={styles.carousel} isLooped autoplay bullets>
    {renderPages(1)}
  </Carousel>
);
/** The carousel is as high as its highest page. */
export const HeightOfPages = () => (
  <Carousel bullets typeDot="opaque">
    <FText style={styles.card}>Короткая страница</FText>
    <FText style={styles.card}>{'Страница повыше.\n'.repeat(5)}</FText>
  </Carousel>
);

/**
 * The stories read this constant only when they render, after the module has loaded, so it may
 * stand below them. An aspectRatio of 2 makes the carousel half as high as it is wide.
 */
const styles = StyleSheet.create({
  carousel: {width: '100%', aspectRatio: 2},
  page: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  text: {...Fonts.type.bold48, color: Colors.white},
  card: {...Fonts.type.base16, padding: 24, backgroundColor: Colors.grey8},
});
