import {getHost} from 'App/helpers/navigation/links';

/** Video that is hosted on another site and plays in the player of that site. */
export type HostedVideo = {
  /** Sources on other sites. `type` is the site's name. */
  videoSource?: {type?: string; src?: string}[];
  youtubeId?: string;
};

const PLAYERS: Record<string, RegExp> = {
  'vk.com': /\/video_ext\.php/,
  'vk.ru': /\/video_ext\.php/,
  'vkvideo.ru': /\/video_ext\.php/,
  'www.youtube.com': /\/embed\//,
  'www.youtube-nocookie.com': /\/embed\//,
};

/** Whether the URL is only a video player, without the website around it. */
export const isPlayerPage = (address: string): boolean =>
  /^https:/i.test(address) && !!PLAYERS[getHost(address)]?.test(address);

/**
 * Returns the URL of a player that starts automatically, or undefined if the video isn't from a
 * supported site.
 */
export const getPlayerUrl = ({videoSource, youtubeId}: HostedVideo): string | undefined => {
  const vkSource = videoSource?.find(({type}) => type === 'vk')?.src;
  if (vkSource) {
    const address = vkSource.replace(/^\/\//, 'https://');
    if (!isPlayerPage(address)) {
      return undefined;
    }
    const separator = address.includes('?') ? '&' : '?';
    return `${address}${separator}autoplay=1`;
  }
  if (youtubeId) {
    const id = encodeURIComponent(youtubeId);
    return `https://www.youtube.com/embed/${id}?autoplay=1&playsinline=1`;
  }
  return undefined;
};
