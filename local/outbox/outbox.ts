import { DAY_MS, HOUR_MS } from '../../shared/durations.ts'
import { isOneAddress, mailboxKey, normalizeEmailLeniently } from '../../shared/inbox/emailAddress.ts'
import { toSingleLine } from '../../shared/toSingleLine.ts'
import type { Clock } from '../clock.ts'
import { newId, type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import { RateLimit } from '../rateLimit.ts'

export interface Mail {
  to: string
  subject: string
  text: string
  link?: { label: string; url: string }
  html?: string
  /** Without it, Brindlemark is the sender. */
  from?: string
  replyTo?: string
}

export interface OutboxMail extends Mail {
  id: string
  sentAt: Date
}

/**
 * Rate limits for e-mails to one address. For example, `passwordReset` counts all password resets for the address, and
 * `passwordResetBy` only those from one requester.
 */
const MAX_PER_HOUR = {
  passwordReset: 15,
  passwordResetBy: 5,
  confirmation: 15,
  confirmationBy: 5,
  emailConsent: 15,
  emailConsentBy: 5,
  invitation: 40,
  invitationBy: 20,
  review: 40,
  reviewBy: 20,
  testMail: 30,
  testMailBy: 30,
  domainSteps: 9,
  domainStepsBy: 3,
  // Notices to the operators that somebody asks for access, counted together.
  accessRequest: 20,
}

const MAX_PER_DAY = {
  // E-mails that one account requests for other people, such as invitations.
  account: 200,
  // Notices that a certain conversation was assigned to a certain member.
  assigned: 3,
  // E-mails that ask one address to confirm a subscription, from all workspaces together.
  signUp: 3,
  // E-mails that ask people to confirm the address that they gave in a chat: `chat` for one chat, and `chats` for all
  // chats in the workspaces of one owner.
  chat: 5,
  chats: 1000,
  // E-mails that tell a member of one kind of answer, such as "approved", to one review request. After the `answer`
  // limit, one last e-mail (`lastAnswer`) says that there may be more answers without an e-mail.
  answer: 2,
  lastAnswer: 1,
}

type LimitName = keyof typeof MAX_PER_HOUR | keyof typeof MAX_PER_DAY

/** The address or other key that each limit applies to. */
type LimitKeys = Partial<Record<LimitName, string>>

type WithoutBy<Name> = Name extends `${infer Mail}By` ? Mail : never

/** E-mails that also have a `…By` limit, such as `invitation`. */
export type RequestedMail = WithoutBy<LimitName>

/** Stores e-mails instead of sending them. */
export class Outbox {
  readonly #records: Records
  readonly #clock: Clock
  readonly #announce: (line: string) => void
  readonly #hourlyLimits: RateLimit
  readonly #dailyLimits: RateLimit

  constructor(records: Records, clock: Clock, announce: (line: string) => void) {
    this.#records = records
    this.#clock = clock
    this.#announce = announce
    this.#hourlyLimits = new RateLimit(clock, HOUR_MS)
    this.#dailyLimits = new RateLimit(clock, DAY_MS)
  }

  /** Counts an e-mail against each of these limits. If one of them is reached, returns false and counts nothing. */
  consumeLimits(counts: LimitKeys): boolean {
    if (!this.hasRoom(counts)) return false
    for (const { limit, name, max } of this.#limitsOf(counts)) limit.consume(name, max)
    return true
  }

  hasRoom(counts: LimitKeys): boolean {
    return this.#limitsOf(counts).every(({ limit, name, max }) => limit.hasRoom(name, max))
  }

  #limitsOf(counts: LimitKeys) {
    return Object.entries(counts).map(([count, key]) => ({
      limit: count in MAX_PER_HOUR ? this.#hourlyLimits : this.#dailyLimits,
      name: `${count} ${mailboxKey(key) ?? key.trim()}`,
      max: { ...MAX_PER_HOUR, ...MAX_PER_DAY }[count as LimitName],
    }))
  }

  /** Stores the writes in `along` in the same commit as the e-mail. */
  send(mail: Mail, ...along: Write[]): void {
    this.sendAll([mail], ...along)
  }

  /** Skips e-mails whose recipient is not a single address. */
  sendAll(mails: Mail[], ...along: Write[]): void {
    const sentAt = new Date(this.#clock.now())
    const sent = mails.map(sanitizeHeaders).filter(({ to }) => isOneAddress(to))
    this.#records.commit([
      ...sent.map((mail) => setRecord(`localMails/${newId()}`, { ...mail, sentAt })),
      ...along,
    ])
    for (const { to, subject, link } of sent) {
      this.#announce(`Mail to ${to}: ${subject}${link ? `  ${link.url}` : ''}`)
    }
  }

  list(): OutboxMail[] {
    return this.#records.list<Omit<OutboxMail, 'id'>>('localMails').sort((a, b) => +b.sentAt - +a.sentAt)
  }
}

/** Prevents header injection: subjects contain people's names, which could have line breaks. */
const sanitizeHeaders = (mail: Mail): Mail => ({
  ...mail,
  to: normalizeEmailLeniently(mail.to),
  subject: toSingleLine(mail.subject),
  ...(mail.from && { from: toSingleLine(mail.from) }),
})
