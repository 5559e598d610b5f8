import {toText} from 'App/helpers/server/coerce';

const LATIN: Record<string, string> = {
  а: 'a',
  б: 'b',
  в: 'v',
  г: 'g',
  д: 'd',
  е: 'e',
  ё: 'yo',
  ж: 'zh',
  з: 'z',
  и: 'i',
  й: 'j',
  к: 'k',
  л: 'l',
  м: 'm',
  н: 'n',
  о: 'o',
  п: 'p',
  р: 'r',
  с: 's',
  т: 't',
  у: 'u',
  ф: 'f',
  х: 'kh',
  ц: 'cz',
  ч: 'ch',
  ш: 'sh',
  щ: 'sch',
  ъ: '`',
  ы: 'i',
  ь: '',
  э: 'e',
  ю: 'yu',
  я: 'ya',
};

/** Converts a Russian name to Latin letters, which mail abroad requires. */
export const transliterate = (name: string | null | undefined): string =>
  toText(name)
    .toLowerCase()
    .replace(/[а-яё]/g, letter => LATIN[letter] ?? letter)
    .replace(/(^|[\s-])[a-z]/g, start => start.toUpperCase());
