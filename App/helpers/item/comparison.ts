import type {ComparisonItem, ItemAttribute} from 'App/api/records/item';
import {toList} from 'App/helpers/server/coerce';
import {uniq} from 'es-toolkit/array/uniq';
import {isEqual} from 'es-toolkit/predicate/isEqual';

/** Attribute of the compared items. Each item has a cell with all its values for the attribute. */
type ComparisonRow = {name: string; cells: ItemAttribute[][]};
export type ComparisonSection = {sectionName: string; rows: ComparisonRow[]};

const getAttributes = ({groupedAttrs}: ComparisonItem, section: string) =>
  toList(groupedAttrs)
    .filter(({sectionName}) => sectionName === section)
    .flatMap(({attrs}) => toList(attrs));

/**
 * Returns the attributes of the compared items by section. `onlyDifferences` removes attributes
 * that are the same for all items.
 */
export const getComparisonData = (
  items: readonly ComparisonItem[],
  onlyDifferences: boolean,
): ComparisonSection[] => {
  const isIncluded = ({cells}: ComparisonRow) =>
    !onlyDifferences || cells.some(cell => !isEqual(cell, cells[0]));
  const names = items.flatMap(({groupedAttrs}) =>
    toList(groupedAttrs).map(({sectionName}) => sectionName),
  );
  return uniq(names)
    .map(sectionName => {
      const columns = items.map(item => getAttributes(item, sectionName));
      const rows = uniq(columns.flat().map(({name}) => name)).map(name => ({
        name,
        cells: columns.map(attributes => attributes.filter(attribute => attribute.name === name)),
      }));
      return {sectionName, rows: rows.filter(isIncluded)};
    })
    .filter(({rows}) => rows.length > 0);
};
