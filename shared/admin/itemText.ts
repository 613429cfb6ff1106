/*
 * Builds the texts that operators see for an item on the admin to-do list. `adminItemText` looks
 * up the builder for the item's kind, which formats values, picks extra lines and may choose other
 * i18n keys; the result is then merged with the raw data and translated. Item data has no fixed
 * shape, so the builders parse the fields they depend on and fall back where a code is unknown.
 */
import { CHANNEL_LABELS } from '../channels/channelSpecs.ts'
import { escapePlaceholders } from '../fillPlaceholders.ts'
import {
  parseList,
  parseNonEmptyText,
  parseNumber,
  parseText,
  parseTextOrEmpty,
  type Stored,
  toList,
  toRecord,
} from '../stored.ts'
import type { AdminTodoItem } from './overview.ts'

/** The client and the backend each pass their own i18n functions. */
export interface Translator {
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

export interface ImportConsent {
  how?: string
  /** The owner's description of how these people agreed to get e-mails, if `how` is "other". */
  howText?: string
  lastEmailed?: string
  /** Numbers of subscribed rows, with and without a sign-up date. */
  withTime?: number
  noTime?: number
  leftOut?: boolean
  /** How some contacts without a sign-up date signed up, in the owner's words. `row` counts from 0. */
  records?: { row: number; email: string; text: string }[]
}

export interface ItemTexts {
  title: string
  text: string
  lines: string[]
  why: string
  /** What the item's buttons do. */
  does: string
}

/** `title` and `text` are the last parts of i18n keys. */
interface ItemTextParts {
  values?: Stored
  lines?: string[]
  why?: string
  title?: string
  text?: string
}

/**
 * A builder returns only what differs from the defaults. `adminItemText` fills in the keys `title`
 * and `text` and empty values for the rest.
 */
type ItemTextBuilder = (translator: Translator, data: Stored) => ItemTextParts

/**
 * Relies on the rule that `t` returns the key itself when it has no text.
 */
const hasText = ({ t }: Translator, key: string): boolean => t(key) !== key

/**
 * Translates a stored code, such as a pause reason. A code without a translation is shown as it
 * is, so a new code stays visible to operators; `fallback` is used only when there is no code at
 * all.
 */
function textFor(translator: Translator, keyGroup: string, code: unknown, fallback = '?'): string {
  const known = parseNonEmptyText(code)
  if (!known) return fallback
  const key = `adminDash.${keyGroup}.${known}`
  return hasText(translator, key) ? translator.t(key) : known
}

/**
 * Keeps the field names, so the formatted numbers replace the raw ones when `adminItemText` merges
 * them.
 */
const formatNumbers = ({ formatNumber }: Translator, data: Stored, ...names: string[]): Stored =>
  Object.fromEntries(names.map((name) => [name, formatNumber(data[name])]))

const platformLabel = (platform: unknown): string => {
  const id = parseNonEmptyText(platform) ?? '?'
  // `Object.hasOwn` keeps an id such as `constructor` from finding an inherited property instead
  // of a label.
  return Object.hasOwn(CHANNEL_LABELS, id) ? CHANNEL_LABELS[id as keyof typeof CHANNEL_LABELS] : id
}

const DOMAIN_TEXTS: Record<string, string> = { broken: 'Broken', removing: 'Removing' }

const ITEM_TEXT_BUILDERS: Partial<Record<string, ItemTextBuilder>> = {
  alert(translator, { lines, count }) {
    const times = parseNumber(count) ?? 0
    // A count of 1 or a missing count adds no line; a count of 3 adds one line with the formatted
    // 3.
    const repeated =
      times > 1 ? [translator.t('adminDash.item.alert.times', { n: translator.formatNumber(times) })] : []
    return { lines: [...parseList(lines, parseNonEmptyText), ...repeated] }
  },

  campaign_paused: (translator, data) => ({
    values: {
      ...formatNumbers(translator, data, 'sent', 'hard', 'complained', 'unsubs'),
      reason: textFor(translator, 'pause', data.reason),
    },
  }),

  campaign_review(translator, data) {
    // `first_large` is left out of the list, so a campaign with no other reason gets no extra
    // line.
    const others = parseList(data.reasons, parseNonEmptyText).filter((reason) => reason !== 'first_large')
    return {
      values: formatNumbers(translator, data, 'estimate', 'over'),
      lines: others.length > 0 ? [others.join(', ')] : [],
    }
  },

  // `csv` decides the form of the item. With it, the consent lines and the source are added, and
  // the text key is `textApi` for a source other than `csv`, or `textCsv` if the source is `csv`
  // or missing. Without it, the default key `text` is used and there are no lines.
  import_review(translator, data) {
    const { csv, source, why } = data
    return {
      values: {
        ...formatNumbers(translator, data, 'people', 'total', 'invalid', 'cleaned'),
        ...(csv ? { source: importSourceLabel(translator, source) } : {}),
      },
      lines: csv ? csvConsentLines(translator, toRecord(csv)) : [],
      why: translator.t('adminDash.why.label', {
        why: translator.t(
          `adminDash.why.${parseTextOrEmpty(why)}`,
          formatNumbers(translator, data, 'max', 'cap'),
        ),
      }),
      ...(csv ? { text: source && source !== 'csv' ? 'textApi' : 'textCsv' } : {}),
    }
  },

  sequence_paused: (translator, data) => ({
    values: {
      ...formatNumbers(translator, data, 'enrolled'),
      reason: textFor(translator, 'pause', data.reason),
    },
  }),

  sender_review: (translator, { status, reason }) => ({
    values: { status: status || 'review', reason: textFor(translator, 'senderReason', reason) },
  }),

  // The e-mail address stands in for a missing name. Empty details are dropped before joining, so
  // no separator is left hanging.
  access_request: (_translator, { name, email, company, website, reason }) => ({
    values: {
      name: name || email,
      details: parseList([email, company, website], parseNonEmptyText).join(' · '),
    },
    lines: reason ? [`"${reason}"`] : [],
  }),

  channel_expired: (translator, { reason, ownerEmail, platform }) => ({
    values: {
      reason: textFor(translator, 'channelReason', reason, ''),
      owner: ownerEmail || '?',
      platform: platformLabel(platform),
    },
  }),

  failed_posts(translator, data) {
    // The first error goes into the item's text and the others become lines, so none is shown
    // twice. Without errors, the text gets "?".
    const [error = '?', ...others] = parseList(data.errors, parseNonEmptyText)
    return {
      values: { ...formatNumbers(translator, data, 'count'), platform: platformLabel(data.platform), error },
      lines: others,
      ...(data.count === 1 ? { title: 'titleOne' } : {}),
    }
  },

  page_reports: (translator, data) => ({
    values: formatNumbers(translator, data, 'count'),
    ...(data.count === 1 ? { title: 'titleOne' } : {}),
  }),

  mail_domain(translator, data) {
    // A state other than `broken` or `removing` is treated as waiting, and so gives `titleWaiting`
    // and `textWaiting`.
    const state = DOMAIN_TEXTS[parseTextOrEmpty(data.state)] ?? 'Waiting'
    return { values: formatNumbers(translator, data, 'days'), title: `title${state}`, text: `text${state}` }
  },
}

export function adminItemText(translator: Translator, item: AdminTodoItem): ItemTexts {
  // `t` is called apart from its object, here and in `csvConsentLines`, so an implementation must
  // not depend on `this`.
  const { t } = translator
  const { kind, wsName = '', fallback } = item
  const data = toRecord(item.data)
  const prefix = `adminDash.item.${kind}`
  // `mail_domain` has no `title`, but one for each state, such as `titleBroken`.
  if (!hasText(translator, `${prefix}.title`) && !hasText(translator, `${prefix}.titleBroken`)) {
    // A kind without texts shows the title and text that came with the item, or at least the name
    // of the kind.
    return { title: fallback?.title || kind, text: fallback?.text ?? '', lines: [], why: '', does: '' }
  }
  // Kinds without a builder, such as `inbox`, are normal and use the default keys with the raw
  // data.
  const buildParts = Object.hasOwn(ITEM_TEXT_BUILDERS, kind) ? ITEM_TEXT_BUILDERS[kind] : undefined
  const {
    values,
    lines = [],
    why = '',
    title = 'title',
    text = 'text',
  } = buildParts?.(translator, data) ?? {}
  // The order decides which value wins: the builder's values come last, so a formatted `count`
  // replaces the raw one, and `workspace` replaces a field of that name in the data.
  const allValues = escapePlaceholders({ ...data, workspace: wsName, ...values })
  const does = `${prefix}.does`
  return {
    title: t(`${prefix}.${title}`, allValues),
    text: hasText(translator, `${prefix}.${text}`) ? t(`${prefix}.${text}`, allValues) : '',
    lines,
    why,
    does: hasText(translator, does) ? t(does) : '',
  }
}

/**
 * Describes how the contacts of an import agreed to get e-mails. The line with the dates is always
 * there; the others appear only when their field is filled in.
 */
export function csvConsentLines(translator: Translator, csv: ImportConsent): string[] {
  const { t, formatNumber } = translator
  const { how, howText, lastEmailed, withTime, noTime, leftOut, records } = csv
  const description = howText ? ` ("${howText}")` : ''
  return [
    ...(how ? [t('adminDash.csv.how', { how: t(`adminDash.csv.how.${how}`) + description })] : []),
    ...(lastEmailed ? [t('adminDash.csv.last', { last: t(`adminDash.csv.last.${lastEmailed}`) })] : []),
    t('adminDash.csv.dates', { withTime: formatNumber(withTime), noTime: formatNumber(noTime) }),
    ...(leftOut ? [t('adminDash.csv.leftOut')] : []),
    ...toList(records).map((record) => {
      const { row, email, text } = toRecord(record)
      // Rows count from 0 in the data and from 1 on screen, so row 0 is shown as 1. A row that
      // can't be read is also shown as 1.
      return t('adminDash.csv.record', {
        row: formatNumber((parseNumber(row) ?? 0) + 1),
        email: parseText(email) ?? '',
        text: parseText(text) ?? '',
      })
    }),
  ]
}

/** Old imports without a source came from Mailchimp. */
export const importSourceLabel = (translator: Translator, source: unknown): string =>
  textFor(translator, 'source', source || 'mailchimp')
