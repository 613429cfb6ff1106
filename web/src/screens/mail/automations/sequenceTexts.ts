/*
 * Turns automations, triggers, hours and waits into readable text. The functions keep no state:
 * callers pass in `t` and the lists that names are looked up in. A lookup in a list that hasn't
 * loaded gives "…", so that a slow list isn't mistaken for a deleted item.
 */
import type {
  MailSequence,
  SequenceDelay,
  SequenceTrigger,
  SequenceWindow,
} from '../../../../../shared/mail/mailSequences.ts'
import { countText } from '../../../i18n/countText.ts'
import type { T } from '../../../i18n/useT.ts'
import { pad2 } from '../../../utils/pad2.ts'

export interface Named {
  id: string
  name: string
}

/** A list is undefined until it has loaded. */
export interface SequenceLists {
  forms?: Named[]
  tags?: Named[]
  segments?: Named[]
}

/**
 * Has three results: "…" without a list, the name if the id is found, and the "unknown" text if
 * the list has loaded without it.
 */
export function findName(t: T, list: Named[] | undefined, id: string | null | undefined): string {
  if (!list) return '…'
  return list.find((one) => one.id === id)?.name ?? t('seq.trigger.unknown')
}

/** False until the forms have loaded. */
export const isFormGone = (forms: Named[] | undefined, formId: string | null | undefined): boolean =>
  Boolean(forms && formId && formId !== 'any' && !forms.some(({ id }) => id === formId))

/**
 * Any name that isn't empty wins. Callers can pass an empty name on purpose to get the fallback,
 * as `SequenceHead` does for its placeholder.
 */
export function sequenceName(
  t: T,
  { name, kind, formId }: Pick<MailSequence, 'name' | 'kind' | 'formId'>,
  forms?: Named[],
): string {
  if (name) return name
  return kind === 'welcome'
    ? t('seq.list.welcomeFor', { form: findName(t, forms, formId) })
    : t('seq.list.untitled')
}

/**
 * The order of the checks matters. A tag or segment trigger without an id fails its own check and
 * ends at the "missing" text. After that line, only form triggers are left.
 */
export function triggerLine(
  t: T,
  { type, formId, tagId, segmentId }: SequenceTrigger,
  { forms, tags, segments }: SequenceLists,
): string {
  if (type === 'dm') return t('seq.trigger.line.dm')
  if (type === 'tag' && tagId) return t('seq.trigger.line.tag', { tag: findName(t, tags, tagId) })
  if (type === 'segment' && segmentId)
    return t('seq.trigger.line.segment', { segment: findName(t, segments, segmentId) })
  if (type !== 'form') return t('seq.trigger.line.missing')
  // Doesn't catch 'any', which `isFormGone` never reports as gone.
  if (isFormGone(forms, formId)) return t('seq.trigger.formGone')
  return formId === 'any'
    ? t('seq.trigger.line.formAny')
    : t('seq.trigger.line.form', { form: findName(t, forms, formId) })
}

/**
 * Also takes the 24 that `endHourOf` returns for midnight, so the end of a day reads "24:00"
 * rather than "00:00".
 */
export const formatHour = (hour: number): string => `${pad2(hour)}:00`

/** The hour at which the automation stops sending for the day. Midnight is stored as 0, and returned as 24. */
export const endHourOf = ({ to }: SequenceWindow): number => to || 24

/** For example "3 days after the email before". */
export const formatWait = (t: T, { n, unit }: SequenceDelay, isFirst: boolean): string =>
  `${n} ${countText(t, `seq.steps.${unit}`, n)} ${t(isFirst ? 'seq.steps.waitFirst' : 'seq.steps.waitNext')}`
