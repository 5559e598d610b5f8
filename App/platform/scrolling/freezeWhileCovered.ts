/**
 * Returns the rows that a list renders. On phones, these are always the current ones, because the
 * user can see a covered page while swiping back.
 */
export const useFreezeWhileCovered = <Rows>(rows: Rows): Rows => rows;
