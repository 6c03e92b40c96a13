/** A table as the server sends it: one list for each column. An empty one comes without its columns, or with texts. */
export type Columns<Row> = { [Name in keyof Row]?: Row[Name][] };

/** The same table as a list of rows; `key` is a column that every such table has. */
export function rows<Row extends object>(columns: Columns<Row>, key: keyof Row): Row[] {
  const lists = Object.entries<unknown>(columns).filter((entry): entry is [string, unknown[]] =>
    Array.isArray(entry[1]),
  );
  const [, column = []] = lists.find(([name]) => name === key) ?? [];
  return column.map(
    (_, index) => Object.fromEntries(lists.map(([name, list]) => [name, list[index]])) as Row,
  );
}
