import {
  type IceBreaker,
  type LiveMessengerProfile,
  MAX_ICE_BREAKERS,
  MAX_MENU_ITEMS,
  type MenuItem,
  type MessengerProfile,
  START_PAYLOAD_RE,
} from '../../../../shared/channels/messengerProfile.ts'
import type { StoredFlow } from '../../data/flows/flows.ts'
import { isSame } from '../../utils/isSame.ts'

/** The chat settings while somebody edits them. */
export interface ChatMenuForm {
  iceBreakers: IceBreaker[]
  /** A choice keeps both its automation and its link while its kind is changed back and forth. */
  menu: MenuItem[]
  getStarted: boolean
  greeting: string
}

/** What somebody has changed and not saved; the rest may change elsewhere meanwhile. */
export interface ChatMenuEdit {
  fields?: Partial<ChatMenuForm>
  /** What was stored when they began to change each of them. */
  was?: Partial<ChatMenuForm>
}

/** The edit with another change; empty when all is as it is stored. */
export function changedChatMenu(
  stored: ChatMenuForm,
  edit: ChatMenuEdit,
  news: Partial<ChatMenuForm>,
): ChatMenuEdit {
  const fields = { ...edit.fields, ...news }
  const was = { ...stored, ...edit.was }
  const changed = fieldsOf(fields).filter((field) => !isSame(fields[field], stored[field]))
  if (changed.length === 0) return {}
  const only = (form: Partial<ChatMenuForm>) =>
    Object.fromEntries(changed.map((field) => [field, form[field]]))
  return { fields: only(fields), was: only(was) }
}

/** What somebody else has saved meanwhile and a save of the edit would undo, line by line; null when nothing. */
export function undoneBy({ fields = {}, was = {} }: ChatMenuEdit, stored: ChatMenuForm): string[] | null {
  const contested = fieldsOf(fields).filter(
    (field) => !isAlike(was[field], stored[field]) && !isAlike(fields[field], stored[field]),
  )
  if (contested.length === 0) return null
  return contested.flatMap((field) => {
    const value = stored[field]
    if (!Array.isArray(value)) return typeof value === 'string' && value ? value : []
    return value.map((entry) => {
      if ('question' in entry) return entry.question
      return entry.type === 'url' ? `${entry.title}: ${entry.url}` : entry.title
    })
  })
}

const fieldsOf = (form: Partial<ChatMenuForm>) => Object.keys(form) as (keyof ChatMenuForm)[]

/** The same once it is saved: without the spaces around. */
const isAlike = (a: unknown, b: unknown) => withoutSpaces(a) === withoutSpaces(b)
const withoutSpaces = (value: unknown) =>
  JSON.stringify(value, (_, part) => (typeof part === 'string' ? part.trim() : part))

/** From what the channel keeps. */
export const chatMenuState = (profile?: Partial<MessengerProfile> | null): ChatMenuForm => ({
  iceBreakers: (profile?.iceBreakers ?? []).map(({ question, flowId }) => ({
    question: question ?? '',
    flowId: flowId ?? '',
  })),
  menu: (profile?.menu ?? []).map(({ type, title, flowId, url }) => ({
    type: type === 'url' ? 'url' : 'flow',
    title: title ?? '',
    flowId: flowId ?? '',
    url: url ?? '',
  })),
  getStarted: profile?.getStarted === true,
  greeting: profile?.greeting ?? '',
})

/** From what Meta has, for a channel whose settings were never saved here. */
export const chatMenuFromProfile = (profile: Partial<LiveMessengerProfile>): ChatMenuForm => ({
  iceBreakers: (profile.iceBreakers ?? [])
    .slice(0, MAX_ICE_BREAKERS)
    .map(({ question, payload }) => ({ question: question ?? '', flowId: flowIdOf(payload) })),
  menu: (profile.menu ?? [])
    .slice(0, MAX_MENU_ITEMS)
    .map(({ title = '', url, payload }) =>
      url
        ? { type: 'url', title, flowId: '', url }
        : { type: 'flow', title, flowId: flowIdOf(payload), url: '' },
    ),
  getStarted: profile.getStarted === true,
  greeting: profile.greeting ?? '',
})

const flowIdOf = (payload: unknown): string =>
  (typeof payload === 'string' && START_PAYLOAD_RE.exec(payload)?.[1]) || ''

/** What the save sends. */
export const savedChatMenu = (
  { iceBreakers, menu, getStarted, greeting }: ChatMenuForm,
  platform: string,
) => {
  const isMessenger = platform === 'facebook'
  return {
    iceBreakers: iceBreakers.map(({ question, flowId }) => ({ question: question.trim(), flowId })),
    menu: menu.map(({ type, title, flowId, url }) =>
      type === 'url' ? { type, title: title.trim(), url: url.trim() } : { type, title: title.trim(), flowId },
    ),
    getStarted: isMessenger && getStarted,
    greeting: (isMessenger && greeting.trim()) || null,
  }
}

/** The automations that a tap can start; one that was chosen before it was paused goes on being the choice. */
export const offeredFlows = (flows: StoredFlow[], chosen?: string): StoredFlow[] =>
  flows.filter(
    ({ id, enabled, trigger: { type } }) =>
      id === chosen || (enabled && type !== 'comment_keyword' && type !== 'after_purchase'),
  )

export const newIceBreaker = (): IceBreaker => ({ question: '', flowId: '' })
export const newMenuItem = (): MenuItem => ({ type: 'flow', title: '', flowId: '', url: '' })

export const isPermissionError = (text?: string | null): boolean => /permission|app review/i.test(text ?? '')
