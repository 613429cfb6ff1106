/** Currencies whose amounts are stored in whole units. All others are stored in hundredths, such as cents. */
const ZERO_DECIMAL_CURRENCIES = new Set(
  'bif clp djf gnf jpy kmf krw mga pyg rwf ugx vnd vuv xaf xof xpf'.split(' '),
)

export function minorToMajor(amount: unknown, currency: string): number {
  const stored = Number(amount) || 0
  return ZERO_DECIMAL_CURRENCIES.has(currency.toLowerCase()) ? stored : stored / 100
}

export function formatMoney(amount: unknown, currency = 'usd', locale = 'en'): string {
  const code = (currency || 'usd').toUpperCase()
  const value = minorToMajor(amount, code)
  const digits = Number.isInteger(value) ? 0 : 2
  try {
    return new Intl.NumberFormat(locale, {
      style: 'currency',
      currency: code,
      minimumFractionDigits: digits,
      maximumFractionDigits: digits,
    }).format(value)
  } catch {
    return `${value} ${code}`
  }
}

/**
 * The currency with the highest stored amount, and this amount. Nothing is converted: 900 kronor count as more than 500
 * euros. Null if no amount is above 0.
 */
export function largestCurrencyEntry(
  amounts: Record<string, unknown> | null | undefined,
): [string, number] | null {
  let largest: [string, number] | null = null
  for (const [currency, stored] of Object.entries(amounts ?? {})) {
    const amount = Number(stored)
    if (amount > (largest?.[1] ?? 0)) largest = [currency, amount]
  }
  return largest
}
