/**
 * Turns an hour of the day into the height of the sun, a part of the day and a sky, each worked
 * out from the hour by itself.
 */
const SUNRISE = 6
const SUNSET = 20

type DayPart = 'morning' | 'afternoon' | 'evening'

interface HeroScene {
  /** The height of the sun: 0 at the horizon, 1 at its highest. */
  lift: number
  part: DayPart
  sky: 'night' | 'dawn' | 'day' | 'gold' | 'dusk'
}

export function heroScene(hour: number): HeroScene {
  // Hours outside the day are clamped, so 4 counts as 6 and gives 0, while 13 gives sin(π/2) = 1.
  const hoursSinceSunrise = Math.min(SUNSET, Math.max(SUNRISE, hour)) - SUNRISE
  return {
    lift: Math.sin((hoursSinceSunrise / (SUNSET - SUNRISE)) * Math.PI),
    part: partOf(hour),
    sky: skyOf(hour),
  }
}

function partOf(hour: number): DayPart {
  if (hour < 5) return 'evening'
  if (hour < 12) return 'morning'
  return hour < 18 ? 'afternoon' : 'evening'
}

function skyOf(hour: number): HeroScene['sky'] {
  if (hour < 5 || hour > 21) return 'night'
  if (hour < 8) return 'dawn'
  if (hour < 16) return 'day'
  return hour < 19 ? 'gold' : 'dusk'
}
