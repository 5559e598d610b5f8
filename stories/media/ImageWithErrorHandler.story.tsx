/*
 * Shows the image component with a plain, a packaged and a tinted source, as a pressable, with
 * automatic height, and in the cases where there is no picture to display.
 */
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {getPicture} from 'App/fixtures/shop/pictures';
import {Colors} from 'App/theme/Colors';
import {Images} from 'App/theme/Images';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {
  title: 'ImageWithErrorHandler',
  args: storyStyles.alignItemsCenter,
} satisfies StoryFile;

const source = {uri: getPicture('tent')};

export const Regular = () => (
  <ImageWithErrorHandler source={source} style={storyStyles.videoBanner} isRounded />
);
/**
 * The index is 0, a falsy value, so a truthiness test on it would treat it as absent.
 */
export const Pressable = () => (
  <ImageWithErrorHandler
    source={source}
    style={storyStyles.videoBanner}
    onPress={action('onPress')}
    paramsForOnPress="banner"
    index={0}
  />
);
export const Packaged = () => (
  <ImageWithErrorHandler source={Images.wish} style={storyStyles.videoBanner} />
);
/**
 * The tint stands last in the style array, so it wins over a tintColor from the shared style.
 */
export const Tinted = () => (
  <ImageWithErrorHandler
    source={Images.wish}
    style={[storyStyles.videoBanner, {tintColor: Colors.taviBlue}]}
  />
);
/**
 * The URI claims to be a PNG but holds no image data, so there is a source to try and it cannot be
 * decoded.
 */
export const Broken = () => (
  <ImageWithErrorHandler source={{uri: 'data:image/png,broken'}} style={storyStyles.videoBanner} />
);
/**
 * Unlike Broken, this has no address at all.
 */
export const Missing = () => (
  <ImageWithErrorHandler source={{uri: null}} style={storyStyles.videoBanner} />
);
export const AutoHeight = () => <ImageWithErrorHandler source={source} autoHeight />;
/** The placeholder keeps the size of a portrait image. */
export const MissingPortrait = () => (
  <ImageWithErrorHandler source={{uri: null}} style={{width: 150, aspectRatio: 3 / 4}} />
);
