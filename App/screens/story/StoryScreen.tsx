import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {BannerRecord} from 'App/api/records/banner';
import {Stories} from 'App/components/stories/Stories';
import {StoriesContainer, TURN_MS} from 'App/components/stories/StoriesContainer';
import {StoryClose} from 'App/components/stories/StoryClose';
import {StoryRetry} from 'App/components/stories/StoryRetry';
import {
  getPagesPlaceId,
  STORY_GROUPS_PLACE_ID,
  selectStoryBanners,
  useStoryBanners,
} from 'App/components/stories/storyBanners';
import {Loader} from 'App/components/ui/loading/Loader';
import {TimeDelay} from 'App/config/TimeDelay';
import {useSystemBarsStyle} from 'App/helpers/hooks/navBar';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useEscape} from 'App/helpers/hooks/useEscape';
import {useIsForeground} from 'App/helpers/hooks/useIsForeground';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {selectIsOffline, stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useStoryPlayer} from './useStoryPlayer';

const leave = () => {
  if (!getInstance()?.goBack()) {
    getInstance()?.navigate('Main', {screen: 'TabCatalog'});
  }
};

/**
 * Decides which presses on a story count. Ignores presses during a drag and for a moment after it,
 * and repeated taps.
 */
const usePressFilter = () => {
  const ignorePressesUntil = useRef(0);
  return {
    isPressAllowed: () => Date.now() >= ignorePressesUntil.current,
    handleDrag: (isBegun: boolean) => {
      if (isBegun) {
        // Ignore all presses until the drag ends.
        ignorePressesUntil.current = Number.POSITIVE_INFINITY;
      } else if (!Number.isFinite(ignorePressesUntil.current)) {
        // Ignore presses for a moment after a drag, because mice and iOS send a press when a drag
        // ends. `handleDrag(false)` is also called after a tap, which needs no delay.
        ignorePressesUntil.current = Date.now() + TURN_MS;
      }
    },
    /** Ignores another tap within 50 ms, so that a trembling finger moves on by only one page. */
    handleTap: () => {
      const end = Date.now() + TimeDelay.delay50;
      ignorePressesUntil.current = Math.max(ignorePressesUntil.current, end);
    },
  };
};

/** Reasons to pause, except for touches (`finger` and `drag`), which `StoryPlayer` handles. */
const usePauseReasons = () => {
  const isFocused = useIsFocused();
  const isForeground = useIsForeground();
  const isSheetOpen = useAppSelector(({stuff}) => stuff.swipeModal.visible);
  const isOpeningLink = useAppSelector(({stuff}) => stuff.fetchingOpenUrl);
  const isOffline = useAppSelector(selectIsOffline);
  return {
    away: !isFocused || !isForeground,
    sheet: isSheetOpen,
    link: isOpeningLink,
    offline: isOffline,
  };
};

const StoryPlayer = ({groups, first}: {groups: readonly BannerRecord[]; first: number}) => {
  const dispatch = useAppDispatch();
  const pauseReasons = usePauseReasons();
  const [isMuted, setIsMuted] = useState(true);
  const {isPressAllowed, handleDrag, handleTap} = usePressFilter();

  const {player, move, progress, remainingTime} = useStoryPlayer(first, pauseReasons, () =>
    step(1, 'auto-move'),
  );
  const group = groups[player.group];
  const pages = useAppSelector(state => selectStoryBanners(state, getPagesPlaceId(group)));

  const step = (by: 1 | -1, kind: 'move' | 'auto-move') => {
    if (group?.id !== undefined) {
      const direction = by > 0 ? 'right' : 'left';
      IvuAnalytics.storiesView([kind, direction], group.id, player.page + 1);
    }
    move({type: 'step', by, pages: pages.length, groups: groups.length});
  };
  const drag = (isBegun: boolean) => {
    handleDrag(isBegun);
    move({type: isBegun ? 'hold' : 'release', reason: 'drag'});
  };
  useEscape(() => move({type: 'close'}));
  const tap = (by: 1 | -1) => {
    if (isPressAllowed() && !player.isClosed) {
      step(by, 'move');
    }
    handleTap();
  };
  const hold = (isHeld: boolean) => move({type: isHeld ? 'hold' : 'release', reason: 'finger'});
  const openLink = ({params}: BannerRecord) => {
    if (params?.url && isPressAllowed()) {
      const id = group?.id ?? 0;
      const number = player.page + 1;
      IvuAnalytics.storiesView(['button-click'], id, number);
      dispatch(stuffActions.openUrl(params.url, {storyRef: `?story_id=${id}_${number}`}));
    }
  };

  return (
    <StoriesContainer
      count={groups.length}
      group={player.group}
      isClosed={player.isClosed}
      onStep={tap}
      onHold={hold}
      onDrag={drag}
      onChangeGroup={target => move({type: 'turn', group: target})}
      onClose={() => move({type: 'close'})}
      onClosed={leave}
      renderItem={index => {
        const isOpen = index === player.group;
        return (
          <Stories
            group={groups[index] ?? {}}
            {...(isOpen && {page: player.page, progress, remainingTime})}
            isHeld={isOpen && player.pauseReasons.includes('finger')}
            isMuted={isMuted}
            onLoad={(page, loaded) => move({type: 'load', group: index, page, ...loaded})}
            onChangeMissing={hasNoPages =>
              move({type: 'lack', group: index, isLacking: hasNoPages})
            }
            onHold={hold}
            onLink={openLink}
            onMute={() => setIsMuted(!isMuted)}
            onClose={() => move({type: 'close'})}
          />
        );
      }}
    />
  );
};

const StoryScreen = ({route}: ScreenProps<'Story'>) => {
  const {banners: groups, isLoading, load} = useStoryBanners(STORY_GROUPS_PLACE_ID);
  // Keep the open stories, even if a change of the city removes them from the store.
  const [openGroups, setOpenGroups] = useState(groups);
  if (openGroups.length === 0 && groups.length > 0) {
    setOpenGroups(groups);
  }
  const {top} = useSafeAreaInsets();
  // The stories are dark, so the icons of the system bars must be light.
  useSystemBarsStyle({statusBar: 'light', navBar: 'light'}, useIsFocused());
  // If a link opened the screen, the stories haven't been loaded yet, so load them here.
  const begin = useEffectEvent(load);
  useEffect(() => begin(), []);

  const {page: groupIndex = 0} = route.params;
  return openGroups.length > 0 ? (
    <StoryPlayer groups={openGroups} first={openGroups[groupIndex] ? groupIndex : 0} />
  ) : (
    <View style={styles.background}>
      {isLoading ? <Loader isDarkMode style={styles.background} /> : <StoryRetry onPress={load} />}
      <StoryClose onPress={leave} style={{marginTop: top}} />
    </View>
  );
};

export default StoryScreen;

const styles = StyleSheet.create({background: {flex: 1, backgroundColor: Colors.grey87}});
