import {useState} from 'react';

/** Whether a search field is focused. Hiding the keyboard alone doesn't change this. */
export const useFocusState = (focus = false) => {
  const [isFocused, setIsFocused] = useState(focus);
  const [lastProp, setLastProp] = useState(focus);
  // When the prop changes, it replaces the state.
  if (lastProp !== focus) {
    setLastProp(focus);
    setIsFocused(focus);
  }
  return [isFocused, () => setIsFocused(true)] as const;
};
