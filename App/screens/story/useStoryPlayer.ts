import {
  createPlayer,
  getDuration,
  type PauseReason,
  type StoryAction,
  storyReducer,
} from 'App/components/stories/storyPlayer';
import {useEffect, useEffectEvent, useReducer} from 'react';

type PauseReasons = Partial<Record<PauseReason, boolean>>;

/** Tells the player which reasons to pause apply. `offline` only pauses pages without content. */
const usePauses = (reasons: PauseReasons, move: (action: StoryAction) => void) => {
  const {away = false, sheet = false, link = false, offline = false} = reasons;
  const update = useEffectEvent((reason: PauseReason, isHeld: boolean) =>
    move({type: isHeld ? 'hold' : 'release', reason}),
  );
  useEffect(() => update('away', away), [away]);
  useEffect(() => update('sheet', sheet), [sheet]);
  useEffect(() => update('link', link), [link]);
  useEffect(() => update('offline', offline), [offline]);
};

/** State of the story player. Calls `onPlayed` when the time of the current page is over. */
export const useStoryPlayer = (
  firstGroup: number,
  pauseReasons: PauseReasons,
  onPlayed: () => void,
) => {
  const [player, dispatch] = useReducer(storyReducer, firstGroup, createPlayer);
  const move = (next: StoryAction) => dispatch({...next, now: Date.now()});
  usePauses(pauseReasons, move);

  const {resumedAt, played} = player;
  const duration = getDuration(player);
  const end = useEffectEvent(() => onPlayed());
  useEffect(() => {
    if (resumedAt !== undefined && duration) {
      const endsAt = resumedAt + duration - played;
      const timer = setTimeout(end, endsAt - Date.now());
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
