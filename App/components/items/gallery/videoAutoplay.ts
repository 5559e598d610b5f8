import {TimeDelay} from 'App/config/TimeDelay';
import {debounce} from 'es-toolkit/function/debounce';
import {createContext} from 'react';
import type {VideoCoverControls} from './withVideoCoverControls';

/**
 * Plays the short videos of a list's items, one at a time: when the list rests, the first one in sight that
 * hasn't been played yet, then the next.
 */
export const createVideoAutoplay = () => {
  const covers = new Map<number, VideoCoverControls>();
  const played = new Set<number>();
  let inSight: readonly number[] = [];
  let playing: number | undefined;

  /** `tried`: those that turned out to have nothing to play. */
  const playNext = (tried: readonly number[] = []) => {
    const next = inSight.find(id => covers.has(id) && !played.has(id) && !tried.includes(id));
    if (playing === undefined && next !== undefined) {
      play(next, tried);
    }
  };
  const play = (id: number, tried: readonly number[] = []) => {
    playing = id;
    covers.get(id)?.playVideo(isMissing => () => {
      if (playing === id) {
        playing = undefined;
        if (!isMissing) {
          played.add(id);
        }
        playNext(isMissing ? [...tried, id] : tried);
      }
    });
  };
  // Whoever scrolls on passes more goods than one in this time, and films would make the list stutter.
  const playAtRest = debounce(() => playNext(), TimeDelay.delay300);
  const stop = () => {
    if (playing !== undefined) {
      const id = playing;
      playing = undefined;
      played.add(id);
      covers.get(id)?.stopVideo(true);
    }
  };

  return {
    register: (id: number, cover: VideoCoverControls | null) => {
      if (cover) {
        covers.set(id, cover);
      } else {
        covers.delete(id);
      }
    },
    /** The items in sight, in the list's order. */
    setInSight: (ids: readonly number[]) => {
      inSight = ids;
      if (playing !== undefined && !ids.includes(playing)) {
        stop();
      }
      playAtRest();
    },
    /** The buyer has turned to an item's video. */
    turnTo: (id?: number) => {
      if (id !== undefined && id !== playing) {
        stop();
        play(id);
      }
    },
    /** The buyer has turned on. */
    turnFrom: (id?: number) => {
      if (id !== undefined && id === playing) {
        covers.get(id)?.stopVideo();
      }
    },
    /** Other items, or the same in another order: none counts as played. */
    reset: () => {
      stop();
      played.clear();
    },
  };
};

export const VideoAutoplayContext = createContext<
  ReturnType<typeof createVideoAutoplay> | undefined
>(undefined);
