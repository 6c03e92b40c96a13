/** What people have written, and ids that go back as they came. They stay text, even if somebody is called 888. */
const TEXT =
  /^sz|name|account|pass|phone|addr|^(title|context|desc|msg|cs|data|value|mcard|paycode|(session|match|order|m|r)id)$/i;

/**
 * Some servers send their numbers as text. Here they become numbers, before anybody calculates with them. And
 * some write null where others write nothing: it is left out, so that whoever reads it needs one default only.
 */
export function numbers(value: unknown, name = ''): unknown {
  if (Array.isArray(value)) return value.map((item) => numbers(item, name));
  if (typeof value === 'object' && value !== null) {
    const fields = Object.entries(value).filter(([, item]) => item !== null);
    return Object.fromEntries(fields.map(([key, item]) => [key, numbers(item, key)]));
  }
  const isNumber = typeof value === 'string' && /^-?\d/.test(value) && String(Number(value)) === value;
  return isNumber && !TEXT.test(name) ? Number(value) : value;
}
