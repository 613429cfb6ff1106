/*
 * Sends each operator a morning e-mail with what waits for them. The job runs on the operator's
 * own record, whose `morningAt` holds the time of the next e-mail. A run builds the overview in
 * the operator's language, turns its to-do items into plain text grouped by priority, and hands
 * the mail to the outbox together with the write that moves `morningAt` on. If nothing waits, the
 * e-mail still goes out and says so.
 */
import { adminItemText } from '../../../shared/admin/itemText.ts'
import { type AdminTodoItem, TODO_PRIORITY_NAMES, type TodoPriority } from '../../../shared/admin/overview.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { parseDate } from '../../../shared/stored.ts'
import { toSingleLine } from '../../../shared/toSingleLine.ts'
import { truncate } from '../../../shared/truncate.ts'
import { DEFAULT_TIMEZONE } from '../../../shared/workspaces/workspaces.ts'
import { patchFields } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import { findNextTime } from '../../findNextTime.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Mail } from '../../outbox/outbox.ts'
import { pathUrl } from '../../outbox/screenUrl.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { createTranslator } from './createTranslator.ts'
import { buildOverview } from './overview.ts'
import { getRevenue } from './revenue.ts'

interface Texts {
  subject(count: number): string
  none: string
  more(count: number): string
  open: string
  groups: Record<TodoPriority, string>
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    subject: (count) => (count === 1 ? '1 thing waits for you' : `${count} things wait for you`),
    none: 'Nothing waits for you right now.',
    more: (count) => `And ${count} more.`,
    open: 'Open the desk',
    groups: { urgent: 'Urgent', normal: 'Waiting for you', low: 'When you have time' },
  },
  sv: {
    subject: (count) => (count === 1 ? '1 sak väntar på dig' : `${count} saker väntar på dig`),
    none: 'Inget väntar på dig just nu.',
    more: (count) => `Och ${count} till.`,
    open: 'Öppna översikten',
    groups: { urgent: 'Bråttom', normal: 'Väntar på dig', low: 'När du har tid' },
  },
}

/**
 * The first limit counts the items of all groups together. The second counts the characters of one
 * item, with its heading and lines.
 */
const MAX_ITEMS = 60
const MAX_ITEM_LENGTH = 600

const AT_SEVEN = { hour: 7, minute: 0 }

/**
 * `dueAt` returns milliseconds. A `morningAt` that can't be parsed counts as 0, which has long
 * passed, so the job is due at once.
 */
export const morningMailJob = (services: Services): Job => ({
  path: /^platformAdmins\/[^/]+$/,
  // A new operator has no `morningAt` yet. The first run only schedules their first e-mail.
  dueAt: ({ morningAt }) => parseDate(morningAt)?.getTime() ?? 0,
  async run(path) {
    const { records, accounts, outbox, clock } = services
    const uid = idInPath(path)
    const isDue = records.get(path)?.morningAt !== undefined
    const language = mainLanguageOf(records, `users/${uid}`)
    // Called only to store this month's revenue, for the history on the operators' desk.
    if (isDue) getRevenue(services, language, false)
    const items = isDue ? (buildOverview(services, language).items ?? []) : []
    // Falsy on the first run and for an account without an e-mail address. No mail is sent then,
    // but `morningAt` is still set, because the job would otherwise stay due.
    const to = isDue && accounts.get(uid)?.email
    outbox.sendAll(
      to ? [{ to, ...buildMorningMail(services, items, language) }] : [],
      patchFields(path, { morningAt: findNextTime(clock.now(), DEFAULT_TIMEZONE, AT_SEVEN, () => true) }),
    )
  },
})

function buildMorningMail(
  services: Services,
  items: AdminTodoItem[],
  language: MainLanguage,
): Omit<Mail, 'to'> {
  const texts = TEXTS[language]
  const translator = createTranslator(language)
  // The limit is applied before the items are split by priority. `buildOverview` has sorted them
  // by priority, so those cut off are the ones that matter least. A priority without items gets no
  // heading.
  const groups = TODO_PRIORITY_NAMES.flatMap((priority) => {
    const lines = items
      .slice(0, MAX_ITEMS)
      .filter((item) => item.priority === priority)
      .map((item) => {
        const { title, text, lines } = adminItemText(translator, item)
        // An item that belongs to no workspace gets its title alone, without a colon.
        const heading = [item.wsName, title].filter(Boolean).join(': ')
        return truncate(
          [`• ${heading}`, text, ...lines].filter(Boolean).map(toSingleLine).join('\n'),
          MAX_ITEM_LENGTH,
        )
      })
    return lines.length > 0 ? [[texts.groups[priority].toUpperCase(), ...lines].join('\n\n')] : []
  })
  // With 75 items, the mail shows 60 and ends with 'And 15 more.', while the subject still counts
  // all 75.
  const more = items.length > MAX_ITEMS ? [texts.more(items.length - MAX_ITEMS)] : []
  return {
    subject: items.length > 0 ? texts.subject(items.length) : texts.none,
    text: groups.length > 0 ? [...groups, ...more].join('\n\n') : texts.none,
    link: { label: texts.open, url: pathUrl(services, '/admin') },
  }
}
