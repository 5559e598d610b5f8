type Row<Rows> = Rows extends readonly unknown[] ? Rows[number] : Rows[keyof Rows];
type Column<AnyRow> = AnyRow extends unknown ? keyof AnyRow : never;

type Table<Rows> = {
  readonly [Key in keyof Rows]: Rows[Key] & {
    readonly [Missing in Exclude<Column<Row<Rows>>, keyof Rows[Key]>]?: undefined;
  };
};

/** Types a table so that every row has all columns. Columns that a row lacks are undefined. */
export const table = <const Rows extends Record<string, object> | readonly object[]>(rows: Rows) =>
  rows as Table<Rows>;
