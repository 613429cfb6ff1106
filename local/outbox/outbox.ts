import { DAY_MS, HOUR_MS } from '../../shared/durations.ts'
import { isOneAddress, knownEmail, mailboxKey } from '../../shared/inbox/emailAddress.ts'
import { oneLine } from '../../shared/oneLine.ts'
import type { Clock } from '../clock.ts'
import { newId, type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import { RateLimit } from '../rateLimit.ts'

export interface Mail {
  to: string
  subject: string
  text: string
  /** The one thing that the reader is asked to press. */
  link?: { label: string; url: string }
  /** The mail as mail programs show it, where it is more than its text. */
  html?: string
  /** Missing where it is Brindlemark's own. */
  from?: string
  replyTo?: string
}

export interface OutboxMail extends Mail {
  id: string
  sentAt: Date
}

/**
 * Rate limits: how many mails, such as those for a new password, an address gets because somebody asks for them. `…By`
 * is what one who asks may use up of that, so that nobody keeps others from it. A colleague may join many workspaces.
 */
const MOST_AN_HOUR = {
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
  accessRequest: 20,
}

/**
 * The same in a day. `account` is whatever somebody writes to others, and `assigned` what a colleague hears of one
 * conversation.
 */
const MOST_A_DAY = {
  account: 200,
  assigned: 3,
  // What strangers sign up on forms: one address in one workspace, from one network, and in all.
  signUp: 3,
  signUpFrom: 6,
  signUps: 30,
  // All that comes by the forms of one owner, from one network to one workspace, and from it to all: a newspaper's
  // readers may share a network, and bring nobody else's day to its end.
  forms: 3000,
  formsFrom: 600,
  allFormsFrom: 1000,
  // What one chat may cause, and all of one owner's.
  chat: 5,
  chats: 1000,
  // What one link for a client may bring to whoever has made it.
  answer: 2,
  lastAnswer: 1,
}

type Count = keyof typeof MOST_AN_HOUR | keyof typeof MOST_A_DAY

type Counts = Partial<Record<Count, string>>

type AskedBy<Name> = Name extends `${infer Mail}By` ? Mail : never

/** The mails of which one who asks may use up only a part. */
export type AskedMail = AskedBy<Count>

/**
 * Nothing leaves this machine: mail is kept here, to be read on a page and in the terminal. Only the mails of campaigns
 * and automations lie elsewhere, under their campaign (`sentRecords.ts`): `sendPortion.ts` and `round.ts` in
 * `local/backend/mail/` write them.
 */
export class Outbox {
  readonly #records: Records
  readonly #clock: Clock
  readonly #announce: (line: string) => void
  readonly #asked: RateLimit
  readonly #askedToday: RateLimit

  constructor(records: Records, clock: Clock, announce: (line: string) => void) {
    this.#records = records
    this.#clock = clock
    this.#announce = announce
    this.#asked = new RateLimit(clock, HOUR_MS)
    this.#askedToday = new RateLimit(clock, DAY_MS)
  }

  /**
   * Counts a mail against each of these limits, for the address or whatever else it is for. False where one of them is
   * reached, and then nothing counts.
   */
  mayAsk(counts: Counts): boolean {
    if (!this.hasRoom(counts)) return false
    for (const { limit, name, most } of this.#limitsOf(counts)) limit.take(name, most)
    return true
  }

  /** Whether none of these limits is reached. */
  hasRoom(counts: Counts): boolean {
    return this.#limitsOf(counts).every(({ limit, name, most }) => limit.hasRoom(name, most))
  }

  #limitsOf(counts: Counts) {
    return Object.entries(counts).map(([count, whom]) => ({
      limit: count in MOST_AN_HOUR ? this.#asked : this.#askedToday,
      name: `${count} ${mailboxKey(whom) ?? whom.trim()}`,
      most: { ...MOST_AN_HOUR, ...MOST_A_DAY }[count as Count],
    }))
  }

  /** What is written along with a mail notes that it has gone out. */
  send(mail: Mail, ...along: Write[]): void {
    this.sendAll([mail], ...along)
  }

  /** All of them or none, but for those that no single address would get. */
  sendAll(mails: Mail[], ...along: Write[]): void {
    const sentAt = new Date(this.#clock.now())
    const sent = mails.map(withSafeHead).filter(({ to }) => isOneAddress(to))
    this.#records.commit([
      ...sent.map((mail) => setRecord(`localMails/${newId()}`, { ...mail, sentAt })),
      ...along,
    ])
    for (const { to, subject, link } of sent) {
      this.#announce(`Mail to ${to}: ${subject}${link ? `  ${link.url}` : ''}`)
    }
  }

  /** The newest first. */
  list(): OutboxMail[] {
    return this.#records.list<Omit<OutboxMail, 'id'>>('localMails').sort((a, b) => +b.sentAt - +a.sentAt)
  }
}

/** People's names stand in subjects. A line break there could become a header of its own. */
const withSafeHead = (mail: Mail): Mail => ({
  ...mail,
  to: knownEmail(mail.to),
  subject: oneLine(mail.subject),
  ...(mail.from && { from: oneLine(mail.from) }),
})
