import {
  createNormalizer,
  type FieldParsers,
  isRecord,
  parseBoolean,
  parseDate,
  parseList,
  parseOption,
  parseText,
  parseTextOrEmpty,
  type Stored,
} from '../stored.ts'

/** The chat settings of Instagram and Messenger: what people see when they open a chat with an account. */

export const CHAT_MENU_PLATFORMS: readonly string[] = ['instagram', 'facebook']
export const MAX_ICE_BREAKERS = 4
const MENU_ITEM_LIMITS: Record<string, number> = { facebook: 10, instagram: 5 }
export const MAX_MENU_ITEMS = 10

export const CHAT_MENU_LENGTHS = { question: 80, title: 30, url: 2000, greeting: 160 }

/**
 * Matches what Meta sends when somebody taps a question or menu item that starts an auto-reply: "start:" and the id of
 * the auto-reply.
 */
export const START_PAYLOAD_RE = /^start:(.+)$/

/** A suggested question in a new chat, and the auto-reply that answers it. */
export interface IceBreaker {
  question: string
  flowId: string
}

export interface MenuItem {
  type: 'flow' | 'url'
  title: string
  flowId: string
  url: string
}

/** The chat settings as the channel's record stores them. */
export interface MessengerProfile {
  iceBreakers: IceBreaker[]
  menu: MenuItem[]
  getStarted: boolean
  greeting: string | null
  /** When the settings were last saved to Meta; missing if never. */
  syncedAt?: unknown
  lastError?: string
}

/** The chat settings as Meta returns them. */
export interface LiveMessengerProfile {
  iceBreakers: { question: string; payload: string }[]
  menu: { title: string; url?: string; payload?: string }[]
  getStarted: boolean
  greeting: string
}

export const menuItemLimit = (platform: string): number => MENU_ITEM_LIMITS[platform] ?? MAX_MENU_ITEMS

const createListParser =
  <Item>(parsers: FieldParsers<Item>) =>
  (value: unknown): Item[] =>
    parseList(value, (entry) => (isRecord(entry) ? createNormalizer(parsers)(entry) : undefined))

const parseSwitch = (value: unknown): boolean => parseBoolean(value) ?? false

export const parseIceBreakers = createListParser<IceBreaker>({
  question: parseTextOrEmpty,
  flowId: parseTextOrEmpty,
})

export const parseMenu = createListParser<MenuItem>({
  type: (value) => parseOption(value, ['url']) ?? 'flow',
  title: parseTextOrEmpty,
  flowId: parseTextOrEmpty,
  url: parseTextOrEmpty,
})

const normalizeMessengerProfile = createNormalizer<MessengerProfile>({
  iceBreakers: parseIceBreakers,
  menu: parseMenu,
  getStarted: parseSwitch,
  greeting: (value) => parseText(value) ?? null,
  syncedAt: parseDate,
  lastError: parseText,
})

export const normalizeLiveProfile = createNormalizer<LiveMessengerProfile>({
  iceBreakers: createListParser({ question: parseTextOrEmpty, payload: parseTextOrEmpty }),
  menu: createListParser<LiveMessengerProfile['menu'][number]>({
    title: parseTextOrEmpty,
    url: parseText,
    payload: parseText,
  }),
  getStarted: parseSwitch,
  greeting: parseTextOrEmpty,
})

export const parseMessengerProfile = (value: unknown): MessengerProfile | undefined =>
  isRecord(value) ? normalizeMessengerProfile(value as Stored) : undefined
