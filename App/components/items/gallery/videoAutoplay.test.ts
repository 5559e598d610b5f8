import type {CoverEnd} from './VideoCover';
import {createVideoAutoplay} from './videoAutoplay';

jest.useFakeTimers();

const setup = (...withoutVideo: number[]) => {
  const autoplay = createVideoAutoplay();
  const ends = new Map<number, CoverEnd | undefined>();
  const playing = new Set<number>();
  const end = (id: number) => {
    playing.delete(id);
    ends.get(id)?.()();
  };
  for (const id of [1, 2, 3]) {
    autoplay.register(id, {
      playVideo: onEnd => {
        if (withoutVideo.includes(id)) {
          onEnd?.(true)();
          return;
        }
        ends.set(id, onEnd);
        playing.add(id);
      },
      stopVideo: isByList => (isByList ? playing.delete(id) : end(id)),
    });
  }
  const setInSight = (ids: number[]) => {
    autoplay.setInSight(ids);
    jest.runAllTimers();
  };
  return {
    ...autoplay,
    setInSight,
    scrollPast: autoplay.setInSight,
    end,
    getPlaying: () => [...playing],
  };
};

test('the visible videos of a list play one after another, each only once', () => {
  const {setInSight, end, getPlaying} = setup();
  setInSight([1, 2]);
  expect(getPlaying()).toEqual([1]);
  end(1);
  expect(getPlaying()).toEqual([2]);
  setInSight([2, 3]);
  expect(getPlaying()).toEqual([2]);
  setInSight([1, 3]);
  expect(getPlaying()).toEqual([3]);
  end(3);
  setInSight([1, 2, 3]);
  expect(getPlaying()).toEqual([]);
});

test("a video that the user scrolls past doesn't start, but plays when they return", () => {
  const {setInSight, scrollPast, getPlaying} = setup();
  scrollPast([1]);
  jest.advanceTimersByTime(200);
  setInSight([2]);
  expect(getPlaying()).toEqual([2]);
  setInSight([1]);
  expect(getPlaying()).toEqual([1]);
});

test("swiping to an item's video plays it, and swiping back to a photo starts another video in the list", () => {
  const {setInSight, turnTo, turnFrom, getPlaying} = setup();
  setInSight([1, 2, 3]);
  turnTo(3);
  expect(getPlaying()).toEqual([3]);
  turnFrom(1);
  expect(getPlaying()).toEqual([3]);
  turnFrom(3);
  expect(getPlaying()).toEqual([2]);
});

test('the autoplay of a list skips items without a video', () => {
  const {setInSight, getPlaying} = setup(1);
  setInSight([1, 2]);
  expect(getPlaying()).toEqual([2]);
});

test('after the autoplay of a list is reset, a video that has ended plays again', () => {
  const {setInSight, reset, end, getPlaying} = setup(1);
  setInSight([1, 2]);
  end(2);
  reset();
  setInSight([2, 1]);
  expect(getPlaying()).toEqual([2]);
});
