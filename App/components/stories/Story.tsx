import type {BannerRecord} from 'App/api/records/banner';
import {getBannerPicture} from 'App/components/banners/bannerFields';
import {ErrorBoundary} from 'App/components/ui/empty/ErrorBoundary';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Loader} from 'App/components/ui/loading/Loader';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {lazyComponent} from 'App/helpers/lazyComponent';
import {Colors} from 'App/theme/Colors';
import {Suspense, useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {StoryContent} from './StoryContent';
import {StoryRetry} from './StoryRetry';

/**
 * A page that can play, and its duration in ms. `isMissing`: its picture couldn't be loaded. The
 * page then still has a duration, so that the player goes on to the next one.
 */
export type LoadedPage = {duration: number; isMissing?: boolean};

type StoryProps = {
  story: BannerRecord;
  /** Whether the page is visible. The neighbouring pages load in advance. */
  isOpen?: boolean;
  /** Whether the page's group is hidden. Its video then goes back to the beginning. */
  isAway?: boolean;
  isPlaying?: boolean;
  isMuted?: boolean;
  /** Called without an argument if the page can't play: it loads again, or its video has failed. */
  onLoad?: (page?: LoadedPage) => void;
  onButtonPress?: () => void;
};

const VideoStory = lazyComponent(async () => (await import('./VideoStory')).VideoStory);

export const getStoryVideo = ({video_url, params}: BannerRecord) =>
  video_url || params?.lowres_video_src;

/** Page of a story: a picture or a video, with text and a button. */
export const Story = (props: StoryProps) => {
  const {story, isOpen = true, isAway = false, isPlaying = false, isMuted = true, onLoad} = props;
  const {title, description, buttonTitle} = story.params ?? {};
  const {isLandscape} = useOrientation();
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const [attempt, setAttempt] = useState(0);
  const video = getStoryVideo(story);
  const picture = getBannerPicture(story);

  /**
   * Called with a duration when the page has loaded, and without one when it starts to load again.
   */
  const handleLoad = (duration?: number) => {
    setState(duration ? 'loaded' : 'loading');
    onLoad?.(duration ? {duration} : undefined);
  };
  const fail = (page?: LoadedPage) => {
    setState('failed');
    onLoad?.(page);
  };
  const loadTextPage = useEffectEvent(() => {
    // A page that only has text needs no loading.
    if (!video && !picture) {
      handleLoad(TimeDelay.delay5000);
    }
  });
  // Report an unmounted page as not loaded, because it has to load again when it is next rendered.
  const reportUnloaded = useEffectEvent(() => onLoad?.());
  useEffect(() => {
    loadTextPage();
    return () => reportUnloaded();
  }, []);

  return (
    <View style={[styles.page, !isOpen && styles.waiting]} aria-hidden={!isOpen}>
      <View style={styles.media}>
        {video ? (
          <ErrorBoundary name="Video of a story" data={story}>
            <Suspense>
              <VideoStory
                key={attempt}
                uri={video}
                isOpen={isOpen && !isAway}
                isPlaying={isPlaying}
                isMuted={isMuted}
                resizeMode={isLandscape ? 'contain' : 'cover'}
                onLoad={handleLoad}
                onFail={fail}
              />
            </Suspense>
          </ErrorBoundary>
        ) : (
          !!picture && (
            <ImageWithErrorHandler
              key={attempt}
              source={{uri: picture}}
              style={styles.fill}
              containerStyle={styles.fill}
              resizeMode={deviceConfig.isTablet ? 'contain' : 'cover'}
              withoutStub
              hideBackground
              onLoad={() => handleLoad(TimeDelay.delay5000)}
              // Give a broken picture a duration, so that the player goes on to the next page.
              onFail={() => fail({duration: TimeDelay.delay5000, isMissing: true})}
              testID="storyPicture"
            />
          )
        )}
      </View>
      {state === 'loading' && isOpen && (
        <Loader isDarkMode style={styles.loader} darkStyle={styles.clear} />
      )}
      {/* Render no buttons on a hidden page, because browsers would still let users press them. */}
      {isOpen && (
        <StoryContent
          title={title}
          description={description}
          buttonTitle={buttonTitle}
          onButtonPress={props.onButtonPress}
        />
      )}
      {state === 'failed' && isOpen && (
        <StoryRetry
          onPress={() => {
            handleLoad();
            setAttempt(attempt + 1);
          }}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: {...StyleSheet.absoluteFill, backgroundColor: Colors.grey87, pointerEvents: 'box-none'},
  waiting: {opacity: 0, pointerEvents: 'none'},
  media: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  fill: {width: '100%', height: '100%'},
  loader: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  clear: {backgroundColor: Colors.transparent},
});
