import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {CatalogFilter} from 'App/api/records/filters';
import {FilterSection} from 'App/components/filters/FilterSection';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import type {Range} from 'App/components/ui/fields/RangeSlider';
import {toList} from 'App/helpers/server/coerce';
import {isFilterSet} from 'App/store/catalog/filters';
import {Fonts} from 'App/theme/Fonts';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {FilterControlProps} from './filterControl';
import {SliderComponent} from './SliderComponent';

const OPEN_END = -1;

/**
 * Returns both ends of the selected range, limited to the slider's track. An open end becomes the
 * end of the track.
 */
const toRange = (chosen: unknown, [min, max]: Range): Range => {
  const ends = toList(chosen as unknown[]);
  const toBound = (end: unknown, limit: number) => {
    const bound = Number(end ?? OPEN_END);
    const isOpen = bound === OPEN_END || Number.isNaN(bound);
    return isOpen ? limit : Math.min(max, Math.max(min, bound));
  };
  // Take the last element, because with `is_auto_slider` there is a "_" between the ends.
  return [toBound(ends[0], min), toBound(ends.at(-1), max)];
};

const getTrack = ({values}: CatalogFilter): Range => {
  const {min, max} = toList(values)[0] ?? {};
  return [min?.value ?? 0, max?.value ?? 0];
};

/**
 * Range to which the server has limited the list, for example for a link with preset filters.
 * Ignores the user's own range, because the server may still return it right after the user has
 * cleared it.
 */
const getLimits = ({values}: CatalogFilter) => {
  const {min, max, selected_by_user: isOwn} = toList(values)[0] ?? {};
  return isOwn ? undefined : [min?.selected, max?.selected];
};

/** Returns a range in the format of the filter's selection. */
const toSelection = (range: Range, {is_auto_slider}: CatalogFilter) =>
  is_auto_slider ? [String(range[0]), '_', String(range[1])] : range;

type PresetRangesProps = {
  filter: CatalogFilter;
  track: Range;
  /** Range that the slider shows. The preset with the same range is checked. */
  visibleRange: Range;
  onSelect: (range: Range) => void;
};

const PresetRanges = ({filter, track, visibleRange, onSelect}: PresetRangesProps) => (
  <View accessibilityRole="radiogroup" accessibilityLabel={filter.name}>
    {filter.ranges?.map(({id, name = '', count, selectable, value = track}) => {
      const isChecked = isEqual(toRange(value, track), visibleRange);
      return (
        <BooleanRow
          key={id}
          type="radioButton"
          title={name}
          description={`(${count ?? 0})`}
          descriptionStyle={Fonts.type.base16}
          isChecked={isChecked}
          disabled={!selectable && !isChecked}
          onCheckedChange={() => onSelect(value)}
          style={styles.preset}
          testID="range"
        />
      );
    })}
  </View>
);

/** Range filter, such as the price, with optional preset ranges. */
export const RangeWithSlider = ({
  filter,
  chosen,
  onChange,
  onDraft,
  isInOwnSheet,
}: Omit<FilterControlProps, 'onPressAll'> & {isInOwnSheet?: boolean}) => {
  const track = getTrack(filter);
  const [trackMin, trackMax] = track;
  // If the user has selected no range, show the one that the server has set.
  const range = toRange(isFilterSet(chosen) ? chosen : getLimits(filter), track);
  /** Range that the user is typing or dragging. */
  const [draft, setDraft] = useState<Range>();
  const visibleRange = draft ?? range;
  if (trackMin === trackMax) {
    return null;
  }

  const updateDraft = (next: Range) => {
    setDraft(next);
    onDraft?.(true);
  };
  const commit = (next: Range, by: string) => {
    IvuAnalytics.setRangeFilters(filter.key, by);
    setDraft(undefined);
    onDraft?.(false);
    const closedRange = toRange(next, track);
    const isWholeTrack = isEqual(closedRange, track);
    const hasChanged = !isEqual(closedRange, range);
    if (isWholeTrack) {
      // All items match, so the filter isn't needed.
      onChange(undefined);
    } else if (hasChanged) {
      // Send `next`, because `closedRange` has lost the open end of a preset such as "до 200".
      onChange(toSelection(next, filter));
    }
  };

  return (
    <FilterSection filter={filter} isInOwnSheet={isInOwnSheet} testID={`rangeView-${filter.name}`}>
      <SliderComponent
        value={visibleRange}
        trackMin={trackMin}
        trackMax={trackMax}
        onChange={updateDraft}
        onCommit={commit}
      />
      {!!filter.ranges?.length && (
        <PresetRanges
          filter={filter}
          track={track}
          visibleRange={visibleRange}
          onSelect={preset => commit(preset, 'radiobutton')}
        />
      )}
    </FilterSection>
  );
};

// Puts the radio button before the name.
const styles = StyleSheet.create({preset: {flexDirection: 'row-reverse', minHeight: 40}});
