import {getPlayerUrl, isPlayerPage} from './videoPlayers';

const VK = 'https://vk.com/video_ext.php?oid=-1&id=2';

test.each([
  {
    name: 'a video that is on VK and YouTube plays in the VK player',
    video: {videoSource: [{type: 'vk', src: VK}], youtubeId: 'a'},
    url: `${VK}&autoplay=1`,
  },
  {
    name: "a video that isn't on VK plays in the YouTube player",
    video: {videoSource: [{type: 'mp4', src: VK}], youtubeId: 'a'},
    url: expect.stringMatching(/^https:\/\/www.youtube.com\/embed\/a\?/),
  },
  {
    name: 'the id of a YouTube video is escaped in the URL of the player',
    video: {youtubeId: 'a"/../<b>'},
    url: expect.stringMatching(/\/embed\/a%22%2F..%2F%3Cb%3E\?/),
  },
  {
    name: 'a video source on a site that only looks like VK is ignored',
    video: {videoSource: [{type: 'vk', src: 'https://vk.com.other.example/video_ext.php'}]},
    url: undefined,
  },
  {name: 'a video without a source has no player', video: {}, url: undefined},
])('$name', ({video, url}) => {
  expect(getPlayerUrl(video)).toEqual(url);
});

test.each([
  {
    name: 'the URL of the VK player is recognised as a video player',
    url: 'https://vkvideo.ru/video_ext.php?oid=1',
    isPlayer: true,
  },
  {
    name: "another page of VK isn't recognised as a video player",
    url: 'https://vk.com/club1',
    isPlayer: false,
  },
  {
    name: "a page of an unknown site isn't recognised as a video player",
    url: 'https://other.example/embed/a',
    isPlayer: false,
  },
])('$name', ({url, isPlayer}) => {
  expect(isPlayerPage(url)).toBe(isPlayer);
});
