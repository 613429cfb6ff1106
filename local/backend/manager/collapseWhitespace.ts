/** Keeps line breaks, but at most one empty line in a row. */
export const collapseWhitespace = (text: string): string =>
  text.trim().replace(/\s+/g, (gap) => '\n'.repeat(Math.min(2, gap.split('\n').length - 1)) || ' ')
