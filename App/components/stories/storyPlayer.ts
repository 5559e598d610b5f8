import {TimeDelay} from 'App/config/TimeDelay';

/**
 * What makes a story wait: a finger on it, something over it, or a link that is being opened. Without a connection only a
 * page waits that hasn't come.
 */
export type PauseReason = 'finger' | 'drag' | 'away' | 'sheet' | 'link' | 'offline';

/** Groups of stories, each of several pages, of which one plays at a time. */
export type StoryPlayer = {
  group: number;
  page: number;
  /** How long pages last, in ms by their place. One that isn't here hasn't loaded, and waits. */
  durations: Readonly<Record<string, number>>;
  /** Whether what should be seen on a page failed to load, by its place. */
  missing: Readonly<Record<string, boolean>>;
  pauseReasons: readonly PauseReason[];
  /** How much of the page had played when it last stopped. */
  played: number;
  /** When it last went on; absent while it waits. */
  resumedAt?: number;
  isClosed: boolean;
};

export type StoryAction =
  /** A page has loaded, or must load again when it has no duration. */
  | {type: 'load'; group: number; page: number; duration?: number; isMissing?: boolean}
  /** A group lacks its pages, and is passed over if they don't come soon; or they are there, and it begins. */
  | {type: 'lack'; group: number; isLacking: boolean}
  | {type: 'hold' | 'release'; hold: PauseReason}
  /** To the page beside this one, or on into the next group. */
  | {type: 'step'; by: 1 | -1; pages: number; groups: number}
  | {type: 'turn'; group: number}
  | {type: 'close'};

const getPlace = (group: number, page: number) => `${group}-${page}`;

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
  durations[getPlace(group, page)];

const isHeld = ({pauseReasons, missing, group, page}: StoryPlayer) =>
  pauseReasons.some(hold => hold !== 'offline' || missing[getPlace(group, page)]);

const open = (player: StoryPlayer, group: number, page: number): StoryPlayer => ({
  ...player,
  group,
  page,
  played: 0,
  resumedAt: undefined,
});

const release = (player: StoryPlayer, hold: PauseReason): StoryPlayer => ({
  ...player,
  pauseReasons: player.pauseReasons.filter(held => held !== hold),
});

const MOVES: {
  [Type in StoryAction['type']]: (
    player: StoryPlayer,
    move: Extract<StoryAction, {type: Type}> & {type: Type},
  ) => StoryPlayer;
} = {
  load: (player, {group, page, duration, isMissing = false}) => {
    const place = getPlace(group, page);
    const {[place]: _known, ...others} = player.durations;
    const isOpen = place === getPlace(player.group, player.page);
    return {
      // A picture that comes at last is seen for as long as others.
      ...(isOpen && player.missing[place] ? open(player, group, page) : player),
      durations: duration ? {...others, [place]: duration} : others,
      missing: {...player.missing, [place]: isMissing},
    };
  },
  lack: (player, {group, isLacking}) =>
    MOVES.load(group === player.group ? open(player, group, 0) : player, {
      type: 'load',
      group,
      page: 0,
      duration: isLacking ? TimeDelay.delay5000 : undefined,
      isMissing: isLacking,
    }),
  hold: (player, {hold}) => ({
    ...player,
    pauseReasons: [...release(player, hold).pauseReasons, hold],
  }),
  release: (player, {hold}) => release(player, hold),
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

/** Starts or stops the clock, whichever the player's state asks for. No move does so by itself. */
const keepTime = (player: StoryPlayer, now: number): StoryPlayer => {
  const {resumedAt, played} = player;
  const isDue = !player.isClosed && !isHeld(player) && !!getDuration(player);
  if (isDue) {
    return resumedAt === undefined ? {...player, resumedAt: now} : player;
  }
  return resumedAt === undefined
    ? player
    : {...player, resumedAt: undefined, played: played + now - resumedAt};
};

/** The player after a move. A closed one stays closed. */
export const storyReducer = (player: StoryPlayer, {now, ...move}: StoryAction & {now: number}) => {
  const run = MOVES[move.type] as (player: StoryPlayer, move: StoryAction) => StoryPlayer;
  return player.isClosed ? player : keepTime(run(player, move as StoryAction), now);
};
