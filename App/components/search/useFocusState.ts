import {useState} from 'react';

/** Set by the owner and by the field's own focus; a hidden keyboard alone doesn't end it. */
export const useFocusState = (focus = false) => {
  const [isFocused, setIsFocused] = useState(focus);
  const [lastProp, setLastProp] = useState(focus);
  if (lastProp !== focus) {
    setLastProp(focus);
    setIsFocused(focus);
  }
  return [isFocused, () => setIsFocused(true)] as const;
};
