import type {BannerRecord} from 'App/api/records/banner';
import {AdvertisingBanner} from 'App/components/banners/AdvertisingBanner';
import {getAdDisclosure} from 'App/components/banners/bannerFields';
import {Mute, Sound} from 'App/components/icons/media';
import {Loader} from 'App/components/ui/loading/Loader';
import {Colors} from 'App/theme/Colors';
import {useEffect, useEffectEvent, useLayoutEffect, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {TURN_MS} from './StoriesContainer';
import {getStoryVideo, type LoadedPage, Story} from './Story';
import {StoryClose} from './StoryClose';
import {StoryPressable} from './StoryPressable';
import {StoryRetry} from './StoryRetry';
import {StoryStripe} from './StoryStripe';
import {getPagesPlaceId, useStoryBanners} from './storyBanners';

type StoriesProps = {
  group: BannerRecord;
  /** Index of the open page. Undefined if the group isn't open. */
  page?: number;
  /** Share of the page that had played when it was last paused, from 0 to 1. */
  progress?: number;
  /** Remaining time of the page in ms. Undefined while the page is loading or paused. */
  remainingTime?: number;
  /** Hides the progress bar while the user holds a finger on the picture. */
  isHeld?: boolean;
  isMuted?: boolean;
  onLoad: (page: number, loaded?: LoadedPage) => void;
  /** Called with true while the group has no pages to show, and with false once it has. */
  onChangeMissing: (isMissing: boolean) => void;
  onHold: (isHeld: boolean) => void;
  onLink: (page: BannerRecord) => void;
  onMute: () => void;
  onClose: () => void;
};

/**
 * Returns the visible page. A group that the user leaves keeps its page until it is off the screen.
 * After that, the result is undefined.
 */
const useVisiblePage = (page?: number) => {
  const [lastPage, setLastPage] = useState<number>();
  useEffect(() => {
    if (page !== undefined) {
      setLastPage(page);
      return;
    }
    const timer = setTimeout(() => setLastPage(undefined), TURN_MS);
    return () => clearTimeout(timer);
  }, [page]);
  return page ?? lastPage;
};

/** Loads the pages of a group, and removes them from the store when the group unmounts. */
const usePages = (group: BannerRecord, isOpen: boolean) => {
  const {banners, isLoading, load, forget} = useStoryBanners(getPagesPlaceId(group));
  const isMissing = banners.length === 0;
  const loadPages = useEffectEvent(load);
  const clearPages = useEffectEvent(forget);
  // Loads the pages when the group mounts, and again after a change of the city has removed them.
  // After a failure, opening or leaving the group retries the request. This is a layout effect,
  // because otherwise the retry button would flash before the request starts.
  // biome-ignore lint/correctness/useExhaustiveDependencies: run each time the group opens or closes
  useLayoutEffect(() => {
    if (isMissing) {
      loadPages();
    }
  }, [isMissing, isOpen]);
  useEffect(() => () => clearPages(), []);
  return {pages: banners, isLoading, load};
};

type ControlsProps = Omit<StoriesProps, 'page'> & {
  pages: readonly BannerRecord[];
  current: number;
};

const Controls = (props: ControlsProps) => {
  const {group, pages, current, progress = 0, remainingTime, isHeld, isMuted = true} = props;
  const {top} = useSafeAreaInsets();
  const story = pages[current];
  const hasSound = !!story?.params?.sound && !!getStoryVideo(story);
  const renderStripe = (index: number) => {
    if (index === current) {
      return <StoryStripe key={index} progress={progress} remainingTime={remainingTime} />;
    }
    const isFinished = index < current;
    return <StoryStripe key={index} progress={isFinished ? 1 : 0} />;
  };
  return (
    <View style={[styles.controls, {top}]}>
      <View style={[styles.stripes, isHeld && styles.hidden]} testID="progressBar">
        {pages.map((_page, index) => renderStripe(index))}
      </View>
      <StoryClose onPress={props.onClose} />
      {hasSound && (
        <TouchableOpacity
          style={styles.sound}
          onPress={props.onMute}
          accessibilityRole="button"
          accessibilityLabel={isMuted ? 'Включить звук' : 'Выключить звук'}
          testID="soundButton"
        >
          {isMuted ? <Mute color={Colors.white} /> : <Sound color={Colors.white} />}
        </TouchableOpacity>
      )}
      {!!story && (
        <AdvertisingBanner
          {...getAdDisclosure(story)}
          url={story.params?.url}
          placeId={story.params?.placeId ?? getPagesPlaceId(group)}
          index={current}
          style={styles.advertising}
        />
      )}
    </View>
  );
};

type LinkAreaProps = Pick<StoriesProps, 'onLink' | 'onHold'> & {story: BannerRecord};

/**
 * Touch area that opens the link of a story. Covers the whole bottom of the page: some pages only
 * have a picture of a button there, and a real button is easy to miss.
 */
const LinkArea = ({story, onLink, onHold}: LinkAreaProps) => {
  const hasButton = !!story.params?.buttonTitle;
  return (
    <StoryPressable
      style={styles.link}
      onPress={() => onLink(story)}
      onHold={onHold}
      accessibilityLabel="Открыть ссылку истории"
      // Screen readers and keyboards use the real button if there is one.
      aria-hidden={hasButton}
      tabIndex={hasButton ? -1 : 0}
      testID="storyLink"
    />
  );
};

/** One group of stories, with its controls. */
export const Stories = (props: StoriesProps) => {
  const {page, remainingTime, isMuted = true} = props;
  const isGroupOpen = page !== undefined;
  const {pages, isLoading, load} = usePages(props.group, isGroupOpen);
  const visiblePage = useVisiblePage(page);
  // In a hidden group, render the first page, so that it is ready when the user opens the group.
  const current = visiblePage ?? 0;
  const story = pages[current];
  const isStoryMissing = !story;
  const reportMissing = useEffectEvent(props.onChangeMissing);
  useEffect(() => {
    if (isStoryMissing) {
      reportMissing(true);
      return () => reportMissing(false);
    }
  }, [isStoryMissing]);
  const retry = () => {
    // Restart the countdown to the next group.
    props.onChangeMissing(true);
    load();
  };

  /** In the open group, also render the neighbouring pages, so that they load in advance. */
  const isRendered = (index: number) =>
    index === current || (isGroupOpen && Math.abs(index - current) === 1);

  return (
    <View style={styles.group} aria-hidden={!isGroupOpen}>
      {!!story?.params?.url && (
        <LinkArea story={story} onLink={props.onLink} onHold={props.onHold} />
      )}
      <View style={styles.pages}>
        {pages.map(
          (record, index) =>
            isRendered(index) && (
              <Story
                // biome-ignore lint/suspicious/noArrayIndexKey: the server can send a page twice
                key={index}
                story={record}
                isOpen={index === current}
                isGroupHidden={visiblePage === undefined}
                isPlaying={index === page && remainingTime !== undefined}
                isMuted={isMuted}
                onLoad={loaded => props.onLoad(index, loaded)}
                onButtonPress={() => props.onLink(record)}
              />
            ),
        )}
        {isStoryMissing && isLoading && <Loader isDarkMode style={styles.fill} />}
        {isStoryMissing && !isLoading && <StoryRetry onPress={retry} />}
      </View>
      <Controls {...props} pages={pages} current={current} />
    </View>
  );
};

const styles = StyleSheet.create({
  group: {flex: 1, backgroundColor: Colors.grey87, pointerEvents: 'box-none'},
  fill: StyleSheet.absoluteFill,
  pages: {...StyleSheet.absoluteFill, pointerEvents: 'box-none'},
  link: {position: 'absolute', left: 0, right: 0, bottom: 0, height: 110},
  controls: {
    ...StyleSheet.absoluteFill,
    bottom: undefined,
    height: 140,
    pointerEvents: 'box-none',
  },
  hidden: {opacity: 0},
  stripes: {flexDirection: 'row', gap: 4, marginTop: 16, marginHorizontal: 16},
  sound: {
    position: 'absolute',
    top: 86,
    right: 8,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  advertising: {top: 32, bottom: 'auto', left: 16},
});
