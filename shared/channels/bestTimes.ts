import { roundHalfUp } from '../roundHalfUp.ts'
import type { StatsInsights } from './analytics.ts'

interface LiftedSlot {
  /** 0 is Monday. */
  weekday: number
  hour: number
  lift: number
}

/** A lift compares the likes and comments of posts with the average of their channel: 1 is average, 1.5 is 50% more. */
export interface BestTimes {
  /** The best first. */
  slots: LiftedSlot[]
  /** Seven lifts, from Monday on; 0 for a weekday without posts. */
  weekdays: number[]
}

export function bestTimesAcrossChannels(insightsList: StatsInsights[], count = 3): BestTimes {
  const slots = new Map<number, Mean>()
  const weekdays = Array.from({ length: 7 }, () => new Mean())
  for (const { overall = 0, bestSlots, byWeekday } of insightsList) {
    if (overall <= 0) continue
    for (const slot of bestSlots) {
      if (slot.count < 2 || slot.avg <= 0) continue
      const weekHour = slot.weekday * 24 + slot.hour
      const mean = slots.get(weekHour) ?? new Mean()
      slots.set(weekHour, mean)
      mean.add(slot.avg / overall, slot.count)
    }
    for (const [index, day] of byWeekday.entries()) {
      if (day.count > 0) weekdays[index]?.add(day.avg / overall, day.count)
    }
  }
  return {
    slots: [...slots]
      .sort(([a], [b]) => a - b)
      .map(([weekHour, mean]) => ({
        weekday: Math.floor(weekHour / 24),
        hour: weekHour % 24,
        lift: mean.value,
      }))
      .sort((a, b) => b.lift - a.lift)
      .slice(0, count),
    weekdays: weekdays.map((mean) => mean.value),
  }
}

class Mean {
  private sum = 0
  private weight = 0

  add(value: number, weight: number): void {
    this.sum += value * weight
    this.weight += weight
  }

  get value(): number {
    return this.weight > 0 ? roundHalfUp(this.sum / this.weight, 1) : 0
  }
}
