import {
  createPlayer,
  type PauseReason,
  type StoryAction,
  type StoryPlayer,
  storyReducer,
} from './storyPlayer';

const GROUPS = 3;
const next: StoryAction = {type: 'step', by: 1, pages: 2, groups: GROUPS};
const back: StoryAction = {...next, by: -1};
const load = (group: number, page: number, duration?: number): StoryAction => ({
  type: 'load',
  group,
  page,
  duration,
});
const loadWithoutPicture: StoryAction = {
  type: 'load',
  group: 0,
  page: 0,
  duration: 5000,
  isMissing: true,
};
const setPagesMissing = (isLacking: boolean): StoryAction => ({
  type: 'lack',
  group: 0,
  isLacking,
});
const hold = (reason: PauseReason): StoryAction => ({type: 'hold', reason});
const release = (reason: PauseReason): StoryAction => ({type: 'release', reason});

/** Applies the actions one after another, one second apart. */
const play = (actions: StoryAction[], firstGroup = 0) =>
  actions.reduce<StoryPlayer>(
    (player, action, index) => storyReducer(player, {...action, now: (index + 1) * 1000}),
    createPlayer(firstGroup),
  );

test.each<[string, StoryAction[], Partial<StoryPlayer>]>([
  ['a page doesn’t play before it has loaded', [], {resumedAt: undefined}],
  [
    'a page starts to play as soon as it has loaded',
    [load(0, 0, 5000)],
    {resumedAt: 1000, played: 0},
  ],
  [
    'a page pauses while it loads again',
    [load(0, 0, 9000), load(0, 0)],
    {resumedAt: undefined, played: 1000},
  ],
  [
    'a page doesn’t start when only another page has loaded',
    [load(0, 1, 5000)],
    {resumedAt: undefined},
  ],
  [
    'a page stays paused until all reasons for the pause have ended',
    [load(0, 0, 5000), hold('finger'), hold('away'), hold('away'), release('finger')],
    {resumedAt: undefined, played: 1000},
  ],
  [
    'a page continues where it was paused',
    [load(0, 0, 5000), hold('away'), hold('away'), release('away')],
    {resumedAt: 4000, played: 1000},
  ],
  [
    'the next page starts from the beginning',
    [load(0, 0, 5000), load(0, 1, 7000), next],
    {page: 1, resumedAt: 3000},
  ],
  [
    'a page that opens during a pause starts from the beginning after the pause',
    [load(0, 0, 5000), load(0, 1, 5000), hold('finger'), next, release('finger')],
    {page: 1, resumedAt: 5000, played: 0},
  ],
  [
    'a group whose pages arrive late starts from the beginning',
    [setPagesMissing(true), setPagesMissing(false), load(0, 0, 5000)],
    {played: 0},
  ],
  [
    'a page whose picture failed to load still plays, so that the next page follows',
    [loadWithoutPicture],
    {resumedAt: 1000},
  ],
  [
    'a page whose picture failed to load pauses while the device is offline',
    [loadWithoutPicture, hold('offline')],
    {resumedAt: undefined, played: 1000},
  ],
  [
    'a group without pages pauses while the device is offline',
    [hold('offline'), setPagesMissing(true)],
    {resumedAt: undefined},
  ],
  [
    'a page whose picture failed to load continues when the connection returns',
    [hold('offline'), loadWithoutPicture, release('offline')],
    {resumedAt: 3000},
  ],
  [
    'a picture that loads late is shown for its full time',
    [loadWithoutPicture, load(0, 0), load(0, 0, 5000)],
    {resumedAt: 3000, played: 0},
  ],
  ['a loaded page plays offline', [hold('offline'), load(0, 0, 5000)], {resumedAt: 2000}],
  ['after the last page of a group, the next group opens', [next, next], {group: 1, page: 0}],
  [
    'going back to the previous group opens its first page',
    [next, next, next, back, back],
    {group: 0, page: 0},
  ],
  [
    'a swipe opens the first page of a group',
    [next, {type: 'turn', group: 2}],
    {group: 2, page: 0},
  ],
  [
    'a swipe that ends on the same group changes nothing',
    [next, load(0, 1, 5000), {type: 'turn', group: 0}],
    {page: 1, resumedAt: 2000},
  ],
  ['going back from the first page closes the stories', [back], {isClosed: true}],
  [
    'a closed player ignores further actions',
    [{type: 'close'}, next, load(0, 0, 5000)],
    {page: 0, resumedAt: undefined},
  ],
])('in the story player, %s', (_case, actions, expected) => {
  expect(play(actions)).toMatchObject(expected);
});

test('the story player closes after the last page of the last group', () => {
  expect(play([next], 2).isClosed).toBe(false);
  expect(play([next, next], 2).isClosed).toBe(true);
});

test('the user can skip a group of stories that has no pages', () => {
  expect(play([{...next, pages: 0}])).toMatchObject({group: 1, isClosed: false});
});
