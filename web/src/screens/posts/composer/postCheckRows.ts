/*
 * Turns the result of a post check into four rows in a fixed order, each with a message key for
 * its verdict and a tone.
 */
import type { PostCheckResult } from '../../../../../shared/posts/operations.ts'
import type { MessageKey } from '../../../i18n/messages.ts'

export type PostCheckTone = 'ok' | 'warn' | 'bad'

interface PostCheckRow {
  key: 'brandVoice' | 'hook' | 'cta' | 'riskyClaims'
  verdict: MessageKey
  tone: PostCheckTone
}

/**
 * The top level is tested first. With 3 levels, 2 is ok, 1 is warn and 0 is bad; with a single
 * level, 0 is ok.
 */
function toneOf({ level, levels }: { level: number; levels: number }): PostCheckTone {
  if (level >= levels - 1) return 'ok'
  return level === 0 ? 'bad' : 'warn'
}

/**
 * The brand voice may be missing from the result. Its row stays, with the verdict 'none' and the
 * tone warn.
 */
export function postCheckRows({ brandVoice, hook, cta, riskyClaims }: PostCheckResult): PostCheckRow[] {
  // Exactly 0.5 counts as yes. For the call to action yes is the good answer, for risky claims the
  // bad one.
  const hasNextStep = cta.yes >= 0.5
  const isRisky = riskyClaims.yes >= 0.5
  return [
    {
      key: 'brandVoice',
      verdict: `postCheck.brandVoice.${brandVoice ? (brandVoice.level as 0 | 1 | 2) : 'none'}`,
      tone: brandVoice ? toneOf(brandVoice) : 'warn',
    },
    { key: 'hook', verdict: `postCheck.hook.${hook.level as 0 | 1 | 2}`, tone: toneOf(hook) },
    { key: 'cta', verdict: `postCheck.cta.${hasNextStep ? 'yes' : 'no'}`, tone: hasNextStep ? 'ok' : 'warn' },
    {
      key: 'riskyClaims',
      verdict: `postCheck.risky.${isRisky ? 'yes' : 'no'}`,
      tone: isRisky ? 'bad' : 'ok',
    },
  ]
}
