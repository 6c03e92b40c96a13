/** Words and numbers stay whole, and no line begins with a closing mark. */
const UNBREAKABLE = /(?:[\w.,:%$#@&+\-/'’]+|.)[，。！？、；：）》」』”…,.!?;:)]*/gsu;
const CLAUSE = /.+?(?:[，。！？；…]+|[,.!?;](?![\w.])|$)/gsu;

type Measure = (text: string) => number;

/**
 * Breaks a text into lines no wider than `width`, between any two Chinese characters or words.
 * A text that misses it by less than `slack` stays in one line; a width of 0 sets no limit.
 * One that `isEven` leaves no single word for its last line.
 */
export function breakUp(
  text: string,
  width: number,
  slack: number,
  measure: Measure,
  isEven = false,
): string[] {
  return text.split('\n').flatMap((paragraph) => {
    if (!width || measure(paragraph) < width + slack) return paragraph;
    const lines = fill(words(paragraph, width, measure), width, measure);
    return isEven ? evenOut(paragraph, lines, width, measure) : lines;
  });
}

function fill(parts: string[], width: number, measure: Measure): string[] {
  const lines: string[] = [];
  let room = 0;
  for (const part of parts) {
    const partWidth = measure(part);
    if (partWidth > room) {
      lines.push('');
      room = width;
    }
    lines[lines.length - 1] += part;
    room -= partWidth;
  }
  // The space at a break is seen in no line.
  return lines.map((line, i) => (i > 0 ? line.trim() : line.trimEnd()));
}

/** As many lines, which end with a clause, or where that takes more of them are about equally long. */
function evenOut(paragraph: string, lines: string[], width: number, measure: Measure): string[] {
  const clauses = paragraph.match(CLAUSE) ?? [];
  const isShort = clauses.every((clause) => measure(clause) <= width);
  const byClause = isShort ? fill(clauses, width, measure) : [];
  if (byClause.length === lines.length) return byClause;
  const parts = words(paragraph, width, measure);
  const step = width / 20;
  for (let narrow = measure(paragraph) / lines.length; narrow < width; narrow += step) {
    const even = fill(parts, narrow, measure);
    if (even.length === lines.length) return even;
  }
  return lines;
}

/** A word that is wider than a line is broken all the same. */
function words(paragraph: string, width: number, measure: Measure): string[] {
  const whole = paragraph.match(UNBREAKABLE) ?? [];
  return whole.flatMap((part) => (measure(part) > width ? [...part] : part));
}
