import {
  createPlayer,
  getDuration,
  type Hold,
  movePlayer,
  type StoryMove,
} from 'App/components/stories/storyPlayer';
import {useEffect, useEffectEvent, useReducer} from 'react';

/** The player, whose page goes on by itself once it has played. `holds` says what makes it wait. */
export const useStoryPlayer = (
  firstGroup: number,
  holds: Partial<Record<Hold, boolean>>,
  onPlayed: () => void,
) => {
  const [player, dispatch] = useReducer(movePlayer, firstGroup, createPlayer);
  const move = (next: StoryMove) => dispatch({...next, now: Date.now()});

  const {away = false, sheet = false, link = false, offline = false} = holds;
  const keep = useEffectEvent((hold: Hold, isHeld: boolean) =>
    move({type: isHeld ? 'hold' : 'release', hold}),
  );
  useEffect(() => keep('away', away), [away]);
  useEffect(() => keep('sheet', sheet), [sheet]);
  useEffect(() => keep('link', link), [link]);
  useEffect(() => keep('offline', offline), [offline]);

  const {since, played} = player;
  const duration = getDuration(player);
  const end = useEffectEvent(() => onPlayed());
  useEffect(() => {
    if (since !== undefined && duration) {
      const timer = setTimeout(end, since + duration - played - Date.now());
      return () => clearTimeout(timer);
    }
  }, [since, played, duration]);

  return {
    player,
    move,
    progress: duration ? played / duration : 0,
    rest: since !== undefined && duration ? duration - played : undefined,
  };
};
