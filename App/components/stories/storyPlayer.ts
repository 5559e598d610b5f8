import {TimeDelay} from 'App/config/TimeDelay';

/** Reasons for a story to pause. `offline` only pauses pages whose content is missing. */
export type PauseReason = 'finger' | 'drag' | 'away' | 'sheet' | 'link' | 'offline';

export type StoryPlayer = {
  group: number;
  page: number;
  /** Durations of the loaded pages in ms, by `getPageKey`. Other pages can't play yet. */
  durations: Readonly<Record<string, number>>;
  /**
   * Whether a page has no content, by `getPageKey`: its picture failed to load, or its group has no
   * pages. Such a page still plays, so that the next one follows.
   */
  missing: Readonly<Record<string, boolean>>;
  pauseReasons: readonly PauseReason[];
  /** How many ms of the page had played when it was last paused. */
  played: number;
  /** When the page last started or resumed. Undefined while it is loading or paused. */
  resumedAt?: number;
  isClosed: boolean;
};

export type StoryAction =
  /** A page can play for `duration` ms, or can't play if `duration` is undefined. */
  | {type: 'load'; group: number; page: number; duration?: number; isMissing?: boolean}
  /** A group has no pages, or they have arrived. Without pages, it is skipped after 5 seconds. */
  | {type: 'lack'; group: number; isLacking: boolean}
  | {type: 'hold' | 'release'; reason: PauseReason}
  /** Goes to the next or previous page, which may be in another group. */
  | {type: 'step'; by: 1 | -1; pages: number; groups: number}
  /** Opens the first page of another group, after a swipe. */
  | {type: 'turn'; group: number}
  | {type: 'close'};

const getPageKey = (group: number, page: number) => `${group}-${page}`;

export const createPlayer = (group: number): StoryPlayer => ({
  group,
  page: 0,
  durations: {},
  missing: {},
  pauseReasons: [],
  played: 0,
  resumedAt: undefined,
  isClosed: false,
});

export const getDuration = ({durations, group, page}: StoryPlayer): number | undefined =>
  durations[getPageKey(group, page)];

const isPaused = ({pauseReasons, missing, group, page}: StoryPlayer) =>
  pauseReasons.some(reason => reason !== 'offline' || missing[getPageKey(group, page)]);

const open = (player: StoryPlayer, group: number, page: number): StoryPlayer => ({
  ...player,
  group,
  page,
  played: 0,
  resumedAt: undefined,
});

const release = (player: StoryPlayer, reason: PauseReason): StoryPlayer => ({
  ...player,
  pauseReasons: player.pauseReasons.filter(held => held !== reason),
});

const HANDLERS: {
  [Type in StoryAction['type']]: (
    player: StoryPlayer,
    action: Extract<StoryAction, {type: Type}> & {type: Type},
  ) => StoryPlayer;
} = {
  load: (player, {group, page, duration, isMissing = false}) => {
    const key = getPageKey(group, page);
    const {[key]: _known, ...others} = player.durations;
    const isOpen = key === getPageKey(player.group, player.page);
    return {
      // If a missing picture arrives late, restart its page, so that users see it for its full time.
      ...(isOpen && player.missing[key] ? open(player, group, page) : player),
      durations: duration ? {...others, [key]: duration} : others,
      missing: {...player.missing, [key]: isMissing},
    };
  },
  // A group without pages counts as a single page without content. It lasts 5 seconds, and then the
  // next group follows.
  lack: (player, {group, isLacking}) =>
    HANDLERS.load(group === player.group ? open(player, group, 0) : player, {
      type: 'load',
      group,
      page: 0,
      duration: isLacking ? TimeDelay.delay5000 : undefined,
      isMissing: isLacking,
    }),
  hold: (player, {reason}) => ({
    ...player,
    pauseReasons: [...release(player, reason).pauseReasons, reason],
  }),
  release: (player, {reason}) => release(player, reason),
  step: (player, {by, pages, groups}) => {
    const page = player.page + by;
    const group = player.group + by;
    if (page >= 0 && page < pages) {
      return open(player, player.group, page);
    }
    return group >= 0 && group < groups ? open(player, group, 0) : {...player, isClosed: true};
  },
  turn: (player, {group}) => (group === player.group ? player : open(player, group, 0)),
  close: player => ({...player, isClosed: true}),
};

/**
 * Starts the clock if the page should play, otherwise stops it and adds the time to `played`. While
 * the clock runs, `resumedAt` is set. Runs after every action.
 */
const keepTime = (player: StoryPlayer, now: number): StoryPlayer => {
  const {resumedAt, played} = player;
  const shouldPlay = !player.isClosed && !isPaused(player) && !!getDuration(player);
  if (shouldPlay && resumedAt === undefined) {
    return {...player, resumedAt: now};
  }
  if (!shouldPlay && resumedAt !== undefined) {
    return {...player, resumedAt: undefined, played: played + now - resumedAt};
  }
  return player;
};

export const storyReducer = (
  player: StoryPlayer,
  {now, ...action}: StoryAction & {now: number},
) => {
  const run = HANDLERS[action.type] as (player: StoryPlayer, action: StoryAction) => StoryPlayer;
  return player.isClosed ? player : keepTime(run(player, action as StoryAction), now);
};
