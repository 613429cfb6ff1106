import { set } from 'date-fns'

const HOUR_MS = 3_600_000
/** When people look at their phones, and a business may speak. */
const DAYTIME = Array.from({ length: 14 }, (_, index) => 7 + index)

/** That hour of the day, or the nearest one after `now` at which nothing else goes out. */
export function freeHour(day: Date, hour: number, busy: number[], now: number): Date | undefined {
  const byDistance = DAYTIME.toSorted((a, b) => Math.abs(a - hour) - Math.abs(b - hour))
  const times = [hour, ...byDistance].map((hours) => set(day, { hours }))
  const isFree = (time: Date) => busy.every((other) => Math.abs(other - time.getTime()) >= HOUR_MS)
  return times.find((time) => time.getTime() > now && isFree(time))
}
