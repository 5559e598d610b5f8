import {Constants} from 'App/config/Constants';
import type {FlashListProps} from '@shopify/flash-list';
import {uniq} from 'es-toolkit/array/uniq';
import {useCallback, useEffect, useMemo, useRef} from 'react';
import type {ViewabilityConfig} from 'react-native';
import {useIsScreenFocused} from './useIsScreenFocused';

const {viewAbilityConfig} = Constants;

/**
 * What covers most of the list is in sight, and what is there as a whole. For the latter the list compares
 * heights to the last digit, which the fractions of a phone's pixels seldom pass: nearly all has to do.
 */
const RULES: ViewabilityConfig[] = [
  viewAbilityConfig,
  {minimumViewTime: viewAbilityConfig.minimumViewTime, itemVisiblePercentThreshold: 99},
];

/** What tells a FlashList to report the items in sight, and those that have just come there. */
export const useViewableItems = <Item>(
  data: readonly Item[],
  getKey: (item: Item) => string,
  onChange: (inSight: Item[], appeared: Item[]) => void,
  rules: readonly ViewabilityConfig[] = RULES,
): FlashListProps<Item>['viewabilityConfigCallbackPairs'] => {
  const isPageFocused = useIsScreenFocused();
  const placesByRule = useRef<number[][]>([]);
  const lastKeys = useRef<string[]>([]);

  const report = useCallback(() => {
    if (!isPageFocused) {
      return;
    }
    const inSight = uniq(placesByRule.current.flat()).flatMap(place => data[place] ?? []);
    const appeared = inSight.filter(item => !lastKeys.current.includes(getKey(item)));
    lastKeys.current = inSight.map(getKey);
    onChange(inSight, appeared);
  }, [data, getKey, onChange, isPageFocused]);

  // The list tells of places alone: when it is loaded anew, others may stand there.
  useEffect(report, [report]);

  return useMemo(
    () =>
      rules.map((viewabilityConfig, rule) => ({
        viewabilityConfig,
        onViewableItemsChanged: ({viewableItems}) => {
          placesByRule.current[rule] = viewableItems.flatMap(({index}) => index ?? []);
          report();
        },
      })),
    [report, rules],
  );
};
