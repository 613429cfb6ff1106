import { TZDate } from '@date-fns/tz'
import type { MainLanguage } from '../../../shared/locales.ts'

const CLASSES = {
  en: ['Haircut', 'Colour and cut', 'Morning yoga'],
  sv: ['Klippning', 'Färg och klippning', 'Morgonyoga'],
}

/** When the classes begin: how many days from today, and at which hour. */
const STARTS = [
  [1, 10],
  [3, 14],
  [8, 7],
] as const

export interface Class {
  title: string
  startsAt: Date
}

export function listClasses(language: MainLanguage, zone: string, now: number): Class[] {
  const today = new TZDate(now, zone)
  return STARTS.map(([days, hour], index) => {
    const localStart = new TZDate(today.getFullYear(), today.getMonth(), today.getDate() + days, hour, zone)
    return { title: CLASSES[language][index] as string, startsAt: new Date(localStart.getTime()) }
  })
}

/** The amounts are in minor units, such as öre. */
export const PRODUCTS = {
  en: [
    { title: 'Gift card', amount: 50_000, currency: 'sek' },
    { title: 'Shampoo', amount: 24_900, currency: 'sek' },
    { title: 'Online course', amount: 4900, currency: 'eur' },
  ],
  sv: [
    { title: 'Presentkort', amount: 50_000, currency: 'sek' },
    { title: 'Schampo', amount: 24_900, currency: 'sek' },
    { title: 'Onlinekurs', amount: 4900, currency: 'eur' },
  ],
}
