import {useReducer} from 'react';

/** Draws the component anew, for what changes without React. */
export const useForceUpdate = (): (() => void) => {
  const [, draw] = useReducer((count: number) => count + 1, 0);
  return draw;
};
