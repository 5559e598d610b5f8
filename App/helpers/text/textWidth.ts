import {deviceConfig} from 'App/config/deviceConfig';

/**
 * Widths of characters in the system fonts, relative to the font size. All other characters have
 * the width `COMMON`.
 */
const WIDTHS = new Map(
  Object.entries({
    ijl: 0.24,
    ' .,:;!/()-Iftr': 0.34,
    JcksvxyzгзктсухэьчГ: 0.52,
    // Digits are wider on iOS.
    '0123456789': deviceConfig.isIOS ? 0.63 : 0.56,
    'ABEKPSVXYFTZАВЕЁРХЧТУБЛЬД₽жм': 0.68,
    CDHNRUwИЙНПСЭЯЦыю: 0.74,
    GOQMmОФЪМфшщ: 0.83,
    'W%№ЖШЩЫЮ': 0.98,
  }).flatMap(([letters, width]) => [...letters].map(letter => [letter, width] as const)),
);
const COMMON = 0.57;

/**
 * Estimates the width of a line before it is rendered. Tends to be too large, so that the text
 * fits.
 */
export const getTextWidth = (text: string, fontSize: number) =>
  [...text].reduce((sum, letter) => sum + (WIDTHS.get(letter) ?? COMMON), 0) * fontSize;
