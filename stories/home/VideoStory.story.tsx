/*
 * Plays the sample video as a story in both resize modes, with a title and description beside it
 * in the same box.
 */
import {StoryContent} from 'App/components/stories/StoryContent';
import type {VideoStoryProps} from 'App/components/stories/VideoStory';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {Suspense} from 'react';
import {View} from 'react-native';
import {action} from '../helpers/action';
import {sampleVideo} from '../helpers/sampleVideo';
import type {StoryFile} from '../helpers/story';

/**
 * The module is loaded by a dynamic import. The import of its props above is type-only and
 * vanishes at run time, so it doesn't load the module early.
 */
const VideoStory = lazyComponent(
  async () => (await import('App/components/stories/VideoStory')).VideoStory,
);

export default {title: 'VideoStory'} satisfies StoryFile;

/**
 * The text is outside `Suspense`, so it shows even while the player is still loading.
 */
const show = (resizeMode: VideoStoryProps['resizeMode']) => () => (
  <View style={{width: 320, height: 568, backgroundColor: 'black'}}>
    <Suspense>
      <VideoStory
        uri={sampleVideo}
        isOpen
        isPlaying
        isMuted
        resizeMode={resizeMode}
        onLoad={action('onLoad')}
        onFail={action('onFail')}
      />
    </Suspense>
    <StoryContent title="Кухня мечты" description="Посуда и техника, с которыми готовить легко." />
  </View>
);

export const Cover = show('cover');
export const Contain = show('contain');
