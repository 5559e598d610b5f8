import {TimeDelay} from 'App/config/TimeDelay';
import {debounce} from 'es-toolkit/function/debounce';
import {createContext} from 'react';
import type {VideoCoverControls} from './withVideoCoverControls';

/**
 * Plays the short videos of the items in a list, one at a time. When the list stops scrolling,
 * plays the first visible video that hasn't been played yet, then the next.
 */
export const createVideoAutoplay = () => {
  const covers = new Map<number, VideoCoverControls>();
  /** Items whose video has ended or was stopped. */
  const played = new Set<number>();
  let visibleIds: readonly number[] = [];
  let playingId: number | undefined;

  /** `withoutVideo`: ids of items that turned out to have no video. */
  const playNext = (withoutVideo: readonly number[] = []) => {
    if (playingId !== undefined) {
      return;
    }
    const next = visibleIds.find(
      id => covers.has(id) && !played.has(id) && !withoutVideo.includes(id),
    );
    if (next !== undefined) {
      play(next, withoutVideo);
    }
  };
  const play = (id: number, withoutVideo: readonly number[] = []) => {
    playingId = id;
    // The callback is a `CoverEnd`, so it returns a function that plays the next video.
    covers.get(id)?.playVideo(isMissing => () => {
      if (playingId !== id) {
        return;
      }
      playingId = undefined;
      if (isMissing) {
        playNext([...withoutVideo, id]);
      } else {
        played.add(id);
        playNext(withoutVideo);
      }
    });
  };
  // Wait until the user stops scrolling, because starting a video for each item that passes would
  // slow down the list.
  const playAtRest = debounce(() => playNext(), TimeDelay.delay300);
  const stop = () => {
    if (playingId !== undefined) {
      const id = playingId;
      playingId = undefined;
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
    /** Takes the ids of the visible items, in the order of the list. */
    setInSight: (ids: readonly number[]) => {
      visibleIds = ids;
      if (playingId !== undefined && !ids.includes(playingId)) {
        stop();
      }
      playAtRest();
    },
    /** Call this when the user swipes to the video of an item. */
    turnTo: (id?: number) => {
      if (id !== undefined && id !== playingId) {
        stop();
        play(id);
      }
    },
    /** Call this when the user swipes from the video to a photo. */
    turnFrom: (id?: number) => {
      if (id !== undefined && id === playingId) {
        covers.get(id)?.stopVideo();
      }
    },
    /** Call this when the items or their arrangement change. All videos can then play again. */
    reset: () => {
      stop();
      played.clear();
    },
  };
};

export const VideoAutoplayContext = createContext<
  ReturnType<typeof createVideoAutoplay> | undefined
>(undefined);
