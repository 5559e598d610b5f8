import {
  createPlayer,
  getDuration,
  type PauseReason,
  type StoryAction,
  storyReducer,
} from 'App/components/stories/storyPlayer';
import {useEffect, useEffectEvent, useReducer} from 'react';

/**
 * State of the story player. Calls `onPlayed` when the time of the current page is over.
 * `pauseReasons` contains the reasons to pause.
 */
export const useStoryPlayer = (
  firstGroup: number,
  pauseReasons: Partial<Record<PauseReason, boolean>>,
  onPlayed: () => void,
) => {
  const [player, dispatch] = useReducer(storyReducer, firstGroup, createPlayer);
  const move = (next: StoryAction) => dispatch({...next, now: Date.now()});

  const {away = false, sheet = false, link = false, offline = false} = pauseReasons;
  const updatePause = useEffectEvent((reason: PauseReason, isHeld: boolean) =>
    move({type: isHeld ? 'hold' : 'release', reason}),
  );
  useEffect(() => updatePause('away', away), [away]);
  useEffect(() => updatePause('sheet', sheet), [sheet]);
  useEffect(() => updatePause('link', link), [link]);
  useEffect(() => updatePause('offline', offline), [offline]);

  const {resumedAt, played} = player;
  const duration = getDuration(player);
  const end = useEffectEvent(() => onPlayed());
  useEffect(() => {
    if (resumedAt !== undefined && duration) {
      const timer = setTimeout(end, resumedAt + duration - played - Date.now());
      return () => clearTimeout(timer);
    }
  }, [resumedAt, played, duration]);

  return {
    player,
    move,
    /** Share of the page that had played when it was last paused. */
    progress: duration ? played / duration : 0,
    /** In ms. Undefined while the page is loading or paused. */
    remainingTime: resumedAt !== undefined && duration ? duration - played : undefined,
  };
};
