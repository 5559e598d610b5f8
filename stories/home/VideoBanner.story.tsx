import {VideoBanner} from 'App/components/banners/VideoBanner';
import type {ComponentProps} from 'react';
import {Image} from 'react-native';
import {noop} from '../helpers/action';
import {getHomeSample} from '../helpers/homeSamples';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'VideoBanner', args: storyStyles.cube} satisfies StoryFile;

/** A number on phones; in a browser the address itself. */
const file: number | string = require('../assets/banner.webm');
const video = typeof file === 'number' ? Image.resolveAssetSource(file).uri : file;
const [banner] = getHomeSample('MainCarousel').banners;

const show = (video_src: string, props?: Partial<ComponentProps<typeof VideoBanner>>) => () => (
  <VideoBanner
    banner={{...banner, id: 1, video_src}}
    onPress={noop}
    style={storyStyles.videoBanner}
    {...props}
  />
);

export const Regular = show(video);
export const Playing = show(video, {isPlaying: true, style: {width: '100%', aspectRatio: 2.4}});
export const ErrorVideo = show(`${video}.missing`, {isPlaying: true});
