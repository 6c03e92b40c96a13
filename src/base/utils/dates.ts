/**
 * Replaces the first run of each letter: "yyyy-MM-dd hh:mm:ss", `q` the quarter, `S` the milliseconds.
 * Two letters or more give two digits, one letter the plain number.
 */
export function formatDate(date: Date, fmt: string): string {
  const year = String(date.getFullYear());
  return fill(
    fmt.replace(/y+/, (run) => year.slice(-run.length)),
    {
      M: date.getMonth() + 1,
      d: date.getDate(),
      h: date.getHours(),
      m: date.getMinutes(),
      s: date.getSeconds(),
      q: Math.floor(date.getMonth() / 3) + 1,
    },
  ).replace('S', String(date.getMilliseconds()));
}

/** What is left of a time, in seconds, as days, hours, minutes and seconds: "d天h时". */
export function formatCD(cd: number, fmt: string): string {
  return fill(fmt, {
    d: Math.floor(cd / 86400),
    h: Math.floor(cd / 3600) % 24,
    m: Math.floor(cd / 60) % 60,
    s: Math.floor(cd) % 60,
  });
}

function fill(text: string, values: Record<string, number>): string {
  for (const [letter, value] of Object.entries(values)) {
    text = text.replace(new RegExp(`${letter}+`), (run) =>
      run.length === 1 ? String(value) : String(value).padStart(2, '0'),
    );
  }
  return text;
}

/** Reads the server's "2016-12-20 09:05:03", as local time if no zone follows; with slashes every browser does. */
export function readDate(text: string): Date {
  return new Date(text.replaceAll('-', '/'));
}
