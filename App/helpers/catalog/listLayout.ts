import {deviceConfig} from 'App/config/deviceConfig';
import {toList} from 'App/helpers/server/answers';

/** Puts the sticky header before a list's data; among cards, fillers complete the header's row. */
export const fillDataWithStickyHeader = <Item>(
  data: readonly Item[] | null | undefined,
  listType?: string,
): (Item | 'stickyHeader' | 'view')[] => {
  const fillers = listType === 'cards' ? (deviceConfig.isTablet ? 2 : 1) : 0;
  return ['stickyHeader', ...Array<'view'>(fillers).fill('view'), ...toList(data)];
};

const SEPARATOR_HEIGHT = 1;

/**
 * Tells a section list where each element stands, so that it can jump to it. Each section counts as its
 * header, its rows and a footer without height.
 */
export const getSectionItemLayout =
  (rowHeight: number, headerHeight: number, topOffset: number) =>
  (sections: readonly {data: readonly unknown[]}[] | null, index: number) => {
    let offset = topOffset;
    let position = index;
    for (const {data} of toList(sections)) {
      const rows = data.length;
      if (position === 0) {
        return {length: headerHeight, offset, index};
      }
      if (position <= rows) {
        const rowsAbove = position - 1;
        const above = headerHeight + rowsAbove * (rowHeight + SEPARATOR_HEIGHT);
        return {length: rowHeight, offset: offset + above, index};
      }
      offset += headerHeight + rows * rowHeight + Math.max(rows - 1, 0) * SEPARATOR_HEIGHT;
      if (position === rows + 1) {
        return {length: 0, offset, index};
      }
      position -= rows + 2;
    }
    return {length: 0, offset, index};
  };
