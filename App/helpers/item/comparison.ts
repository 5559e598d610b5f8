import type {ComparisonItem, ItemAttribute} from 'App/api/records/item';
import {Constants} from 'App/config/Constants';
import {groupBy} from 'es-toolkit/array/groupBy';
import {uniq} from 'es-toolkit/array/uniq';
import {pick} from 'es-toolkit/object/pick';
import {isEqual} from 'es-toolkit/predicate/isEqual';

type Value = ItemAttribute['value'];
export type ComparisonEntry = ItemAttribute & {leftValue?: Value; rightValue?: Value};
export type ComparisonSection = {sectionName: string; attrs: Record<string, ComparisonEntry[]>};

const getAttributes = (item: ComparisonItem | undefined, section: string) =>
  (item?.groupedAttrs ?? [])
    .filter(({sectionName}) => sectionName === section)
    .flatMap(({attrs}) => attrs);

const hasFieldsOf = (entry: ComparisonEntry, attribute: ItemAttribute) =>
  isEqual(pick(entry, Object.keys(attribute) as (keyof ItemAttribute)[]), attribute);

const compareAttributes = (
  left: ItemAttribute[],
  right: ItemAttribute[],
  onlyDifferences: boolean,
): ComparisonEntry[] => {
  let entries: ComparisonEntry[] = left.map(attribute => ({
    ...attribute,
    leftValue: attribute.value,
  }));
  const added: ComparisonEntry[] = [];
  for (const attribute of right) {
    const same = entries.find(entry => hasFieldsOf(entry, attribute));
    if (same && onlyDifferences) {
      entries = entries.filter(entry => entry !== same);
      continue;
    }
    if (same) {
      same.rightValue = attribute.value;
    }
    added.push({...attribute, rightValue: attribute.value});
  }
  return [...entries, ...added];
};

/** Two items side by side, section by section; `left` is the first item's column. */
export const getComparisonData = (
  onlyDifferences: boolean,
  first?: ComparisonItem,
  second?: ComparisonItem,
): ComparisonSection[] => {
  if (!first?.groupedAttrs) {
    return Constants.array;
  }
  const sections = [...first.groupedAttrs, ...(second?.groupedAttrs ?? [])];
  return uniq(sections.map(({sectionName}) => sectionName)).map(sectionName => ({
    sectionName,
    attrs: groupBy(
      compareAttributes(
        getAttributes(first, sectionName),
        getAttributes(second, sectionName),
        onlyDifferences,
      ),
      ({name}) => name,
    ),
  }));
};
