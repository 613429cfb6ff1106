/** The current month and `count` months before it, newest first, such as "2026-09". */
export function reportMonths(count: number, now: number): string[] {
  const date = new Date(now)
  return Array.from({ length: count + 1 }, (_, back) =>
    new Date(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() - back)).toISOString().slice(0, 7),
  )
}
