import { CHANNEL_LABELS } from '../channels/channelSpecs.ts'
import { asWritten } from '../fillText.ts'
import {
  filledTextOf,
  itemsOf,
  listOf,
  numberOf,
  plainTextOf,
  recordOf,
  type Stored,
  textOf,
} from '../stored.ts'
import type { AdminTodoItem } from './overview.ts'

/** The i18n functions that item texts need. The client and the backend's e-mails each pass their own. */
export interface Wording {
  /** Returns the key itself if it has no text. */
  t(key: string, values?: Stored): string
  formatNumber(value: unknown): string
}

const ITEM_KINDS = [
  'alert',
  'campaign_paused',
  'campaign_review',
  'import_review',
  'sequence_paused',
  'sender_review',
  'mail_domain',
  'access_request',
  'inbox',
  'channel_expired',
  'failed_posts',
  'page_link_flagged',
  'page_reports',
] as const

export type AdminItemKind = (typeof ITEM_KINDS)[number]

/** A workspace owner's answers about how the contacts of an imported file agreed to get e-mails. */
export interface ImportConsent {
  how?: string
  /** The owner's description, if `how` is "other". */
  howText?: string
  lastEmailed?: string
  /**
   * Columns of the file that concern consent. `means` says what a "yes" there stands for: `wants`, `refuses` or
   * `other`.
   */
  columns?: { column: string; means: string }[]
  /** Numbers of subscribed rows, with and without a sign-up date. */
  withTime?: number
  noTime?: number
  /** Whether the contacts without a sign-up date were imported without consent to e-mails. */
  leftOut?: boolean
  /** The owner's evidence that contacts without a date did sign up. `row` counts from 0. */
  records?: { row: number; email: string; text: string }[]
}

export interface ItemTexts {
  title: string
  text: string
  lines: string[]
  why: string
  does: string
}

/** What differs from the default texts of an item kind. `title` and `text` are the last parts of i18n keys. */
interface Particulars {
  values?: Stored
  lines?: string[]
  why?: string
  title?: string
  text?: string
}

type Teller = (wording: Wording, data: Stored) => Particulars

const hasText = ({ t }: Wording, key: string): boolean => t(key) !== key

/** The text for a code, or the code itself if it has none, such as one of a newer backend. */
function textFor(wording: Wording, family: string, code: unknown, otherwise = '?'): string {
  const known = filledTextOf(code)
  if (!known) return otherwise
  const key = `adminDash.${family}.${known}`
  return hasText(wording, key) ? wording.t(key) : known
}

const formatted = ({ formatNumber }: Wording, data: Stored, ...names: string[]): Stored =>
  Object.fromEntries(names.map((name) => [name, formatNumber(data[name])]))

const platformLabel = (platform: unknown): string => {
  const id = filledTextOf(platform) ?? '?'
  return Object.hasOwn(CHANNEL_LABELS, id) ? CHANNEL_LABELS[id as keyof typeof CHANNEL_LABELS] : id
}

const DOMAIN_TEXTS: Record<string, string> = { broken: 'Broken', removing: 'Removing' }

const TELLERS: Partial<Record<string, Teller>> = {
  alert(wording, { lines, count }) {
    const times = numberOf(count) ?? 0
    const repeated =
      times > 1 ? [wording.t('adminDash.item.alert.times', { n: wording.formatNumber(times) })] : []
    return { lines: [...itemsOf(lines, filledTextOf), ...repeated] }
  },

  campaign_paused: (wording, data) => ({
    values: {
      ...formatted(wording, data, 'sent', 'hard', 'complained', 'unsubs'),
      reason: textFor(wording, 'pause', data.reason),
    },
  }),

  campaign_review(wording, data) {
    const others = itemsOf(data.reasons, filledTextOf).filter((reason) => reason !== 'first_large')
    const isTogether = Number(data.estimate) <= Number(data.over)
    return {
      values: formatted(wording, data, 'estimate', 'over'),
      lines: others.length > 0 ? [others.join(', ')] : [],
      text: data.isAfterBad ? 'textAfterBad' : isTogether ? 'textTogether' : undefined,
    }
  },

  import_review(wording, data) {
    const { csv, source, why } = data
    return {
      values: {
        ...formatted(wording, data, 'people', 'total', 'invalid', 'cleaned'),
        ...(csv ? { source: importSourceLabel(wording, source) } : {}),
      },
      lines: csv ? csvConsentLines(wording, recordOf(csv)) : [],
      why: wording.t('adminDash.why.label', {
        why: wording.t(`adminDash.why.${plainTextOf(why)}`, formatted(wording, data, 'max', 'cap')),
      }),
      ...(csv ? { text: source && source !== 'csv' ? 'textApi' : 'textCsv' } : {}),
      ...(source === 'members' ? { title: 'titleMembers', text: 'textMembers' } : {}),
    }
  },

  sequence_paused: (wording, data) => ({
    values: { ...formatted(wording, data, 'enrolled'), reason: textFor(wording, 'pause', data.reason) },
  }),

  sender_review: (wording, { status, reason }) => ({
    values: { status: status || 'review', reason: textFor(wording, 'senderReason', reason) },
  }),

  access_request: (_wording, { name, email, company, website, reason }) => ({
    values: {
      name: name || email,
      details: itemsOf([email, company, website], filledTextOf).join(' · '),
    },
    lines: reason ? [`"${reason}"`] : [],
  }),

  channel_expired: (wording, { reason, ownerEmail, platform }) => ({
    values: {
      reason: textFor(wording, 'channelReason', reason, ''),
      owner: ownerEmail || '?',
      platform: platformLabel(platform),
    },
  }),

  failed_posts(wording, data) {
    const [error = '?', ...others] = itemsOf(data.errors, filledTextOf)
    return {
      values: { ...formatted(wording, data, 'count'), platform: platformLabel(data.platform), error },
      lines: others,
      ...(data.count === 1 ? { title: 'titleOne' } : {}),
    }
  },

  page_reports: (wording, data) => ({
    values: formatted(wording, data, 'count'),
    ...(data.count === 1 ? { title: 'titleOne' } : {}),
  }),

  mail_domain(wording, data) {
    const state = DOMAIN_TEXTS[plainTextOf(data.state)] ?? 'Waiting'
    return { values: formatted(wording, data, 'days'), title: `title${state}`, text: `text${state}` }
  },
}

/** The texts of a to-do item. An unknown kind gets the backend's `fallback`. */
export function adminItemText(wording: Wording, item: AdminTodoItem): ItemTexts {
  const { t } = wording
  const { kind, wsName = '', fallback } = item
  const data = recordOf(item.data)
  const prefix = `adminDash.item.${kind}`
  if (!hasText(wording, `${prefix}.title`) && !hasText(wording, `${prefix}.titleBroken`)) {
    return { title: fallback?.title || kind, text: fallback?.text ?? '', lines: [], why: '', does: '' }
  }
  const teller = Object.hasOwn(TELLERS, kind) ? TELLERS[kind] : undefined
  const { values, lines = [], why = '', title = 'title', text = 'text' } = teller?.(wording, data) ?? {}
  const all = asWritten({ ...data, workspace: wsName, ...values })
  const does = `${prefix}.does`
  return {
    title: t(`${prefix}.${title}`, all),
    text: hasText(wording, `${prefix}.${text}`) ? t(`${prefix}.${text}`, all) : '',
    lines,
    why,
    does: hasText(wording, does) ? t(does) : '',
  }
}

/** Lists the owner's answers about consent, one sentence each. */
export function csvConsentLines(wording: Wording, csv: ImportConsent): string[] {
  const { t, formatNumber } = wording
  const { how, howText, lastEmailed, columns, withTime, noTime, leftOut, records } = csv
  const said = howText ? ` ("${howText}")` : ''
  return [
    ...(how ? [t('adminDash.csv.how', { how: t(`adminDash.csv.how.${how}`) + said })] : []),
    ...(lastEmailed ? [t('adminDash.csv.last', { last: t(`adminDash.csv.last.${lastEmailed}`) })] : []),
    ...listOf(columns).map((entry) => {
      const { column, means } = recordOf(entry)
      return t('adminDash.csv.column', {
        column: plainTextOf(column),
        means: t(`adminDash.csv.column.${plainTextOf(means)}`),
      })
    }),
    t('adminDash.csv.dates', { withTime: formatNumber(withTime), noTime: formatNumber(noTime) }),
    ...(leftOut ? [t('adminDash.csv.leftOut')] : []),
    ...listOf(records).map((record) => {
      const { row, email, text } = recordOf(record)
      return t('adminDash.csv.record', {
        row: formatNumber((numberOf(row) ?? 0) + 1),
        email: textOf(email) ?? '',
        text: textOf(text) ?? '',
      })
    }),
  ]
}

/** The name of an import's source. Old records don't have one: they all came from Mailchimp. */
export const importSourceLabel = (wording: Wording, source: unknown): string =>
  textFor(wording, 'source', source || 'mailchimp')
