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
 * Page that plays for `duration` ms. With `isMissing`, its picture failed to load. Such a page still
 * plays, so that the next one follows.
 */
export type LoadedPage = {duration: number; isMissing?: boolean};

type StoryProps = {
  story: BannerRecord;
  /** Whether this is the current page of its group. The neighbouring pages load in advance. */
  isOpen?: boolean;
  /** Whether the page's group is hidden. Its video then goes back to the beginning. */
  isGroupHidden?: boolean;
  isPlaying?: boolean;
  isMuted?: boolean;
  /**
   * Called without an argument if the page can't play: it is loading, its video has failed, or it
   * has been unmounted.
   */
  onLoad?: (page?: LoadedPage) => void;
  onButtonPress?: () => void;
};

const VideoStory = lazyComponent(async () => (await import('./VideoStory')).VideoStory);

export const getStoryVideo = ({video_url, params}: BannerRecord) =>
  video_url || params?.lowres_video_src;

type StoryMediaProps = {
  story: BannerRecord;
  /** Whether the page is visible. If not, its video goes back to the beginning. */
  isVisible: boolean;
  isPlaying: boolean;
  isMuted: boolean;
  /** Called with the duration of the page in ms. */
  onLoaded: (duration: number) => void;
  /** Called when the video starts to load, also if it loads again. */
  onLoading: () => void;
  /**
   * With `page`, the player goes on to the next page after `page.duration`. Without it, the player
   * waits for a retry.
   */
  onFail: (page?: LoadedPage) => void;
};

/** Video or picture of a page. Empty if the page only has text. */
const StoryMedia = (props: StoryMediaProps) => {
  const {story, isVisible, isPlaying, isMuted, onLoaded, onLoading, onFail} = props;
  const {isLandscape} = useOrientation();
  const video = getStoryVideo(story);
  const picture = getBannerPicture(story);
  if (video) {
    return (
      <ErrorBoundary name="Video of a story" data={story}>
        <Suspense>
          <VideoStory
            uri={video}
            isOpen={isVisible}
            isPlaying={isPlaying}
            isMuted={isMuted}
            resizeMode={isLandscape ? 'contain' : 'cover'}
            onLoad={duration => (duration ? onLoaded(duration) : onLoading())}
            onFail={onFail}
          />
        </Suspense>
      </ErrorBoundary>
    );
  }
  return (
    !!picture && (
      <ImageWithErrorHandler
        source={{uri: picture}}
        style={styles.fill}
        containerStyle={styles.fill}
        resizeMode={deviceConfig.isTablet ? 'contain' : 'cover'}
        withoutStub
        hideBackground
        onLoad={() => onLoaded(TimeDelay.delay5000)}
        // Give a broken picture a duration, so that the player goes on to the next page.
        onFail={() => onFail({duration: TimeDelay.delay5000, isMissing: true})}
        testID="storyPicture"
      />
    )
  );
};

/** Page in a group of stories: a picture or a video, with text and a button. */
export const Story = (props: StoryProps) => {
  const {
    story,
    isOpen = true,
    isGroupHidden = false,
    isPlaying = false,
    isMuted = true,
    onLoad,
  } = props;
  const {title, description, buttonTitle} = story.params ?? {};
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const [attempt, setAttempt] = useState(0);

  // Without an argument, `onLoad` reports that the page can't play.
  const startLoading = () => {
    setState('loading');
    onLoad?.();
  };
  const finishLoading = (duration: number) => {
    setState('loaded');
    onLoad?.({duration});
  };
  const fail = (page?: LoadedPage) => {
    setState('failed');
    onLoad?.(page);
  };
  const retry = () => {
    startLoading();
    setAttempt(attempt + 1);
  };

  const hasMedia = !!getStoryVideo(story) || !!getBannerPicture(story);
  const loadTextPage = useEffectEvent(() => {
    // A page that only has text needs no loading.
    if (!hasMedia) {
      finishLoading(TimeDelay.delay5000);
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
        <StoryMedia
          key={attempt}
          story={story}
          isVisible={isOpen && !isGroupHidden}
          isPlaying={isPlaying}
          isMuted={isMuted}
          onLoaded={finishLoading}
          onLoading={startLoading}
          onFail={fail}
        />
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
      {state === 'failed' && isOpen && <StoryRetry onPress={retry} />}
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
