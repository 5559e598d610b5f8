import {removeHtmlTags} from './texts';

export type TextLinkPart = {text: string; isLink: boolean; link?: string};

const USER = '[-;:&=+$,\\w]+@';
const LINK = new RegExp(
  [
    `(?:[a-z]\\w{2,8}:(?://)?(?:${USER})?[\\w.-]+(?::\\d+)?|(?:www.|${USER})[\\w.-]+\\.[a-z]{2,4})\\S*`,
    '<a href[^>]*>[\\s\\S]*?</a>',
  ].join('|'),
  'gi',
);

/** Splits a text into links (addresses, mail addresses and HTML anchors) and what stands between them. */
export const getLinkInString = (text?: string | null): TextLinkPart[] => {
  const parts: TextLinkPart[] = [];
  const source = text ?? '';
  let end = 0;
  const addText = (until: number) => {
    if (until > end) parts.push({text: source.slice(end, until), isLink: false});
  };
  for (const {0: found, index} of source.matchAll(LINK)) {
    addText(index);
    const address = found.match(/href\s*=\s*(["'])(.*?)\1/i)?.[2];
    parts.push({text: removeHtmlTags(found), isLink: true, link: address ?? found});
    end = index + found.length;
  }
  addText(source.length);
  return parts;
};

/** The anchor that a review's text consists of: "#size" → "size". */
export const getHashFromReview = (text?: string | null): string | null =>
  text?.match(/^#(.+)$/)?.[1] ?? null;
