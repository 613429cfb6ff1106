/** Rounds an exact half up, even if its floating-point value is slightly lower, as for 1.005. */
export function roundHalfUp(value: number, digits = 0): number {
  const scale = 10 ** digits
  return Math.round(Number((value * scale).toPrecision(14))) / scale
}
