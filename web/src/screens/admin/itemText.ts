/*
 * Connects the shared builders of admin item texts to the web app's translations and number
 * format. The first three functions wrap a shared one with a translator made from `t`. The others
 * build log lines, dialog values and sender statuses here.
 */
import {
  csvConsentLines as consentLines,
  type ImportConsent,
  type ItemTexts,
  adminItemText as itemText,
  importSourceLabel as sourceLabel,
  type Translator,
} from '../../../../shared/admin/itemText.ts'
import type { AdminLogEntry, AdminTodoItem } from '../../../../shared/admin/overview.ts'
import { escapePlaceholders } from '../../../../shared/fillPlaceholders.ts'
import { type Stored, toRecord } from '../../../../shared/stored.ts'
import { knownText } from '../../i18n/knownText.ts'
import type { MessageKey } from '../../i18n/messages.ts'
import type { T } from '../../i18n/useT.ts'
import { formatNumber } from './format.ts'

const createTranslator = (t: T): Translator => ({
  // The shared code passes keys as plain strings, so the cast means that the compiler does not
  // check them.
  t: (key, values) => t(key as MessageKey, values),
  formatNumber,
})

export const adminItemText = (t: T, item: AdminTodoItem): ItemTexts => itemText(createTranslator(t), item)
export const csvConsentLines = (t: T, consent: ImportConsent): string[] =>
  consentLines(createTranslator(t), consent)
export const importSourceLabel = (t: T, source?: string): string => sourceLabel(createTranslator(t), source)

/**
 * The reason is translated first and then filled into the line for the kind. Without a reason the
 * variable is left out.
 */
export function autoLogLine(t: T, { kind, data, summary }: AdminLogEntry): string {
  const { reason, ...others } = toRecord(data)
  const why = reason ? { reason: knownText(t, `adminDash.closeReason.${reason}`, String(reason)) } : {}
  return knownText(t, `adminDash.log.${kind}`, summary, { ...others, ...why })
}

/**
 * `estimate` and `people` are taken out to be formatted, so 1840 becomes '1,840' and a missing one
 * '0'. `workspace` comes after the spread and so wins over a field of that name in `data`.
 * Escaping keeps braces in customer texts from being filled in as placeholders.
 */
export function itemTextVars({ data, wsName = '' }: AdminTodoItem): Stored {
  const { estimate, people, ...others } = toRecord(data)
  return escapePlaceholders({
    ...others,
    workspace: wsName,
    estimate: formatNumber(estimate),
    people: formatNumber(people),
  })
}

export const senderStatusText = (t: T, status: string): string =>
  knownText(t, `email.status.${status}`, status)
