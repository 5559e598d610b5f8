/*
 * Shows one caching image with a sample picture, centred by the args and sized by the shared
 * banner style; its load callback does nothing.
 */
import {CachingImage} from 'App/components/ui/images/CachingImage';
import {getPicture} from 'App/fixtures/shop/pictures';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'CachingImage', args: storyStyles.alignItemsCenter} satisfies StoryFile;

export const Regular = () => (
  <CachingImage
    source={{uri: getPicture('moodCosy')}}
    onSourceLoaded={noop}
    style={storyStyles.videoBanner}
  />
);
