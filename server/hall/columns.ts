type Columns<Row> = { [Name in keyof Row]: Row[Name][] };

/** The client takes lists as columns: one list a field. No rows give no fields, which it takes for empty. */
export function columns<Row extends object>(rows: Row[]): Partial<Columns<Row>> {
  const [first] = rows;
  if (!first) return {};
  const names = Object.keys(first) as (keyof Row)[];
  return Object.fromEntries(names.map((name) => [name, rows.map((row) => row[name])])) as Columns<Row>;
}
