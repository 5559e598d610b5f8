import type {KeyboardEvent} from 'react';
import type {useArrowKeys as useNativeArrowKeys} from './useArrowKeys';

const WAYS: Record<string, number> = {ArrowLeft: -1, ArrowRight: 1};

export const useArrowKeys: typeof useNativeArrowKeys = turn => ({
  onKeyDown: ({key, altKey, ctrlKey, metaKey, currentTarget, target}: KeyboardEvent) => {
    // With another key they are the browser's, such as its way back.
    const way = !altKey && !ctrlKey && !metaKey && WAYS[key];
    // React tells of keys in a sheet or player over the page, too, and fields need theirs.
    if (way && currentTarget.contains(target as Node) && !(target as Element).matches('input')) {
      turn(way);
    }
  },
});
