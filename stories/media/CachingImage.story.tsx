import {CachingImage} from 'App/components/ui/images/CachingImage';
import {Constants} from 'App/config/Constants';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'CachingImage', args: storyStyles.alignItemsCenter} satisfies StoryFile;

export const Regular = () => (
  <CachingImage
    source={{uri: `${Constants.domainName}/sample/lumari/banner.jpg`}}
    onSourceLoaded={noop}
    style={storyStyles.videoBanner}
  />
);
