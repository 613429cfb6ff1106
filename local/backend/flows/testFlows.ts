/*
 * Simulates a customer who writes, taps and waits, with the services' clock moved by hand. Every
 * message goes through `receiveMessage` and is followed by a wait of zero minutes, which runs what
 * is already due. Longer waits step from one due run to the next, so that each sees the clock at
 * its own time. Tests then read the thread and the contact from the records.
 */
import type { Flow } from '../../../shared/flows/flow.ts'
import type { Conversation, InboxMessage } from '../../../shared/inbox/conversation.ts'
import { timestampMs } from '../../../shared/timestampMs.ts'
import type { RecordData } from '../../documents/records.ts'
import type { Services } from '../../services.ts'
import { conversationIdOf, receiveMessage } from '../inbox/inbound.ts'
import { type FlowRun, runPathOf, runsOf } from './flowRun.ts'
import { goOn } from './runFlow.ts'

export type ThreadMessage = InboxMessage & { payloads?: string[] }

/** A customer of a workspace whose Instagram account is `ig`. */
export class Customer {
  readonly #services: Services
  readonly #writer
  readonly id: string
  readonly path: string

  constructor(services: Services, wsId: string, name: string) {
    this.#services = services
    this.#writer = { wsId, channelId: 'ig', platform: 'instagram', participantId: name, name }
    this.id = conversationIdOf(this.#writer)
    this.path = `workspaces/${wsId}/conversations/${this.id}`
  }

  get contact(): Conversation {
    return this.#services.records.get<Conversation>(this.path) as Conversation
  }

  get thread(): ThreadMessage[] {
    const messages = this.#services.records.list<ThreadMessage>(`${this.path}/messages`)
    return messages.sort((a, b) => timestampMs(a.at) - timestampMs(b.at))
  }

  /** What automations have said, and why they were silent. */
  get heard(): string[] {
    const lines = this.thread.filter(({ kind }) => kind === 'automated' || kind === 'system')
    return lines.map(({ text, code }) => code ?? text ?? '')
  }

  /** Writes, and gets everything that comes at once. */
  writes(text: string, more: RecordData = {}): void {
    receiveMessage(this.#services, this.#writer, { text, ...more })
    this.waits(0)
  }

  taps(title: string): void {
    const message = this.thread.findLast(({ buttons }) => buttons?.includes(title))
    // With several messages that offer the same title, the last one is tapped. If there is none,
    // the postback still goes out, with an undefined payload.
    const payload = message?.payloads?.[message.buttons.indexOf(title)]
    this.writes(title, { kind: 'postback', payload })
  }

  /** Lets automations do all that they have to do until then, each thing at its time. */
  waits(minutes: number): void {
    const { clock, records } = this.#services
    const end = clock.now() + minutes * 60_000
    // The runs are listed anew in each round, because `goOn` can change when a run is due. The
    // loop ends only when no run is due up to `end`, so a run that stays due would keep it going.
    for (;;) {
      const [next] = records
        .list<FlowRun>(runsOf(this.path))
        .filter(({ dueAt }) => dueAt && dueAt.getTime() <= end)
        .sort((a, b) => timestampMs(a.dueAt) - timestampMs(b.dueAt))
      if (!next) break
      // An overdue run would give a negative step, so the clock stays put for it. With runs due
      // after 3 and 7 minutes, `waits(10)` advances by 3, then 4, and the last 3 after the loop.
      clock.advance(Math.max(0, timestampMs(next.dueAt) - clock.now()))
      goOn(this.#services, runPathOf(this.path, next.id))
    }
    clock.advance(Math.max(0, end - clock.now()))
  }
}

export const statsOf = ({ records }: Services, path: string) => records.get<Flow>(path)?.stats
