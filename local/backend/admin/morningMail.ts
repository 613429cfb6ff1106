import { adminItemText } from '../../../shared/admin/itemText.ts'
import { type AdminTodoItem, TODO_PRIORITY_NAMES, type TodoPriority } from '../../../shared/admin/overview.ts'
import { startOf } from '../../../shared/cutText.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { oneLine } from '../../../shared/oneLine.ts'
import { timeOf } from '../../../shared/stored.ts'
import { DEFAULT_TIMEZONE } from '../../../shared/workspaces/workspaces.ts'
import type { Job } from '../../background.ts'
import { fieldsWrite } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import { languageOf } from '../../language.ts'
import { nextTime } from '../../nextTime.ts'
import type { Mail } from '../../outbox/outbox.ts'
import { pathUrl } from '../../outbox/screenUrl.ts'
import type { Services } from '../../services.ts'
import { overviewFor } from './overview.ts'
import { revenueFor } from './revenue.ts'
import { wordingIn } from './wording.ts'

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

/** Limits to the length of the e-mail, because customers write the texts in it. */
const MOST_ITEMS = 60
const MOST_LETTERS = 600

const AT_SEVEN = { hour: 7, minute: 0 }

export const morningMailJob = (services: Services): Job => ({
  path: /^platformAdmins\/[^/]+$/,
  // A new operator has no `morningAt` yet. The first run only schedules tomorrow's e-mail.
  dueAt: ({ morningAt }) => timeOf(morningAt)?.getTime() ?? 0,
  async run(path) {
    const { records, accounts, outbox, clock } = services
    const uid = idInPath(path)
    const isDue = records.get(path)?.morningAt !== undefined
    const language = languageOf(records, `users/${uid}`)
    // Stores this month's revenue, which otherwise happens only when an operator opens the desk.
    if (isDue) revenueFor(services, language, false)
    const items = isDue ? ((await overviewFor(services, language)).items ?? []) : []
    // The operator may have been removed while the list was being built. The write below would restore their record.
    if (!records.get(path)) return
    const to = isDue && accounts.get(uid)?.email
    outbox.sendAll(
      to ? [{ to, ...morningMail(services, items, language) }] : [],
      fieldsWrite(path, { morningAt: nextTime(clock.now(), DEFAULT_TIMEZONE, AT_SEVEN, () => true) }),
    )
  },
})

function morningMail(services: Services, items: AdminTodoItem[], language: MainLanguage): Omit<Mail, 'to'> {
  const texts = TEXTS[language]
  const wording = wordingIn(language)
  const groups = TODO_PRIORITY_NAMES.flatMap((priority) => {
    const lines = items
      .slice(0, MOST_ITEMS)
      .filter((item) => item.priority === priority)
      .map((item) => {
        const { title, text, lines } = adminItemText(wording, item)
        const place = [item.wsName, title].filter(Boolean).join(': ')
        return startOf([`• ${place}`, text, ...lines].filter(Boolean).map(oneLine).join('\n'), MOST_LETTERS)
      })
    return lines.length > 0 ? [[texts.groups[priority].toUpperCase(), ...lines].join('\n\n')] : []
  })
  const more = items.length > MOST_ITEMS ? [texts.more(items.length - MOST_ITEMS)] : []
  return {
    subject: items.length > 0 ? texts.subject(items.length) : texts.none,
    text: groups.length > 0 ? [...groups, ...more].join('\n\n') : texts.none,
    link: { label: texts.open, url: pathUrl(services, '/admin') },
  }
}
