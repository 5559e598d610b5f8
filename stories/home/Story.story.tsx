import {Story} from 'App/components/stories/Story';
import {StoryRetry} from 'App/components/stories/StoryRetry';
import {getStoryGroups, homeAnswers} from 'App/fixtures/answers/home';
import type {ComponentProps} from 'react';
import {View} from 'react-native';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'Story'} satisfies StoryFile;

const PAGE = 4;
const pages = getStoryGroups().flatMap(({params}) => {
  const place = params?.placeId ?? 0;
  return homeAnswers.getBanners(undefined, PAGE, place)[PAGE]?.[place]?.banners ?? [];
});
const [withButton = {}, withoutButton = {}, video = {}] = pages;

const show = (story: ComponentProps<typeof Story>['story']) => () => (
  <View style={{width: 320, height: 568}}>
    <Story story={story} isPlaying />
  </View>
);

export const Regular = show(withoutButton);
export const WithButton = show(withButton);
export const WithoutPicture = show({params: withButton.params});
export const Video = show(video);
export const Failed = () => (
  <View style={{width: 320, height: 568, backgroundColor: 'black'}}>
    <StoryRetry onPress={noop} />
  </View>
);
