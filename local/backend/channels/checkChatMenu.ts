/*
 * Checks a chat menu's questions, choices and greeting before they are used, and stops at the
 * first problem. The list sizes come first, then each entry in order, so the message points to the
 * earliest faulty entry.
 */
import {
  CHAT_MENU_LENGTHS,
  MAX_ICE_BREAKERS,
  type MessengerProfile,
  menuItemLimit,
} from '../../../shared/channels/messengerProfile.ts'
import type { Stored } from '../../../shared/stored.ts'
import { StatusError } from '../../status.ts'
import { type Call, refusalText } from '../call.ts'
import { REFUSALS } from './refusals.ts'

type Text = keyof typeof REFUSALS.en

/** Throws if Meta would refuse the settings. The message names the entry to correct. */
export function checkChatMenu(
  call: Call,
  { iceBreakers, menu, greeting }: MessengerProfile,
  platform: string,
  isFlow: (id: string) => boolean,
): void {
  const text = (key: Text, values?: Stored) => refusalText(call, REFUSALS, key, values)
  const refuse = (reason: Text, values: Stored) => {
    throw new StatusError('INVALID_ARGUMENT', text(reason, values))
  }
  // `n` is the highest allowed length, so a text of exactly `n` UTF-16 units passes.
  const checkText = (name: string, value: string, n: number) => {
    if (!value) refuse('empty', { name })
    if (value.length > n) refuse('tooLong', { name, n })
  }

  const maxItems = menuItemLimit(platform)
  if (iceBreakers.length > MAX_ICE_BREAKERS) refuse('manyQuestions', { n: MAX_ICE_BREAKERS })
  if (menu.length > maxItems) refuse('manyChoices', { n: maxItems })
  // Entries are numbered from 1 in messages, so index 0 is called question 1.
  for (const [index, { question, flowId }] of iceBreakers.entries()) {
    const name = text('question', { n: index + 1 })
    checkText(name, question, CHAT_MENU_LENGTHS.question)
    if (!isFlow(flowId)) refuse('noFlow', { name })
  }
  for (const [index, { type, title, flowId, url }] of menu.entries()) {
    const name = text('choice', { n: index + 1 })
    checkText(name, title, CHAT_MENU_LENGTHS.title)
    // Every type other than `flow` is handled as a link. An empty link passes the length check and
    // is refused by `isWebAddress`.
    if (type === 'flow') {
      if (!isFlow(flowId)) refuse('noFlow', { name })
    } else if (url.length > CHAT_MENU_LENGTHS.url) {
      refuse('tooLong', { name: text('choiceLink', { n: index + 1 }), n: CHAT_MENU_LENGTHS.url })
    } else if (!isWebAddress(url)) {
      refuse('noLink', { name })
    }
  }
  // The greeting is optional: `null` or empty text is skipped, so only its length can be refused.
  if (greeting) checkText(text('greeting'), greeting, CHAT_MENU_LENGTHS.greeting)
}

/**
 * The pattern demands `http` or `https` and a dot after the start of the host, so `localhost`
 * alone fails. `URL.canParse` then rejects text that fits the pattern but is no valid URL, such as
 * one with a malformed port.
 */
const isWebAddress = (text: string) => /^https?:\/\/[^/\s]+\.\S+$/i.test(text) && URL.canParse(text)
