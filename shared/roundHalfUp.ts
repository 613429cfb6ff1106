/** An exact half goes to the larger number, also where the computer's fractions lie just below it (1.005). */
export function roundHalfUp(value: number, digits = 0): number {
  const scale = 10 ** digits
  return Math.round(Number((value * scale).toPrecision(14))) / scale
}
