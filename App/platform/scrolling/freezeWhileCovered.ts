/** What a list shows of its rows. Phones lay out covered pages, too, and show them while a finger swipes the cover aside. */
export const useFreezeWhileCovered = <Rows>(rows: Rows): Rows => rows;
