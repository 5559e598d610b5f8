import {useState} from 'react';

/**
 * The last value that there was. So the store may forget a user who loses his session: a `ProtectedForm` that waits for him stays as
 * it was.
 */
export const useLastKnown = <Value>(value: Value) => {
  const [last, setLast] = useState(value);
  if (value && value !== last) {
    setLast(value);
  }
  return value || last;
};
