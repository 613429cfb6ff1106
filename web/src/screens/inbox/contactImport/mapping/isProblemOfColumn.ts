/**
 * Tells whether a problem code concerns this column: `sensitive:2` matches by index, but
 * `twice:first_name` matches each column with that target.
 */
export const isProblemOfColumn = (problem: string | null, column: number, target: string): boolean =>
  problem === `sensitive:${column}` ||
  problem === `target:${column}` ||
  problem === `twice:${target}` ||
  (problem === 'two_email' && target === 'email')
