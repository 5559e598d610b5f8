import {TimeDelay} from 'App/config/TimeDelay';

/** What makes a story wait: a finger on it, something over it, or a link that is being opened. */
export type Hold = 'finger' | 'drag' | 'away' | 'sheet' | 'link';

/** Groups of stories, each of several pages, of which one plays at a time. */
export type StoryPlayer = {
  group: number;
  page: number;
  /** How long pages last, in ms by their place. One that isn't here hasn't loaded, and waits. */
  durations: Readonly<Record<string, number>>;
  holds: readonly Hold[];
  /** How much of the page had played when it last stopped. */
  played: number;
  /** When it last went on; absent while it waits. */
  since?: number;
  isClosed: boolean;
};

export type StoryMove =
  /** A page has loaded, or must load again when it has no duration. */
  | {type: 'load'; group: number; page: number; duration?: number}
  /** A group lacks its pages, and is passed over if they don't come soon; or they are there, and it begins. */
  | {type: 'lack'; group: number; isLacking: boolean}
  | {type: 'hold' | 'release'; hold: Hold}
  /** To the page beside this one, or on into the next group. */
  | {type: 'step'; by: 1 | -1; pages: number; groups: number}
  | {type: 'turn'; group: number}
  | {type: 'close'};

const getPlace = (group: number, page: number) => `${group}-${page}`;

export const createPlayer = (group: number): StoryPlayer => ({
  group,
  page: 0,
  durations: {},
  holds: [],
  played: 0,
  since: undefined,
  isClosed: false,
});

export const getDuration = ({durations, group, page}: StoryPlayer): number | undefined =>
  durations[getPlace(group, page)];

const open = (player: StoryPlayer, group: number, page: number): StoryPlayer => ({
  ...player,
  group,
  page,
  played: 0,
  since: undefined,
});

const release = (player: StoryPlayer, hold: Hold): StoryPlayer => ({
  ...player,
  holds: player.holds.filter(held => held !== hold),
});

const MOVES: {
  [Type in StoryMove['type']]: (
    player: StoryPlayer,
    move: Extract<StoryMove, {type: Type}> & {type: Type},
  ) => StoryPlayer;
} = {
  load: (player, {group, page, duration}) => {
    const {[getPlace(group, page)]: _known, ...others} = player.durations;
    return {
      ...player,
      durations: duration ? {...others, [getPlace(group, page)]: duration} : others,
    };
  },
  lack: (player, {group, isLacking}) =>
    MOVES.load(group === player.group ? open(player, group, 0) : player, {
      type: 'load',
      group,
      page: 0,
      duration: isLacking ? TimeDelay.delay5000 : undefined,
    }),
  hold: (player, {hold}) => ({...player, holds: [...release(player, hold).holds, hold]}),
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
  const {since, played} = player;
  const isDue = !player.isClosed && player.holds.length === 0 && !!getDuration(player);
  if (isDue) {
    return since === undefined ? {...player, since: now} : player;
  }
  return since === undefined ? player : {...player, since: undefined, played: played + now - since};
};

/** The player after a move. A closed one stays closed. */
export const movePlayer = (player: StoryPlayer, {now, ...move}: StoryMove & {now: number}) => {
  const run = MOVES[move.type] as (player: StoryPlayer, move: StoryMove) => StoryPlayer;
  return player.isClosed ? player : keepTime(run(player, move as StoryMove), now);
};
