import { normalizeImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../shared/inbox/conversation.ts'
import type { Fields } from '../../../documents/values.ts'
import { pauses } from '../../../pauses.ts'
import type { Services } from '../../../services.ts'
import { type AddressNote, contactsOf, hashOfMailbox } from '../../inbox/addressConsent.ts'

/** Somebody who has said yes, with every contact that their mailbox has here. */
export interface Addressee {
  email: string
  contacts: Conversation[]
  /** The yes came with an import that is still to be cleared. */
  isWaiting: boolean
}

/**
 * Who in a workspace may be written to. A person has a contact for each channel, and one mailbox: a mailbox is named by
 * the id of its note, and a no that is written anywhere counts for it. It is made anew for each portion of work, since it
 * remembers which imports are cleared.
 */
export class AddressBook {
  readonly #services: Services
  readonly #workspace: string
  readonly #cleared = new Map<string, boolean>()

  constructor(services: Services, workspace: string) {
    this.#services = services
    this.#workspace = workspace
  }

  /** Undefined for whoever has not said yes, or has said no, and where mails come back. */
  find(mailbox: string): Addressee | undefined {
    const path = `${this.#workspace}/addressConsents/${mailbox}`
    const contacts = contactsOf(this.#services, path)
    const note = this.#services.records.get<AddressNote>(path)
    const standings = [note ?? {}, ...contacts.map(({ emailConsent }) => emailConsent)]
    if (standings.some(({ status, blocked }) => status === 'unsubscribed' || blocked)) return undefined
    const agreed = contacts.filter(({ emailConsent }) => emailConsent.status === 'confirmed')
    const cleared = agreed.find(({ emailConsent }) => this.#isCleared(emailConsent.importId))
    const email = (cleared ?? agreed[0])?.email
    return email ? { email, contacts, isWaiting: !cleared } : undefined
  }

  /** All of them who are wanted, each once, and how many wait for their import to be cleared. */
  async everybody(
    isWanted: (contact: Conversation) => boolean = () => true,
  ): Promise<{ mailboxes: string[]; waiting: number }> {
    const pause = pauses()
    const mailboxes: string[] = []
    let waiting = 0
    const seen = new Set<string>()
    for (const { fields } of this.#services.documents.collection(`${this.#workspace}/conversations`)) {
      await pause()
      const mailbox = saysYes(fields) && hashOfMailbox(fields.email?.stringValue ?? '')
      if (!mailbox || seen.has(mailbox)) continue
      seen.add(mailbox)
      const person = this.find(mailbox)
      if (!person?.contacts.some(isWanted)) continue
      if (person.isWaiting) waiting++
      else mailboxes.push(mailbox)
    }
    return { mailboxes, waiting }
  }

  #isCleared(importId: string | undefined): boolean {
    if (!importId) return true
    const known = this.#cleared.get(importId)
    if (known !== undefined) return known
    const stored = this.#services.records.get(`${this.#workspace}/imports/${importId}`)
    const isCleared = normalizeImport(stored, importId).review.decision === 'approved'
    this.#cleared.set(importId, isCleared)
    return isCleared
  }
}

/** Most contacts say nothing, and are not even read. */
const saysYes = ({ email, emailConsent }: Fields): boolean =>
  Boolean(email?.stringValue) && emailConsent?.mapValue?.fields?.status?.stringValue === 'confirmed'
