/*
 * Turns the chat menu settings of a channel into the state of an edit form, and that state back
 * into the input for a save. `toChatMenuForm` starts from the saved settings or else from the live
 * profile, and fills every gap, so that the form holds no undefined texts.
 * `toMessengerProfileInput` goes the other way and leaves out what the item type or the platform
 * doesn't use.
 */
import {
  type IceBreaker,
  type LiveMessengerProfile,
  MAX_ICE_BREAKERS,
  MAX_MENU_ITEMS,
  type MenuItem,
  type MessengerProfile,
  START_PAYLOAD_RE,
} from '../../../../shared/channels/messengerProfile.ts'
import { addMissingProtocol } from '../../../../shared/links.ts'
import type { StoredFlow } from '../../data/flows/flows.ts'

interface ChatMenuForm {
  iceBreakers: IceBreaker[]
  /**
   * An item starts an auto-reply or opens a link. Until it is saved, it keeps both `flowId` and `url`, so that
   * switching its type back loses nothing.
   */
  menu: MenuItem[]
  getStarted: boolean
  greeting: string
}

/**
 * Saved settings win over live ones. With neither, the form starts empty.
 */
export const toChatMenuForm = (stored?: MessengerProfile, live?: LiveMessengerProfile): ChatMenuForm =>
  live && !hasSavedSettings(stored) ? chatMenuFromProfile(live) : chatMenuState(stored)

/** A profile may exist without saved settings: after a first save has failed, it holds only the error. */
export const hasSavedSettings = (profile?: MessengerProfile): boolean =>
  Boolean(profile && (profile.syncedAt || profile.iceBreakers.length > 0 || profile.menu.length > 0))

/**
 * Builds new objects, so that edits to the form leave the profile as it was. Any type other than
 * `url` becomes `flow`.
 */
const chatMenuState = (profile?: Partial<MessengerProfile> | null): ChatMenuForm => ({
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

/**
 * Live items have no type: one with a `url` is a link, any other starts an auto-reply. Items
 * beyond the maximum are cut off.
 */
const chatMenuFromProfile = (profile: Partial<LiveMessengerProfile>): ChatMenuForm => ({
  iceBreakers: (profile.iceBreakers ?? [])
    .slice(0, MAX_ICE_BREAKERS)
    .map(({ question, payload }) => ({ question: question ?? '', flowId: parseFlowId(payload) })),
  menu: (profile.menu ?? [])
    .slice(0, MAX_MENU_ITEMS)
    .map(({ title = '', url, payload }) =>
      url
        ? { type: 'url', title, flowId: '', url }
        : { type: 'flow', title, flowId: parseFlowId(payload), url: '' },
    ),
  getStarted: profile.getStarted === true,
  greeting: profile.greeting ?? '',
})

/**
 * Gives '' if the payload isn't a string or doesn't match, so the item then has no auto-reply
 * chosen.
 */
const parseFlowId = (payload: unknown): string =>
  (typeof payload === 'string' && START_PAYLOAD_RE.exec(payload)?.[1]) || ''

/**
 * Sends only the target that fits the type, so a `flowId` left over in a link item is dropped. On
 * Facebook, the greeting ' Hi ' becomes 'Hi' and a blank one null; on other platforms it is null
 * in any case.
 */
export const toMessengerProfileInput = (
  { iceBreakers, menu, getStarted, greeting }: ChatMenuForm,
  platform: string,
) => {
  const isMessenger = platform === 'facebook'
  return {
    iceBreakers: iceBreakers.map(({ question, flowId }) => ({ question: question.trim(), flowId })),
    menu: menu.map(({ type, title, flowId, url }) =>
      type === 'url'
        ? { type, title: title.trim(), url: addMissingProtocol(url) }
        : { type, title: title.trim(), flowId },
    ),
    getStarted: isMessenger && getStarted,
    greeting: (isMessenger && greeting.trim()) || null,
  }
}

/** The chosen auto-reply always stays in the list, even if it is paused. */
export const listSelectableFlows = (flows: StoredFlow[], chosen?: string): StoredFlow[] =>
  flows.filter(
    ({ id, enabled, trigger: { type } }) =>
      id === chosen || (enabled && type !== 'comment_keyword' && type !== 'after_purchase'),
  )

export const newIceBreaker = (): IceBreaker => ({ question: '', flowId: '' })
export const newMenuItem = (): MenuItem => ({ type: 'flow', title: '', flowId: '', url: '' })

export const isPermissionError = (text?: string | null): boolean => /permission|app review/i.test(text ?? '')
