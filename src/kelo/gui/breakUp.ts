/** Words and numbers stay whole, and no line begins with a closing mark. */
const UNBREAKABLE = /(?:[\w.,:%$#@&+\-/'’]+|.)[，。！？、；：）》」』”…]*/gsu;

/**
 * Breaks a text into lines no wider than `width`, between any two Chinese characters or words.
 * A text that misses it by less than `slack` stays in one line; a width of 0 sets no limit.
 */
export function breakUp(
  text: string,
  width: number,
  slack: number,
  measure: (text: string) => number,
): string[] {
  return text.split('\n').flatMap((paragraph) => {
    if (!width || measure(paragraph) < width + slack) return paragraph;
    const lines: string[] = [];
    let room = 0;
    for (const part of parts(paragraph, width, measure)) {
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
  });
}

/** A word that is wider than a line is broken all the same. */
function parts(text: string, width: number, measure: (text: string) => number): string[] {
  const whole = text.match(UNBREAKABLE) ?? [];
  return whole.flatMap((part) => (measure(part) > width ? [...part] : part));
}
