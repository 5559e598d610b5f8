import {getHost} from 'App/helpers/navigation/links';

/** A video on another site, whose own player shows it. */
export type HostedVideo = {
  /** Where else the video stands, by the site's name. */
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

/** Whether an address is that of a player alone, without the site around it. */
export const isPlayerPage = (address: string): boolean =>
  /^https:/i.test(address) && !!PLAYERS[getHost(address)]?.test(address);

/** The player that begins to play at once; none for a video that may come from anywhere. */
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
