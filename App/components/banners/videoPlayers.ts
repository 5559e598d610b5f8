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
  const source = videoSource?.find(({type}) => type === 'vk')?.src;
  if (source) {
    const address = source.replace(/^\/\//, 'https://');
    return isPlayerPage(address)
      ? `${address}${address.includes('?') ? '&' : '?'}autoplay=1`
      : undefined;
  }
  return youtubeId
    ? `https://www.youtube.com/embed/${encodeURIComponent(youtubeId)}?autoplay=1&playsinline=1`
    : undefined;
};
