import {useState} from 'react';

/** The store forgets a user who loses his session. A `UserForm` that waits for him stays as it was. */
export const useLastKnown = <Value>(value: Value) => {
  const [last, setLast] = useState(value);
  if (value && value !== last) {
    setLast(value);
  }
  return value || last;
};
