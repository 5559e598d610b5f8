import {useReducer} from 'react';

/** Re-renders the component after a change that React doesn't notice. */
export const useForceUpdate = (): (() => void) => {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  return rerender;
};
