import {
  API_SOURCE_NAMES,
  type ImportSourceName,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { intlLocale } from '../../../i18n/intlLocale.ts'
import type { MessageKey, Variables } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'

/** Texts that speak of "the file", and have another wording for what was fetched from a tool. */
const API_TEXT_KEYS = new Set(
  (
    'found.noTime found.unsubscribed spot.title tags.title result.partial result.failedWhy.stuck ' +
    'result.failedWhy.fields_changed result.failedWhy.file_missing result.failedWhy.file_changed result.another ' +
    'reason.duplicate reason.unsubscribed_in_file reason.pending_in_file reason.unknown_status reason.failed'
  )
    .split(' ')
    .map((name) => `import.${name}`),
)

/** Texts that have another wording for exactly one. */
const PLURAL_TEXT_KEYS = new Set(
  (
    'api.allCount api.listCount list.rows map.local found.title found.ready found.noTime found.noTime.api found.existing ' +
    'found.unsubscribed found.unsubscribed.api found.cleaned found.notAccepted found.pending found.invalid ' +
    'found.duplicate last.old spot.title spot.title.api spot.showFew run progress result.partial result.partial.api ' +
    'result.created result.merged result.consents result.savedUnsubscribed result.savedBlocked result.left ' +
    'result.dropped'
  )
    .split(' ')
    .map((name) => `import.${name}`),
)

interface Variant {
  /** The contacts come from a tool, not from a file. */
  api?: boolean
  count?: unknown
}

export function importTextKey(key: MessageKey, { api = false, count }: Variant = {}): MessageKey {
  const ofSource = api && API_TEXT_KEYS.has(key) ? `${key}.api` : key
  const isOne = count !== undefined && Number(count) === 1
  return (isOne && PLURAL_TEXT_KEYS.has(ofSource) ? `${ofSource}.one` : ofSource) as MessageKey
}

export type SourceT = (key: MessageKey, variables?: Variables, count?: number) => string

/** Texts as they read for what is imported from `source`, with their numbers written as people read them. */
export function sourceT(t: T, source: ImportSourceName | null | undefined): SourceT {
  const api = Boolean(source) && source !== 'csv'
  const name = source && source !== 'csv' ? API_SOURCE_NAMES[source] : ''
  return (key, variables, count) => t(importTextKey(key, { api, count }), { name, ...readable(variables) })
}

const readable = (variables: Variables = {}): Variables =>
  Object.fromEntries(
    Object.entries(variables).map(([name, value]) => [
      name,
      typeof value === 'number' ? value.toLocaleString(intlLocale()) : value,
    ]),
  )
