import { mailboxKey } from '../../shared/inbox/emailAddress.ts'
import type { Clock } from '../clock.ts'
import { newId, type Records, setRecord } from '../documents/records.ts'
import type { Write } from '../documents/writes.ts'
import { Tries } from '../tries.ts'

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

export interface SentMail extends Mail {
  id: string
  sentAt: Date
}

const HOUR_MS = 3_600_000
const DAY_MS = 24 * HOUR_MS

/** How many mails an address gets in an hour because somebody asks for them. A colleague may join many workspaces. */
const MOST_AN_HOUR = {
  passwordReset: 5,
  confirmation: 5,
  emailConsent: 5,
  invitation: 20,
  review: 20,
  testMail: 30,
  domainSteps: 3,
}

export type AskedMail = keyof typeof MOST_AN_HOUR

/** Of the mails that a mailbox gets because somebody has signed it up, on whatever form of whatever workspace. */
const MOST_SIGN_UPS_A_DAY = 3
/** Of those that a workspace sends: its name stands in them, and it may mean to write to strangers. */
const MOST_CONFIRMATIONS_A_DAY = 1000

/** Nothing leaves this machine: mail is kept here, to be read on a page and in the terminal. */
export class Outbox {
  readonly #records: Records
  readonly #clock: Clock
  readonly #announce: (line: string) => void
  readonly #asked: Tries
  readonly #signedUp: Tries

  constructor(records: Records, clock: Clock, announce: (line: string) => void) {
    this.#records = records
    this.#clock = clock
    this.#announce = announce
    this.#asked = new Tries(clock, HOUR_MS)
    this.#signedUp = new Tries(clock, DAY_MS)
  }

  /** Counts a mail to an address that the caller has chosen. False where it has got enough of them. */
  mayAsk(kind: AskedMail, address: string): boolean {
    return this.#asked.take(`${kind} ${mailboxKey(address) ?? address.trim()}`, MOST_AN_HOUR[kind])
  }

  /** The same for a mail that asks whether somebody has signed up themselves. */
  mayConfirm(mailbox: string, workspace: string): boolean {
    return (
      this.#signedUp.take(mailbox, MOST_SIGN_UPS_A_DAY) &&
      this.#signedUp.take(workspace, MOST_CONFIRMATIONS_A_DAY)
    )
  }

  /** What is written along with a mail notes that it has gone out. */
  send(mail: Mail, ...along: Write[]): void {
    this.sendAll([mail], ...along)
  }

  /** All of them or none. */
  sendAll(mails: Mail[], ...along: Write[]): void {
    const sentAt = new Date(this.#clock.now())
    this.#records.commit([
      ...mails.map((mail) =>
        // People's names stand in subjects. A line break there could become a header of its own.
        setRecord(`localMails/${newId()}`, { ...mail, subject: mail.subject.replace(/\s+/g, ' '), sentAt }),
      ),
      ...along,
    ])
    for (const { to, subject, link } of mails) {
      this.#announce(`Mail to ${to}: ${subject}${link ? `  ${link.url}` : ''}`)
    }
  }

  /** The newest first. */
  list(): SentMail[] {
    return this.#records.list<Omit<SentMail, 'id'>>('localMails').sort((a, b) => +b.sentAt - +a.sentAt)
  }
}
