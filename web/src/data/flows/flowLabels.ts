import { parseNumber } from '../../../../shared/stored.ts'
import { intlLocale } from '../../i18n/intlLocale.ts'
import type { T } from '../../i18n/useT.ts'
import type { AdvancedStepOf, FlowForm } from './flowForm.ts'
import { templateTitleKey } from './flowTemplates.ts'

/** The delays that the editor offers for a follow-up message, in minutes. */
export const FOLLOW_UP_DELAYS = [30, 60, 180, 360, 720, 1380] as const
/** The delays that the editor offers for the answer to a story reply or a story mention, in minutes. */
export const STORY_DELAYS = [0, 1, 2, 5, 10] as const

/**
 * Whether "Answer any word" is switched on. Story replies don't have this switch, even if their `matchAny` is stored as
 * true.
 */
export const hasAnyWordSwitchedOn = ({ matchAny, triggerType }: FlowForm): boolean =>
  matchAny && triggerType !== 'story_reply'

export function defaultFlowName(form: FlowForm, t: T): string {
  const code = form.triggerType === 'ref_link' && form.refCode.trim()
  if (code) return code
  if (hasAnyWordSwitchedOn(form)) {
    return t(form.triggerType === 'comment_keyword' ? 'flows.name.anyComment' : 'flows.name.anyMessage')
  }
  return form.keywords[0] || t(templateTitleKey(form.template))
}

export function delayLabel(minutes: number, t: T): string {
  const choice = FOLLOW_UP_DELAYS.find((delay) => delay === minutes)
  return choice ? t(`flows.delay.${choice}`) : t('flows.delay.minutes', { n: minutes })
}

export const waitLabel = ({ amount, unit }: Pick<AdvancedStepOf<'delay'>, 'amount' | 'unit'>): string =>
  new Intl.NumberFormat(intlLocale(), {
    style: 'unit',
    unit: unit.slice(0, -1),
    unitDisplay: 'long',
  }).format(parseNumber(amount) || 1)
