/**
 * Replaces each stretch of white space by one space, one line break or one empty line, because the agent's patterns
 * expect no more.
 */
export const collapseWhitespace = (text: string): string =>
  text.trim().replace(/\s+/g, (gap) => '\n'.repeat(Math.min(2, gap.split('\n').length - 1)) || ' ')
