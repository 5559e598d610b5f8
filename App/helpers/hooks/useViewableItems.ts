import {Constants} from 'App/config/Constants';
import type {FlashListProps} from '@shopify/flash-list';
import {uniq} from 'es-toolkit/array/uniq';
import {useCallback, useEffect, useMemo, useRef} from 'react';
import type {ViewabilityConfig} from 'react-native';
import {useIsScreenFocused} from './useIsScreenFocused';

const {viewAbilityConfig} = Constants;

/**
 * An item is visible if it covers most of the list, or if it is visible as a whole. For the second
 * rule, 99% is enough: FlashList compares exact heights, and fractions of pixels rarely add up to
 * 100%.
 */
const RULES: ViewabilityConfig[] = [
  viewAbilityConfig,
  {minimumViewTime: viewAbilityConfig.minimumViewTime, itemVisiblePercentThreshold: 99},
];

/**
 * Returns the `viewabilityConfigCallbackPairs` of a FlashList. `onChange` gets the visible items,
 * and those that have just appeared.
 */
export const useViewableItems = <Item>(
  data: readonly Item[],
  getKey: (item: Item) => string,
  onChange: (visibleItems: Item[], appeared: Item[]) => void,
  rules: readonly ViewabilityConfig[] = RULES,
): FlashListProps<Item>['viewabilityConfigCallbackPairs'] => {
  const isPageFocused = useIsScreenFocused();
  const indexesByRule = useRef<number[][]>([]);
  const lastKeys = useRef<string[]>([]);

  const report = useCallback(() => {
    if (!isPageFocused) {
      return;
    }
    const visibleItems = uniq(indexesByRule.current.flat()).flatMap(index => data[index] ?? []);
    const appeared = visibleItems.filter(item => !lastKeys.current.includes(getKey(item)));
    lastKeys.current = visibleItems.map(getKey);
    onChange(visibleItems, appeared);
  }, [data, getKey, onChange, isPageFocused]);

  // Report again when the data changes: the list reports only indexes, and other items can be at
  // the same indexes after a reload.
  useEffect(report, [report]);

  return useMemo(
    () =>
      rules.map((viewabilityConfig, rule) => ({
        viewabilityConfig,
        onViewableItemsChanged: ({viewableItems}) => {
          indexesByRule.current[rule] = viewableItems.flatMap(({index}) => index ?? []);
          report();
        },
      })),
    [report, rules],
  );
};
