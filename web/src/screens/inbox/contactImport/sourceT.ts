import {
  API_SOURCE_NAMES,
  type ImportSourceName,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { formatNumbers } from '../../../i18n/countText.ts'
import { contactImport } from '../../../i18n/en/inbox/contactImport.ts'
import type { MessageKey, Variables } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'

const keysWith = (variant: '.api' | '.one'): Set<string> =>
  new Set(
    Object.keys(contactImport).flatMap((key) => (key.endsWith(variant) ? key.slice(0, -variant.length) : [])),
  )

/** Texts that have another wording for contacts from a tool such as Klaviyo. */
const API_TEXT_KEYS = keysWith('.api')

const PLURAL_TEXT_KEYS = keysWith('.one')

interface Variant {
  /** The contacts come from a tool, not from a file. */
  api?: boolean
  count?: unknown
}

export function importTextKey(key: MessageKey, { api = false, count }: Variant = {}): MessageKey {
  const ofSource = api && API_TEXT_KEYS.has(key) ? `${key}.api` : key
  return (Number(count) === 1 && PLURAL_TEXT_KEYS.has(ofSource) ? `${ofSource}.one` : ofSource) as MessageKey
}

export type ImportTranslator = (key: MessageKey, variables?: Variables, count?: number) => string

/**
 * Translates texts about an import: in the wording for a file or for a tool such as Klaviyo, and with formatted
 * numbers.
 */
export function sourceT(t: T, source: ImportSourceName | null | undefined): ImportTranslator {
  const api = Boolean(source) && source !== 'csv'
  const name = source && source !== 'csv' ? API_SOURCE_NAMES[source] : ''
  return (key, variables, count) =>
    t(importTextKey(key, { api, count }), { name, ...formatNumbers(variables) })
}
