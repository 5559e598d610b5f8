import type {KeyboardEvent} from 'react';
import type {useArrowKeys as useNativeArrowKeys} from './useArrowKeys';

const WAYS: Record<string, number> = {ArrowLeft: -1, ArrowRight: 1};

export const useArrowKeys: typeof useNativeArrowKeys = turn => ({
  onKeyDown: ({key, currentTarget, target}: KeyboardEvent) => {
    const way = WAYS[key];
    // React tells of keys in a sheet or player over the page, too, and fields need theirs.
    if (way && currentTarget.contains(target as Node) && !(target as Element).matches('input')) {
      turn(way);
    }
  },
});
