import { TZDate } from '@date-fns/tz'
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard, ToolCall } from '../../../../shared/manager/agent.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { type Workspace, zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import type { Write } from '../../../documents/writes.ts'
import { postLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import type { Phrases } from './understanding.ts'

/** What a member, or a routine, says to the agent. */
export interface Turn {
  /** The path of its record. */
  workspace: string
  /** The path of the chat's record. */
  thread: string
  uid: string
  /** Without it the agent only reads. */
  mayEdit: boolean
  text: string
  /** The piece of work that the text asks to change. */
  about?: ActionCard
  /** The last piece of work in this chat: somebody may mean it without saying so. */
  recent?: ActionCard
  /** `routine` when nobody asked. */
  source?: string
  /** What people said lately in this chat. */
  saidBefore: string
  /** The agent has not answered in this chat yet. */
  isFirst: boolean
}

export interface Answer {
  text: string
  cards?: ActionCard[]
  calls?: ToolCall[]
  /** False where something was not understood: then nothing at all is done. */
  isDone?: boolean
}

/** One answer in the making. */
export class Task {
  readonly services: Services
  readonly turn: Turn
  /** What the agent was spoken to in. */
  readonly lang: MainLanguage
  /** What the business writes its posts in. */
  readonly postLang: MainLanguage
  /** The path of the workspace's record. */
  readonly path: string
  readonly workspace: Workspace
  /** The time by the workspace's own clock. */
  readonly now: TZDate
  /** The tools that were really used. */
  readonly calls: ToolCall[]
  /** What becomes true together with the answer. */
  readonly writes: Write[]
  /** The drafts among them. */
  readonly drafts: Post[]

  constructor(
    services: Services,
    turn: Turn,
    lang: MainLanguage,
    made?: Pick<Task, 'calls' | 'writes' | 'drafts'>,
  ) {
    this.services = services
    this.turn = turn
    this.lang = lang
    this.calls = made?.calls ?? []
    this.writes = made?.writes ?? []
    this.drafts = made?.drafts ?? []
    this.path = turn.workspace
    this.workspace = services.records.readOrEmpty('workspaces', this.path)
    this.postLang = postLanguageOf(services.records, this.path)
    this.now = this.byClock(services.clock.now())
  }

  /** The same moment, by the workspace's own clock. */
  byClock(time: Date | number): TZDate {
    return new TZDate(Number(time), zoneOf(this.workspace))
  }

  /** Somebody's words within the answer. */
  quoted(text: string): string {
    return this.lang === 'sv' ? `”${text}”` : `"${text}"`
  }

  /** One part of what was said, for the same answer. */
  hearing(text: string): Task {
    return new Task(this.services, { ...this.turn, text }, this.lang, this)
  }

  /** Notes a tool for people to see, with a few words if they say more than its name. */
  use(tool: string, words = ''): void {
    const summary = words && `${tool}: ${words}`
    if (this.calls.some((call) => call.tool === tool && call.summary === summary)) return
    this.calls.push({ tool, ok: true, summary })
  }
}

/** Something that the agent can do. */
export interface Ability {
  says: Phrases
  /** Commands that a sentence begins with; the rest of it is what they are about. */
  begins?: Phrases
  /** Whether a text that says its words may mean it; any does without this. */
  hears?(text: string): boolean
  /** Only for people who may edit. */
  writes?: boolean
  answer(task: Task, rest: string): Answer
}
