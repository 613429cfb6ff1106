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

/** The chat settings while somebody edits them. */
export interface ChatMenuForm {
  iceBreakers: IceBreaker[]
  /** A choice keeps both its automation and its link while its kind is changed back and forth. */
  menu: MenuItem[]
  getStarted: boolean
  greeting: string
}

/** What somebody has changed and not saved. */
export interface ChatMenuEdit {
  fields?: Partial<ChatMenuForm>
  /** What was stored when they last changed each of them. */
  was?: Partial<ChatMenuForm>
}

/** An edit over what is stored by now. What somebody else has added or removed meanwhile counts, too. */
export const editedChatMenu = (
  stored: ChatMenuForm,
  { fields = {}, was = {} }: ChatMenuEdit,
): ChatMenuForm => ({
  ...stored,
  ...fields,
  iceBreakers: mergedList(stored.iceBreakers, fields.iceBreakers, was.iceBreakers),
  menu: mergedList(stored.menu, fields.menu, was.menu),
})

/** The edit with another change; empty when all is as it is stored. */
export function changedChatMenu(
  stored: ChatMenuForm,
  edit: ChatMenuEdit,
  news: Partial<ChatMenuForm>,
): ChatMenuEdit {
  const fields = Object.entries({ ...edit.fields, ...news }).filter(
    ([field, value]) => !isSame(value, stored[field as keyof ChatMenuForm]),
  )
  if (fields.length === 0) return {}
  const was = Object.fromEntries(
    Object.keys(news).map((field) => [field, stored[field as keyof ChatMenuForm]]),
  )
  return { fields: Object.fromEntries(fields), was: { ...edit.was, ...was } }
}

function mergedList<Entry>(stored: Entry[], mine = stored, was = stored): Entry[] {
  const isIn = (list: Entry[], entry: Entry) => list.some((other) => isSame(other, entry))
  return [
    ...mine.filter((entry) => !isIn(was, entry) || isIn(stored, entry)),
    ...stored.filter((entry) => !isIn(was, entry) && !isIn(mine, entry)),
  ]
}

const isSame = (a: unknown, b: unknown) => JSON.stringify(a) === JSON.stringify(b)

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
