import { formatUtcDay } from '../../shared/channels/analytics.ts'
import { DAY_MS } from '../../shared/durations.ts'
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

/** How many e-mails a day ask one address to confirm a sign-up, from all workspaces together. */
const MAX_SIGN_UP_MAILS = 3

/** Stores e-mails instead of sending them. */
export class Outbox {
  readonly #records: Records
  readonly #clock: Clock
  readonly #announce: (line: string) => void
  readonly #signUpMails: RateLimit

  constructor(records: Records, clock: Clock, announce: (line: string) => void) {
    this.#records = records
    this.#clock = clock
    this.#announce = announce
    this.#signUpMails = new RateLimit(clock, DAY_MS, MAX_SIGN_UP_MAILS)
  }

  /** Returns false if the address has got too many e-mails about sign-ups today. */
  countSignUpMail(email: string): boolean {
    const today = formatUtcDay(this.#clock.now())
    return this.#signUpMails.consume(`${today} ${mailboxKey(email)}`)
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
