/*
 * Shows a single story page in a phone-sized box, and the retry view in a box of the same size.
 */
import {Story} from 'App/components/stories/Story';
import {StoryRetry} from 'App/components/stories/StoryRetry';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {getStoryPages, storyGroups} from '../helpers/storySamples';

export default {title: 'Story'} satisfies StoryFile;

/**
 * Picks pages by position in the flattened sample groups, so reordering the samples changes what
 * these names refer to.
 */
const [withButton = {}, withoutButton = {}, video = {}] = storyGroups.flatMap(getStoryPages);

const show = (story: ComponentProps<typeof Story>['story']) => () => (
  <View style={{width: 320, height: 568}}>
    <Story story={story} isPlaying />
  </View>
);

export const Regular = show(withoutButton);
export const WithButton = show(withButton);
/**
 * Keeps the parameters of WithButton but none of its other fields.
 */
export const WithoutPicture = show({params: withButton.params});
export const Video = show(video);
export const Failed = () => (
  <View style={{width: 320, height: 568, backgroundColor: 'black'}}>
    <StoryRetry onPress={noop} />
  </View>
);
