/**
 * Moments, for which no calendar is needed: the start of the app does without the one that `dates.ts`
 * brings along.
 */

/** Hours ahead of UTC. */
export const getTimeZone = (): number => (0 - new Date().getTimezoneOffset()) / 60;

/** Tells today from any other day, by the clock of the device. */
export const getToday = (): string => new Date().toDateString();

type Moment = Date | string | null;

/**
 * The server shortens the offset of its times to "+05", and may count microseconds, which not every engine
 * reads. Times without an offset count as UTC.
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

/** The time that is left, for timers. */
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
