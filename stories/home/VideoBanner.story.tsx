/*
 * Shows the video banner idle, playing and with a video address that has an extra suffix.
 */
import {VideoBanner} from 'App/components/banners/VideoBanner';
import type {ComponentProps} from 'react';
import {noop} from '../helpers/action';
import {getHomeSample} from '../helpers/homeSamples';
import {sampleVideo} from '../helpers/sampleVideo';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'VideoBanner', args: storyStyles.cube} satisfies StoryFile;

const [banner] = getHomeSample('MainCarousel').banners;

/**
 * Later spreads win: the id and video replace those of the sample banner, and a story's props
 * replace the defaults. Playing's `style` thus replaces `videoBanner` entirely rather than merging
 * with it.
 */
const show = (video_src: string, props?: Partial<ComponentProps<typeof VideoBanner>>) => () => (
  <VideoBanner
    banner={{...banner, id: 1, video_src}}
    onPress={noop}
    style={storyStyles.videoBanner}
    {...props}
  />
);

export const Regular = show(sampleVideo);
export const Playing = show(sampleVideo, {
  isPlaying: true,
  style: {width: '100%'},
  aspectRatio: 2.4,
});
export const ErrorVideo = show(`${sampleVideo}.missing`, {isPlaying: true});
