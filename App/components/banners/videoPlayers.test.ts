import {getPlayerUrl, isPlayerPage} from './videoPlayers';

const VK = 'https://vk.com/video_ext.php?oid=-1&id=2';

test.each([
  [{videoSource: [{type: 'vk', src: VK}], youtubeId: 'a'}, `${VK}&autoplay=1`],
  [
    {videoSource: [{type: 'mp4', src: VK}], youtubeId: 'a'},
    /^https:\/\/www.youtube.com\/embed\/a\?/,
  ],
  [{youtubeId: 'a"/../<b>'}, /\/embed\/a%22%2F..%2F%3Cb%3E\?/],
  [{videoSource: [{type: 'vk', src: 'https://vk.com.other.example/video_ext.php'}]}, undefined],
  [{}, undefined],
])('the player of %j', (video, expected) => {
  const address = getPlayerUrl(video);
  expect(address).toEqual(expected instanceof RegExp ? expect.stringMatching(expected) : expected);
});

test.each([
  ['https://vkvideo.ru/video_ext.php?oid=1', true],
  ['https://vk.com/club1', false],
  ['https://other.example/embed/a', false],
])('%s is a player: %s', (address, expected) => {
  expect(isPlayerPage(address)).toBe(expected);
});
