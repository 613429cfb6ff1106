import { intlLocale } from '../../../i18n/intlLocale.ts'
import { numberFormat } from './statTexts.ts'

/** What a chart's character takes, about: measuring each would cost a layout. */
const CHARACTER_WIDTH = 7

export const textWidth = (texts: string[]): number =>
  CHARACTER_WIDTH * texts.reduce((longest, text) => Math.max(longest, text.length), 0)

export const charactersIn = (width: number): number => Math.floor(width / CHARACTER_WIDTH)

interface StepOptions {
  integer?: boolean
}

/** The next round step: 1, 2, 2.5 or 5 times a power of ten. */
function niceStep(raw: number, { integer = false }: StepOptions = {}): number {
  if (!Number.isFinite(raw) || raw <= 0) return 1
  const magnitude = 10 ** Math.floor(Math.log10(raw))
  const multipliers = integer && magnitude < 10 ? [1, 2, 5] : [1, 2, 2.5, 5]
  const step = (multipliers.find((multiplier) => multiplier >= raw / magnitude - 1e-9) ?? 10) * magnitude
  return integer ? Math.max(1, Math.round(step)) : step
}

interface TickOptions extends StepOptions {
  /** About how many steps. */
  count?: number
  /** The least that the axis spans, so that a line which barely moves looks that way. */
  minSpan?: number
}

interface Ticks {
  /** The lowest first. */
  ticks: number[]
  min: number
  max: number
}

export function niceTicks(
  low: number,
  high: number,
  { count = 4, integer = true, minSpan = integer ? 4 : 0 }: TickOptions = {},
): Ticks {
  if (!Number.isFinite(low) || !Number.isFinite(high)) return { ticks: [], min: 0, max: 1 }
  const [from, to] = widened(Math.min(low, high), Math.max(low, high), integer, minSpan)
  const step = niceStep((to - from) / count, { integer })
  const decimals = Math.max(0, (Number.isInteger(step) ? 0 : 1) - Math.floor(Math.log10(step)))
  const tidy = (value: number) => Number(value.toFixed(Math.min(10, decimals)))
  const min = tidy(Math.floor(from / step + 1e-9) * step)
  const max = tidy(Math.ceil(to / step - 1e-9) * step)
  const ticks: number[] = []
  for (let tick = min; tick <= max + step / 2 && ticks.length < 50; tick = tidy(tick + step)) ticks.push(tick)
  return { ticks, min, max }
}

/** Around its middle, but never from zero and more to below zero. */
function widened(from: number, to: number, integer: boolean, minSpan: number): [number, number] {
  const leastOfOne = integer ? 1 : Math.abs(to) * 0.02 || 1
  const needed = Math.max(minSpan, from === to ? leastOfOne : 0)
  if (to - from >= needed) return [from, to]
  const start = (from + to - needed) / 2
  const raised = from >= 0 ? Math.max(0, start) : start
  return [raised, raised + needed]
}

/** Compact from ten thousand on, where that still tells the ticks apart and is exact. */
export function tickLabels(ticks: number[], locale: string = intlLocale()): string[] {
  const write = (options: Intl.NumberFormatOptions) => ticks.map(numberFormat(locale, options).format)
  const plain = write({ maximumFractionDigits: 2 })
  if (!ticks.some((tick) => Math.abs(tick) >= 10_000)) return plain
  const [first = 0, second = first] = ticks
  const tolerance = Math.abs(second - first) * 0.001
  for (const digits of [0, 1, 2]) {
    const labels = write({ notation: 'compact', maximumFractionDigits: digits })
    const isExact = ticks.every((tick) => Math.abs(compacted(tick, digits) - tick) <= tolerance)
    if (isExact && new Set(labels).size === ticks.length) return labels
  }
  return plain
}

/** What is left of a number that is written in thousands, millions … with so many digits. */
function compacted(value: number, digits: number): number {
  const unit = 1000 ** Math.floor(Math.log10(Math.abs(value) || 1) / 3)
  return (Math.round((value / unit) * 10 ** digits) / 10 ** digits) * unit
}

/** After how many bars the next label has room. */
export const labelEvery = (slot: number, width: number): number =>
  slot > 0 ? Math.max(1, Math.ceil(width / slot)) : 1
