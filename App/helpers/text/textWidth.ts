import {deviceConfig} from 'App/config/deviceConfig';

/** How wide letters are in the systems' own fonts, as parts of the font's size. Others take `COMMON`. */
const WIDTHS = new Map(
  Object.entries({
    ijl: 0.24,
    ' .,:;!/()-Iftr': 0.34,
    JcksvxyzгзктсухэьчГ: 0.52,
    // Those of iPhones are wider.
    '0123456789': deviceConfig.isIOS ? 0.63 : 0.56,
    'ABEKPSVXYFTZАВЕЁРХЧТУБЛЬД₽жм': 0.68,
    CDHNRUwИЙНПСЭЯЦыю: 0.74,
    GOQMmОФЪМфшщ: 0.83,
    'W%№ЖШЩЫЮ': 0.98,
  }).flatMap(([letters, width]) => [...letters].map(letter => [letter, width] as const)),
);
const COMMON = 0.57;

/** About how wide a line is, for what has to know it before it is drawn: rather more than less. */
export const getTextWidth = (text: string, fontSize: number) =>
  [...text].reduce((sum, letter) => sum + (WIDTHS.get(letter) ?? COMMON), 0) * fontSize;
