/*
 * Turns AI usage rows into short texts for cost, token counts and cache use, with missing numbers
 * counted as 0.
 */
import type { AiUsageRow } from '../../../../shared/admin/aiUsageReport.ts'
import { parseNumber } from '../../../../shared/stored.ts'
import { formatNumber } from './format.ts'

export const formatUsd = (amount?: unknown, decimals = 2): string =>
  `$${(parseNumber(amount) ?? 0).toFixed(decimals)}`

type Tokens = Partial<
  Pick<AiUsageRow, 'inputTokens' | 'cacheReadTokens' | 'cacheWriteTokens' | 'outputTokens'>
>

/**
 * Cached tokens are counted beside `inputTokens`, not as a part of it.
 */
const tokensIn = ({ inputTokens = 0, cacheReadTokens = 0, cacheWriteTokens = 0 }: Tokens): number =>
  inputTokens + cacheReadTokens + cacheWriteTokens

export const formatTokens = (row: Tokens): string =>
  `${formatNumber(tokensIn(row))} / ${formatNumber(row.outputTokens)}`

/**
 * With 100 input, 300 cache read and 100 cache write tokens, this is 300 / 500, or '60%'. A row
 * without input gives empty text instead of dividing by zero.
 */
export function cacheHitShare(row: Tokens): string {
  const inputTokens = tokensIn(row)
  return inputTokens > 0 ? `${Math.round(((row.cacheReadTokens ?? 0) / inputTokens) * 100)}%` : ''
}
