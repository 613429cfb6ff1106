import { intlLocale } from '../../../i18n/intlLocale.ts'
import { numberFormat } from './statTexts.ts'

/** Approximate width of a character in a chart, in pixels. */
const CHARACTER_WIDTH = 7

export const textWidth = (texts: string[]): number =>
  CHARACTER_WIDTH * texts.reduce((longest, text) => Math.max(longest, text.length), 0)

export const countFittingCharacters = (width: number): number => Math.floor(width / CHARACTER_WIDTH)

interface StepOptions {
  integer?: boolean
}

/** Rounds a step up to 1, 2, 2.5 or 5 times a power of ten. With `integer`, the result is a whole number. */
function niceStep(raw: number, { integer = false }: StepOptions = {}): number {
  if (!Number.isFinite(raw) || raw <= 0) return 1
  const magnitude = 10 ** Math.floor(Math.log10(raw))
  const multipliers = integer && magnitude < 10 ? [1, 2, 5] : [1, 2, 2.5, 5]
  const step = (multipliers.find((multiplier) => multiplier >= raw / magnitude - 1e-9) ?? 10) * magnitude
  return integer ? Math.max(1, Math.round(step)) : step
}

interface TickOptions extends StepOptions {
  count?: number
  /** The smallest range of the axis, so that a tiny change doesn't look steep. */
  minSpan?: number
}

interface Ticks {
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
  const [from, to] = widenRange(Math.min(low, high), Math.max(low, high), integer, minSpan)
  const step = niceStep((to - from) / count, { integer })
  const decimals = Math.max(0, (Number.isInteger(step) ? 0 : 1) - Math.floor(Math.log10(step)))
  const round = (value: number) => Number(value.toFixed(Math.min(10, decimals)))
  const min = round(Math.floor(from / step + 1e-9) * step)
  const max = round(Math.ceil(to / step - 1e-9) * step)
  const ticks: number[] = []
  for (let tick = min; tick <= max + step / 2 && ticks.length < 50; tick = round(tick + step))
    ticks.push(tick)
  return { ticks, min, max }
}

/** Widens a range that is too narrow. A range without negative numbers stays at 0 or above. */
function widenRange(from: number, to: number, integer: boolean, minSpan: number): [number, number] {
  const spanOfOneValue = integer ? 1 : Math.abs(to) * 0.02 || 1
  const neededSpan = Math.max(minSpan, from === to ? spanOfOneValue : 0)
  if (to - from >= neededSpan) return [from, to]
  const start = (from + to - neededSpan) / 2
  const raised = from >= 0 ? Math.max(0, start) : start
  return [raised, raised + neededSpan]
}

/** Uses compact labels such as "12K" for large numbers, unless these would be inexact or repeated. */
export function tickLabels(ticks: number[], locale: string = intlLocale()): string[] {
  const formatAll = (options: Intl.NumberFormatOptions) => ticks.map(numberFormat(locale, options).format)
  const plain = formatAll({ maximumFractionDigits: 2 })
  if (!ticks.some((tick) => Math.abs(tick) >= 10_000)) return plain
  const [first = 0, second = first] = ticks
  const tolerance = Math.abs(second - first) * 0.001
  for (const digits of [0, 1, 2]) {
    const labels = formatAll({ notation: 'compact', maximumFractionDigits: digits })
    const isExact = ticks.every((tick) => Math.abs(roundCompact(tick, digits) - tick) <= tolerance)
    if (isExact && new Set(labels).size === ticks.length) return labels
  }
  return plain
}

/** Rounds like a compact label with `digits` decimals: with one, 12,345 becomes 12,300. */
function roundCompact(value: number, digits: number): number {
  const unit = 1000 ** Math.floor(Math.log10(Math.abs(value) || 1) / 3)
  return (Math.round((value / unit) * 10 ** digits) / 10 ** digits) * unit
}

/**
 * Returns 1 if every bar has room for a label, 3 if only every third has. `slot` is the width of a bar with its gap,
 * and `width` that of the longest label.
 */
export const labelEvery = (slot: number, width: number): number =>
  slot > 0 ? Math.max(1, Math.ceil(width / slot)) : 1
