import {TimeDelay} from 'App/config/TimeDelay';

let quietUntil = 0;

/**
 * For a button that goes with what it removes: the next one slides under the finger, and the second press
 * of a double one would remove that too.
 */
export const withoutDoublePress =
  <Args extends unknown[]>(press: (...args: Args) => void) =>
  (...args: Args) => {
    const now = Date.now();
    if (now >= quietUntil) {
      quietUntil = now + TimeDelay.delay400;
      press(...args);
    }
  };
