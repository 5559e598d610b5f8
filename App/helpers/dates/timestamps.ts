/**
 * Date functions that work without a date library. The app's startup code uses them, so that it
 * doesn't have to load the library that `dates.ts` imports.
 */

/** Returns the device's offset from UTC in hours. */
export const getTimeZone = (): number => (0 - new Date().getTimezoneOffset()) / 60;

/** Returns a string that identifies the current day in the device's time zone. */
export const getToday = (): string => new Date().toDateString();

type Moment = Date | string | null;

/**
 * Parses a time from the server. Completes the short offset "+05" and removes microseconds first,
 * because not every JavaScript engine can parse them. Times without an offset are in UTC.
 */
export const toTimestamp = (moment: Moment): number => {
  if (typeof moment !== 'string') {
    return Number(moment ?? Number.NaN);
  }
  const [, day, time = '00:00', hours = '+00', minutes = '00'] =
    /^([\d-]+)(?:[ T]([\d:]+(?:\.\d{1,3})?)\d*(?: ?([+-]\d\d):?(\d\d)?)?)?/.exec(moment) ?? [];
  return Date.parse(`${day}T${time}${hours}:${minutes}`);
};

export type Countdown = {
  days: string;
  hours: string;
  minutes: string;
  seconds: string;
  isExpired: boolean;
};

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/**
 * Returns the time between two moments in the format that countdowns show. Returns an empty object
 * if one of them is missing or invalid.
 */
export const getDateDiff = (start: Moment, end: Moment): Countdown | Partial<Countdown> => {
  const left = toTimestamp(end) - toTimestamp(start);
  if (Number.isNaN(left)) {
    return {};
  }
  const write = (value: number) => String(Math.max(0, Math.trunc(value))).padStart(2, '0');
  return {
    days: write(left / DAY),
    hours: write((left % DAY) / HOUR),
    minutes: write((left % HOUR) / MINUTE),
    seconds: write((left % MINUTE) / SECOND),
    isExpired: left < 0,
  };
};
