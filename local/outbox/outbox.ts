import { isOneAddress, knownEmail, mailboxKey } from '../../shared/inbox/emailAddress.ts'
import { oneLine } from '../../shared/oneLine.ts'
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

/** How many mails an address gets because somebody asks for them. A colleague may join many workspaces. */
const MOST_AN_HOUR = {
  passwordReset: 5,
  confirmation: 5,
  emailConsent: 5,
  invitation: 20,
  review: 20,
  testMail: 30,
  accessRequest: 20,
}

/**
 * The same in a day for what strangers ask for. `signUp` is for one workspace, and `signUps` for all; `chat` counts what
 * one chat may cause, `chats` and `forms` what all of a workspace's may, and `account` whatever somebody writes to others.
 * `signUpsFrom` and `formsFrom` are what one address on the network may use up of that: many telephones share one.
 * `answer` and `lastAnswer` are what one link for a client may bring to whoever has made it.
 */
const MOST_A_DAY = {
  signUp: 3,
  signUps: 9,
  signUpsFrom: 6,
  chat: 5,
  chats: 1000,
  forms: 1000,
  formsFrom: 300,
  domainSteps: 3,
  account: 200,
  answer: 2,
  lastAnswer: 1,
}

export type AskedMail = keyof typeof MOST_AN_HOUR | keyof typeof MOST_A_DAY

/** Nothing leaves this machine: mail is kept here, to be read on a page and in the terminal. */
export class Outbox {
  readonly #records: Records
  readonly #clock: Clock
  readonly #announce: (line: string) => void
  readonly #asked: Tries
  readonly #askedToday: Tries

  constructor(records: Records, clock: Clock, announce: (line: string) => void) {
    this.#records = records
    this.#clock = clock
    this.#announce = announce
    this.#asked = new Tries(clock, HOUR_MS)
    this.#askedToday = new Tries(clock, DAY_MS)
  }

  /** Counts a mail to an address that the caller has chosen. False where it has got enough of them. */
  mayAsk(kind: AskedMail, address: string): boolean {
    const name = `${kind} ${mailboxKey(address) ?? address.trim()}`
    return kind in MOST_A_DAY
      ? this.#askedToday.take(name, MOST_A_DAY[kind as keyof typeof MOST_A_DAY])
      : this.#asked.take(name, MOST_AN_HOUR[kind as keyof typeof MOST_AN_HOUR])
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
  list(): SentMail[] {
    return this.#records.list<Omit<SentMail, 'id'>>('localMails').sort((a, b) => +b.sentAt - +a.sentAt)
  }
}

/** People's names stand in subjects. A line break there could become a header of its own. */
const withSafeHead = (mail: Mail): Mail => ({
  ...mail,
  to: knownEmail(mail.to),
  subject: oneLine(mail.subject),
  ...(mail.from && { from: oneLine(mail.from) }),
})
