import {useState} from 'react';

/**
 * Tracks whether the user is typing or dragging a range, such as the price, that isn't part of the
 * selection yet. Pass `resetKey` as the `key` of the control. `discard` changes it, so that the
 * control remounts without the draft.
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
