import {
  documentNormalizer,
  flagOf,
  idOf,
  isRecord,
  itemsOf,
  mapOf,
  normalizer,
  plainTextOf,
  textOf,
  textsOf,
  timeOf,
} from '../stored.ts'

/** What the agent and a member wrote to each other. The backend writes it, also on a routine's behalf. */
export interface ManagerThread {
  id: string
  title?: string
  createdBy?: string
  /** `routine` when nobody asked; anything else is a chat. */
  source?: string
  lastMessageAt?: Date
}

export const normalizeThread = documentNormalizer<ManagerThread>({
  title: textOf,
  createdBy: textOf,
  source: textOf,
  lastMessageAt: timeOf,
})

/** Where a card's own screen is. */
export interface ActionLink {
  screen: string
  id?: string
}

/** A piece of work. It waits for an editor's yes while its status is `pending`. */
export interface ActionCard {
  id: string
  /** `post`, `draft`, `plan`, `email`, `flow`, `channel`, `message`, `idea`, `memory`, `language`, `text` or `replaced`. */
  kind: string
  title: string
  lines: string[]
  /** `pending`, `running`, `done` or `failed`. */
  status: string
  error?: string
  /** What the button says that approves it. */
  confirm?: string
  link?: ActionLink
  /** Of a card about an account: `connected`, `connect`, `reconnect`, `inbox`, `publish` or `expiring`. */
  channel?: { status?: string }
}

/** The kinds that a member can ask to have changed. */
export const REVISABLE_CARD_KINDS = ['draft', 'post', 'email', 'plan', 'message', 'text']

/** One tool that the agent used for its answer. */
export interface ToolCall {
  tool: string
  ok: boolean
  /** The tool's name and a colon come first where it says something to people. */
  summary: string
}

export interface ManagerMessage {
  id: string
  /** Whatever is not `user` is the agent's. */
  role: string
  text: string
  cards: ActionCard[]
  calls: ToolCall[]
  /** The built-in AI answered, since the workspace's own can't hold such a talk. */
  aiFallback?: boolean
  /** The member who has said it. */
  createdBy?: string
  createdAt?: Date
}

const normalizeCard = normalizer<ActionCard>({
  id: plainTextOf,
  kind: plainTextOf,
  title: plainTextOf,
  lines: textsOf,
  status: plainTextOf,
  error: textOf,
  confirm: textOf,
  link: (value) => (isRecord(value) ? normalizeLink(value) : undefined),
  channel: (value) => (isRecord(value) ? { status: textOf(value.status) } : undefined),
})

const normalizeLink = normalizer<ActionLink>({ screen: plainTextOf, id: idOf })

const normalizeCall = normalizer<ToolCall>({
  tool: plainTextOf,
  ok: (value) => value !== false,
  summary: plainTextOf,
})

const callOf = (value: unknown) => {
  const call = normalizeCall(value)
  return call.tool ? call : undefined
}

export const normalizeManagerMessage = documentNormalizer<ManagerMessage>({
  role: plainTextOf,
  text: plainTextOf,
  cards: (value) => itemsOf(value, (card) => (isRecord(card) ? normalizeCard(card) : undefined)),
  calls: (value) => itemsOf(value, callOf),
  aiFallback: flagOf,
  createdBy: textOf,
  createdAt: timeOf,
})

/** Something that the agent would do next, found in the workspace's records. */
export interface ManagerSuggestion {
  id: string
  /** Its texts are `manager.suggest.<kind>.…`; a newer kind brings its own. */
  kind: string
  params: Record<string, string | number>
  title?: string
  body?: string
  prompt?: string
}

const normalizeSuggestion = normalizer<ManagerSuggestion>({
  id: plainTextOf,
  kind: plainTextOf,
  params: (value) => mapOf(value, (param) => (typeof param === 'number' ? param : textOf(param))),
  title: textOf,
  body: textOf,
  prompt: textOf,
})

export const suggestionsOf = (value: unknown): ManagerSuggestion[] =>
  itemsOf(value, (entry) => (isRecord(entry) ? normalizeSuggestion(entry) : undefined))
