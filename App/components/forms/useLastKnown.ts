import {useState} from 'react';

/**
 * Returns the last value that wasn't empty. When a session is lost, the store clears the user's
 * data, but a `ProtectedForm` still needs it when the user returns.
 */
export const useLastKnown = <Value>(value: Value) => {
  const [last, setLast] = useState(value);
  if (value && value !== last) {
    setLast(value);
  }
  return value || last;
};
