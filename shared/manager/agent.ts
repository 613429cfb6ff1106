import {
  createDocumentNormalizer,
  createNormalizer,
  isRecord,
  parseBoolean,
  parseDate,
  parseId,
  parseList,
  parseMap,
  parseText,
  parseTextOrEmpty,
  parseTexts,
} from '../stored.ts'

/** A chat between the members and the agent. Only the backend writes it, also for routines. */
export interface ManagerThread {
  id: string
  title?: string
  createdBy?: string
  /** `routine` for the run of a routine. Anything else is an ordinary chat. */
  source?: string
  lastMessageAt?: Date
}

export const normalizeThread = createDocumentNormalizer<ManagerThread>({
  title: parseText,
  createdBy: parseText,
  source: parseText,
  lastMessageAt: parseDate,
})

/** The screen that a card's "Open" button leads to. */
export interface ActionLink {
  screen: string
  id?: string
}

/**
 * A piece of the agent's work, such as a proposed post. While its status is `pending`, it waits for an editor's
 * approval.
 */
export interface ActionCard {
  id: string
  /** `post`, `draft`, `plan`, `email`, `flow`, `channel`, `message`, `idea`, `memory`, `language`, `text` or `replaced`. */
  kind: string
  title: string
  lines: string[]
  /** `pending`, `running`, `done` or `failed`. */
  status: string
  error?: string
  /** The label of the button that approves the card. */
  confirm?: string
  link?: ActionLink
  /** For a card about an account: `connected`, `connect`, `reconnect`, `inbox`, `publish` or `expiring`. */
  channel?: { status?: string }
}

/** The kinds of cards with a "Change it" button. */
export const REVISABLE_CARD_KINDS = ['draft', 'post', 'email', 'plan', 'message', 'text']

/** A tool that the agent used for an answer. */
export interface ToolCall {
  tool: string
  ok: boolean
  /** Shown to members only if it begins with the tool's name and a colon. */
  summary: string
}

export interface ManagerMessage {
  id: string
  /** `user` for a member's message. Anything else is the agent's. */
  role: string
  text: string
  cards: ActionCard[]
  calls: ToolCall[]
  /** The built-in AI answered, because the workspace's own AI does not support chats. */
  aiFallback?: boolean
  createdBy?: string
  createdAt?: Date
}

const normalizeCard = createNormalizer<ActionCard>({
  id: parseTextOrEmpty,
  kind: parseTextOrEmpty,
  title: parseTextOrEmpty,
  lines: parseTexts,
  status: parseTextOrEmpty,
  error: parseText,
  confirm: parseText,
  link: (value) => (isRecord(value) ? normalizeLink(value) : undefined),
  channel: (value) => (isRecord(value) ? { status: parseText(value.status) } : undefined),
})

const normalizeLink = createNormalizer<ActionLink>({ screen: parseTextOrEmpty, id: parseId })

const normalizeCall = createNormalizer<ToolCall>({
  tool: parseTextOrEmpty,
  ok: (value) => value !== false,
  summary: parseTextOrEmpty,
})

const callOf = (value: unknown) => {
  const call = normalizeCall(value)
  return call.tool ? call : undefined
}

export const normalizeManagerMessage = createDocumentNormalizer<ManagerMessage>({
  role: parseTextOrEmpty,
  text: parseTextOrEmpty,
  cards: (value) => parseList(value, (card) => (isRecord(card) ? normalizeCard(card) : undefined)),
  calls: (value) => parseList(value, callOf),
  aiFallback: parseBoolean,
  createdBy: parseText,
  createdAt: parseDate,
})

/** A next step that the agent suggests, based on the workspace's records. */
export interface ManagerSuggestion {
  id: string
  /**
   * The texts have the keys `manager.suggest.<kind>.…`. If the client doesn't know the kind, it shows the fields below.
   */
  kind: string
  params: Record<string, string | number>
  title?: string
  body?: string
  prompt?: string
}

const normalizeSuggestion = createNormalizer<ManagerSuggestion>({
  id: parseTextOrEmpty,
  kind: parseTextOrEmpty,
  params: (value) => parseMap(value, (param) => (typeof param === 'number' ? param : parseText(param))),
  title: parseText,
  body: parseText,
  prompt: parseText,
})

export const suggestionsOf = (value: unknown): ManagerSuggestion[] =>
  parseList(value, (entry) => (isRecord(entry) ? normalizeSuggestion(entry) : undefined))
