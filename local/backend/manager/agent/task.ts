import { TZDate } from '@date-fns/tz'
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { ActionCard, ToolCall } from '../../../../shared/manager/agent.ts'
import type { Post } from '../../../../shared/posts/post.ts'
import { type Workspace, zoneOf } from '../../../../shared/workspaces/workspaces.ts'
import type { Write } from '../../../documents/writes.ts'
import { postLanguageOf } from '../../../language.ts'
import type { Services } from '../../../services.ts'
import type { Phrases } from './matchPhrases.ts'

export interface Turn {
  /** A path, such as `workspaces/w1`. */
  workspace: string
  /** Path of the chat's record. */
  thread: string
  uid: string
  /** If false, the agent only reads. */
  mayEdit: boolean
  text: string
  /** The agent's proposal that the member wants to change, after a press on "Change it". */
  about?: ActionCard
  /** The agent's latest proposal. "Make it shorter" changes it if the member has not pressed "Change it". */
  lastCard?: ActionCard
  /** `routine` if a routine sent the message, and not the member. */
  source?: string
  /** Earlier messages to the agent, used to recognise the language. */
  earlierText: string
  isFirst: boolean
}

export interface Answer {
  text: string
  cards?: ActionCard[]
  calls?: ToolCall[]
}

export class Task {
  readonly services: Services
  readonly turn: Turn
  readonly lang: MainLanguage
  /** The default language for new posts. */
  readonly postLang: MainLanguage
  /** Path of the workspace's record. */
  readonly path: string
  readonly workspace: Workspace
  readonly now: TZDate
  readonly calls: ToolCall[]
  readonly writes: Write[]
  /** Posts that `writes` will create. */
  readonly drafts: Post[]

  constructor(
    services: Services,
    turn: Turn,
    lang: MainLanguage,
    parent?: Pick<Task, 'calls' | 'writes' | 'drafts'>,
  ) {
    this.services = services
    this.turn = turn
    this.lang = lang
    this.calls = parent?.calls ?? []
    this.writes = parent?.writes ?? []
    this.drafts = parent?.drafts ?? []
    this.path = turn.workspace
    this.workspace = services.records.readOrEmpty('workspaces', this.path)
    this.postLang = postLanguageOf(services.records, this.path)
    this.now = this.inWorkspaceZone(services.clock.now())
  }

  inWorkspaceZone(time: Date | number): TZDate {
    return new TZDate(Number(time), zoneOf(this.workspace))
  }

  quote(text: string): string {
    return this.lang === 'sv' ? `”${text}”` : `"${text}"`
  }

  forPart(text: string): Task {
    return new Task(this.services, { ...this.turn, text }, this.lang, this)
  }

  /** Drops what has been prepared so far. */
  discard(): void {
    for (const list of [this.calls, this.writes, this.drafts]) list.length = 0
  }

  logTool(tool: string, detail = ''): void {
    const summary = detail && `${tool}: ${detail}`
    if (this.calls.some((call) => call.tool === tool && call.summary === summary)) return
    this.calls.push({ tool, ok: true, summary })
  }
}

export interface Ability {
  phrases: Phrases
  /** Commands such as "remember", at the start of a message. `answer` gets the text after the command as `rest`. */
  commands?: Phrases
  needsEditor?: boolean
  /** Only answers questions, so that a remark such as "The Friday post is dull" doesn't ask for it. */
  onlyAnswers?: boolean
  answer(task: Task, rest: string): Answer
}
