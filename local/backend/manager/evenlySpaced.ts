/** At most one space, or one empty line, between two words: the rules look for no more. */
export const evenlySpaced = (text: string): string =>
  text.trim().replace(/\s+/g, (gap) => '\n'.repeat(Math.min(2, gap.split('\n').length - 1)) || ' ')
