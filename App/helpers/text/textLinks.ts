import {toText} from 'App/helpers/server/coerce';
import {removeHtmlTags} from './texts';

export type TextLinkPart = {text: string; isLink: boolean; link?: string};

const ADDRESS = String.raw`\b(?:[a-z][a-z\d+.-]{2,8}://|www\.)[^\s<>"«»]+`;
const MAIL = String.raw`[\w.+-]+@[\w-]+(?:\.[\w-]+)*\.[a-z]{2,}`;
const ANCHOR = String.raw`<a\s[^>]*href[^>]*>[\s\S]*?</a>`;
const LINK = new RegExp(`${ANCHOR}|${ADDRESS}|${MAIL}`, 'gi');

/** Removes punctuation that belongs to the sentence. Keeps ")" if the address contains "(". */
const withoutPunctuation = (address: string): string => {
  const end = address.at(-1) ?? '';
  const isOutside = end === ')' ? !address.includes('(') : /[.,;:!?…'”’*]/.test(end);
  return isOutside ? withoutPunctuation(address.slice(0, -1)) : address;
};

const toAddress = (text: string): string => {
  if (/^www\./i.test(text)) {
    return `https://${text}`;
  }
  return text.includes('://') ? text : `mailto:${text}`;
};

/** Splits a text into links (URLs, email addresses and HTML links) and plain text. */
export const getLinkInString = (text?: string | null): TextLinkPart[] => {
  const parts: TextLinkPart[] = [];
  const source = toText(text);
  let end = 0;
  const addText = (until: number) => {
    if (until > end) {
      parts.push({text: source.slice(end, until), isLink: false});
    }
  };
  for (const {0: match, index} of source.matchAll(LINK)) {
    addText(index);
    if (match.startsWith('<')) {
      const href = match.match(/^<a.*?href\s*=\s*(["'])(.*?)\1/is)?.[2];
      parts.push({text: removeHtmlTags(match), isLink: !!href, link: href});
      end = index + match.length;
    } else {
      const address = withoutPunctuation(match);
      parts.push({text: address, isLink: true, link: toAddress(address)});
      end = index + address.length;
    }
  }
  addText(source.length);
  return parts;
};

/** Returns the tag if the text of a link in a review is a hashtag: "#size" → "size". */
export const getHashFromReview = (text?: string | null): string | null =>
  toText(text).match(/^#(.+)$/)?.[1] ?? null;
