/*
 * Keeps an index from mailbox to the paths of the contacts that have it, so that looking up an
 * address does not mean reading the whole collection. `open` fills the index in portions while
 * commits keep changing it, and `find` reads the contacts afresh. The book follows commits until
 * `close` is called, so whoever opens it has to close it.
 */
import { setImmediate } from 'node:timers/promises'
import { type Conversation, normalizeConversation } from '../../../../shared/inbox/conversation.ts'
import type { StoredDocument } from '../../../documents/document.ts'
import { idOf, parentOf } from '../../../documents/store.ts'
import { decodeFields } from '../../../documents/values.ts'
import type { Services } from '../../../services.ts'
import { type AddressNote, consentOf, mailboxOf } from '../addressConsent.ts'

/** So many contacts are read before others get their turn. */
const PORTION = 500

/** What is known of an address: who has it, and how it stands with e-mails. */
export interface KnownAddress {
  contacts: Conversation[]
  consent: AddressNote
}

/** Finds a workspace's contacts by their mailbox, also those that came or changed since it was opened. */
export class AddressBook {
  readonly #services: Services
  readonly #workspace: string
  /**
   * Only paths are kept, so `find` takes the contact data from the store as it is now. A set takes
   * the same path twice without harm, as when a commit and the first reading both add it.
   */
  readonly #paths = new Map<string, Set<string>>()
  /** Stops following the changes. */
  readonly close: () => void

  private constructor(services: Services, workspace: string) {
    this.#services = services
    this.#workspace = workspace
    // Starts before the first contact is read, because `open` lets other work run between portions
    // and contacts may change then.
    this.close = services.documents.onCommit(({ changes }) => {
      for (const { path, before, after } of changes) {
        if (parentOf(path) !== `${workspace}/conversations`) continue
        // The old mailbox goes first. If the address is unchanged, the path is added again at
        // once. A deleted contact has no `after` and stays out.
        this.#pathsOf(before)?.delete(path)
        this.#add(after)
      }
    })
  }

  static async open(services: Services, workspace: string): Promise<AddressBook> {
    const book = new AddressBook(services, workspace)
    let read = 0
    for (const document of services.documents.collection(`${workspace}/conversations`)) {
      book.#add(document)
      // With 1200 contacts it pauses twice, after 500 and after 1000.
      if (++read % PORTION === 0) await setImmediate()
    }
    return book
  }

  find(email: string): KnownAddress {
    const contacts = [...(this.#paths.get(mailboxOf(email)) ?? [])].flatMap((path) => {
      const document = this.#services.documents.get(path)
      return document ? normalizeConversation(decodeFields(document.fields), idOf(path)) : []
    })
    return { contacts, consent: consentOf(this.#services, this.#workspace, email, contacts) }
  }

  #pathsOf(document: StoredDocument | undefined): Set<string> | undefined {
    const email = document?.fields.email?.stringValue
    return email ? this.#paths.get(mailboxOf(email)) : undefined
  }

  #add(document: StoredDocument | undefined): void {
    const email = document?.fields.email?.stringValue
    if (!document || !email) return
    const box = mailboxOf(email)
    const paths = this.#paths.get(box)
    if (paths) paths.add(document.path)
    else this.#paths.set(box, new Set([document.path]))
  }
}
