import type {KeyboardEvent} from 'react';
import type {useArrowKeys as useNativeArrowKeys} from './useArrowKeys';

const DIRECTIONS: Record<string, number> = {ArrowLeft: -1, ArrowRight: 1};

/**
 * Returns props that turn pages with the arrow keys: `turn` gets -1 for the left key and 1 for the
 * right key.
 */
export const useArrowKeys: typeof useNativeArrowKeys = turn => ({
  onKeyDown: ({key, altKey, ctrlKey, metaKey, currentTarget, target}: KeyboardEvent) => {
    // With Alt, Ctrl or Cmd, the arrow keys belong to the browser, for example to go back.
    const direction = !altKey && !ctrlKey && !metaKey && DIRECTIONS[key];
    // Ignore keys from text fields. Also ignore keys from a sheet or player over the page, which
    // arrive here because React events bubble out of portals.
    if (
      direction &&
      currentTarget.contains(target as Node) &&
      !(target as Element).matches('input')
    ) {
      turn(direction);
    }
  },
});
