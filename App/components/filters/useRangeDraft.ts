import {useState} from 'react';

/**
 * Tracks whether the user is typing or dragging a range, such as the price, that isn't part of the
 * selection yet. `discard` removes this draft: it changes `resetKey`, which has to be the `key` of
 * the control, so that the control remounts.
 */
export const useRangeDraft = () => {
  const [isDraft, setIsDraft] = useState(false);
  const [resetKey, setResetKey] = useState(0);
  const discard = () => {
    setIsDraft(false);
    setResetKey(resetKey + 1);
  };
  return {isDraft, setIsDraft, resetKey, discard};
};
