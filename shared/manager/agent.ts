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

/** A chat with the agent. Only the backend writes this record. */
export interface ManagerThread {
  id: string
  title?: string
  createdBy?: string
  /** `routine` if the chat was started by a routine: a saved prompt that the agent runs on a schedule. */
  source?: string
  lastMessageAt?: Date
}

export const normalizeThread = createDocumentNormalizer<ManagerThread>({
  title: parseText,
  createdBy: parseText,
  source: parseText,
  lastMessageAt: parseDate,
})

/**
 * The screen that a card's "Open" button leads to, and the record to open there. `managerActionPath` lists the screens.
 */
export interface ActionLink {
  screen: string
  id?: string
}

/**
 * A result or a proposal of the agent, such as a post to publish. While its status is `pending`, it waits for an
 * editor's approval.
 */
export interface ActionCard {
  id: string
  /**
   * `post`, `draft`, `plan` (a week of posts), `email`, `flow` (an auto-reply), `channel`, `message`, `idea`, `memory`,
   * `language`, `text` (a description of the brand voice) or `replaced` (by a newer card).
   */
  kind: string
  title: string
  /** For a card about a post, the first line is the post's text. */
  lines: string[]
  /** `pending`, `running`, `done` or `failed`. */
  status: string
  error?: string
  /** The label of the button that approves the card. */
  confirm?: string
  link?: ActionLink
  /** For a card about a post: the post when the card was made. */
  before?: { baseText?: string }
  /**
   * For a card about a channel. Selects the text `manager.card.channel.<status>`: `connect`, `reconnect`, `inbox`,
   * `publish` or `expiring`.
   */
  channel?: { status?: string }
}

/** The kinds of cards with a "Change it" button. */
export const REVISABLE_CARD_KINDS = ['draft', 'post', 'email', 'plan', 'message', 'text']

export interface ToolCall {
  tool: string
  ok: boolean
  /** For example `web_search: hair in Umeå`. Members see only the part after the colon. */
  summary: string
}

export interface ManagerMessage {
  id: string
  /** `user` for a message to the agent. Anything else is the agent's answer. */
  role: string
  text: string
  cards: ActionCard[]
  calls: ToolCall[]
  /** The built-in AI answered, because the agent's tools don't work with the AI that the workspace has chosen. */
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
  before: (value) => (isRecord(value) ? value : undefined),
  channel: (value) => (isRecord(value) ? { status: parseText(value.status) } : undefined),
})

const normalizeLink = createNormalizer<ActionLink>({ screen: parseTextOrEmpty, id: parseId })

const normalizeCall = createNormalizer<ToolCall>({
  tool: parseTextOrEmpty,
  ok: (value) => value !== false,
  summary: parseTextOrEmpty,
})

const parseCall = (value: unknown) => {
  const call = normalizeCall(value)
  return call.tool ? call : undefined
}

export const normalizeManagerMessage = createDocumentNormalizer<ManagerMessage>({
  role: parseTextOrEmpty,
  text: parseTextOrEmpty,
  cards: (value) => parseList(value, (card) => (isRecord(card) ? normalizeCard(card) : undefined)),
  calls: (value) => parseList(value, parseCall),
  aiFallback: parseBoolean,
  createdBy: parseText,
  createdAt: parseDate,
})

export interface ManagerSuggestion {
  id: string
  /**
   * Selects the texts `manager.suggest.<kind>.…`. A client that doesn't know the kind shows `title`, `body` and
   * `prompt`.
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

export const parseSuggestions = (value: unknown): ManagerSuggestion[] =>
  parseList(value, (entry) => (isRecord(entry) ? normalizeSuggestion(entry) : undefined))
