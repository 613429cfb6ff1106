/** Whether the problem that `checkMapping` found is with this column, which goes into `target`. */
export const isAbout = (problem: string | null, column: number, target: string): boolean =>
  problem === `sensitive:${column}` ||
  problem === `target:${column}` ||
  problem === `twice:${target}` ||
  (problem === 'two_email' && target === 'email')
