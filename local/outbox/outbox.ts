import type { Clock } from '../clock.ts'
import { newId, type Records } from '../documents/records.ts'

export interface Mail {
  to: string
  subject: string
  text: string
  /** The one thing that the reader is asked to press. */
  link?: { label: string; url: string }
}

export interface SentMail extends Mail {
  id: string
  sentAt: Date
}

/** Nothing leaves this machine: mail is kept here, to be read on a page and in the terminal. */
export class Outbox {
  readonly #records: Records
  readonly #clock: Clock
  readonly #announce: (line: string) => void

  constructor(records: Records, clock: Clock, announce: (line: string) => void) {
    this.#records = records
    this.#clock = clock
    this.#announce = announce
  }

  send(mail: Mail): void {
    this.#records.set(`localMails/${newId()}`, { ...mail, sentAt: new Date(this.#clock.now()) })
    this.#announce(`Mail to ${mail.to}: ${mail.subject}${mail.link ? `  ${mail.link.url}` : ''}`)
  }

  /** The newest first. */
  list(): SentMail[] {
    return this.#records.list<Omit<SentMail, 'id'>>('localMails').sort((a, b) => +b.sentAt - +a.sentAt)
  }
}
