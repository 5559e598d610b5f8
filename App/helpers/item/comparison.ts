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

const getRows = (items: readonly ComparisonItem[], sectionName: string): ComparisonRow[] => {
  const columns = items.map(item => getAttributes(item, sectionName));
  const names = uniq(columns.flat().map(({name}) => name));
  return names.map(name => ({
    name,
    cells: columns.map(attributes => attributes.filter(attribute => attribute.name === name)),
  }));
};

const hasDifferences = ({cells}: ComparisonRow) => cells.some(cell => !isEqual(cell, cells[0]));

export const getComparisonData = (
  items: readonly ComparisonItem[],
  onlyDifferences: boolean,
): ComparisonSection[] => {
  const sectionNames = items.flatMap(({groupedAttrs}) =>
    toList(groupedAttrs).map(({sectionName}) => sectionName),
  );
  const sections = uniq(sectionNames).map(sectionName => {
    const rows = getRows(items, sectionName);
    return {sectionName, rows: onlyDifferences ? rows.filter(hasDifferences) : rows};
  });
  return sections.filter(({rows}) => rows.length > 0);
};
