/*
 * Plays one Instagram contact in tests. A message or tap goes in through `receiveMessage`, then
 * `runDueSteps` runs at once, and the results are read back from the stored conversation and its
 * messages. Nothing is cached: each getter reads the records anew, so a test sees the state after
 * its latest call.
 */
import type { Flow } from '../../../shared/flows/flow.ts'
import type { Conversation, InboxMessage } from '../../../shared/inbox/conversation.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { RecordData } from '../../documents/records.ts'
import { createPerson } from '../../platforms/person.ts'
import type { Services } from '../../services.ts'
import { conversationIdOf, type MessageSender, receiveMessage } from '../inbox/receiveMessage.ts'
import { runDueSteps } from './runDueSteps.ts'

type ThreadMessage = InboxMessage & { payloads?: string[] }

export class TestCustomer {
  readonly services: Services
  readonly writer: MessageSender
  readonly id: string
  readonly path: string

  constructor(services: Services, wsId: string, name: string, channelId = 'ig') {
    this.services = services
    this.writer = { wsId, channelId, platform: 'instagram', ...createPerson(name) }
    // The id is derived from the writer, and the path from the id, so these assignments must keep
    // their order.
    this.id = conversationIdOf(this.writer)
    this.path = `workspaces/${wsId}/conversations/${this.id}`
  }

  get contact(): Conversation {
    return this.services.records.get<Conversation>(this.path) as Conversation
  }

  get thread(): ThreadMessage[] {
    const messages = this.services.records.list<ThreadMessage>(`${this.path}/messages`)
    return messages.sort((a, b) => timestampMs(a.at) - timestampMs(b.at))
  }

  get automaticLines(): string[] {
    const lines = this.thread.filter(({ kind }) => kind === 'automated' || kind === 'system')
    // A line with a `code` shows the code even if it also has text; one with neither becomes an
    // empty string.
    return lines.map(({ text, code }) => code ?? text ?? '')
  }

  /** Also runs the auto-reply steps that are due at once. */
  writes(text: string, more: RecordData = {}): void {
    receiveMessage(this.services, this.writer, { text, ...more })
    this.waitsMinutes(0)
  }

  taps(title: string): void {
    // The newest message with this button counts. `buttons` and `payloads` run in parallel, so the
    // title's index in one finds the payload in the other.
    const message = this.thread.findLast(({ buttons }) => buttons?.includes(title))
    const payload = message?.payloads?.[message.buttons.indexOf(title)]
    this.writes(title, { kind: 'postback', payload })
  }

  waitsMinutes(minutes: number): void {
    runDueSteps(this.services, this.path, minutes * 60_000)
  }
}

export const statsOf = ({ records }: Services, path: string) => records.get<Flow>(path)?.stats
