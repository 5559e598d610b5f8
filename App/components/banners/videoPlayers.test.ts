import {getPlayerUrl, isPlayerPage} from './videoPlayers';

const VK = 'https://vk.com/video_ext.php?oid=-1&id=2';

test.each([
  {
    name: 'prefers VK to YouTube',
    video: {videoSource: [{type: 'vk', src: VK}], youtubeId: 'a'},
    url: `${VK}&autoplay=1`,
  },
  {
    name: 'uses YouTube if there is no source from VK',
    video: {videoSource: [{type: 'mp4', src: VK}], youtubeId: 'a'},
    url: expect.stringMatching(/^https:\/\/www.youtube.com\/embed\/a\?/),
  },
  {
    name: 'escapes the id of a YouTube video',
    video: {youtubeId: 'a"/../<b>'},
    url: expect.stringMatching(/\/embed\/a%22%2F..%2F%3Cb%3E\?/),
  },
  {
    name: 'ignores a source on another site',
    video: {videoSource: [{type: 'vk', src: 'https://vk.com.other.example/video_ext.php'}]},
    url: undefined,
  },
  {name: 'returns nothing for a video without a source', video: {}, url: undefined},
])('$name', ({video, url}) => {
  expect(getPlayerUrl(video)).toEqual(url);
});

test.each([
  {name: 'accepts the player of VK', url: 'https://vkvideo.ru/video_ext.php?oid=1', isPlayer: true},
  {name: 'rejects another page of VK', url: 'https://vk.com/club1', isPlayer: false},
  {name: 'rejects a page of another site', url: 'https://other.example/embed/a', isPlayer: false},
])('$name', ({url, isPlayer}) => {
  expect(isPlayerPage(url)).toBe(isPlayer);
});
