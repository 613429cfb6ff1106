/*
 * Validates the chat settings of a channel and throws at the first problem, with a text taken from
 * the refusal table; returning normally means that the settings passed. The sizes of both lists
 * are checked first, then the questions, the menu items and last the greeting. Whether a flow
 * exists is left to the `isFlow` callback.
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

type RefusalKey = keyof typeof REFUSALS.en

export function checkMessengerProfile(
  call: Call,
  { iceBreakers, menu, greeting }: MessengerProfile,
  platform: string,
  isFlow: (id: string) => boolean,
): void {
  const textOf = (key: RefusalKey, values?: Stored) => refusalText(call, REFUSALS, key, values)
  const refuse = (reason: RefusalKey, values: Stored) => {
    throw new StatusError('INVALID_ARGUMENT', textOf(reason, values))
  }
  const checkText = (name: string, value: string, maxLength: number) => {
    // Only an empty string is refused, so a lone space passes unless the caller has trimmed the
    // text, as `trimProfile` does.
    if (!value) refuse('empty', { name })
    if (value.length > maxLength) refuse('tooLong', { name, n: maxLength })
  }

  const maxItems = menuItemLimit(platform)
  if (iceBreakers.length > MAX_ICE_BREAKERS) refuse('manyQuestions', { n: MAX_ICE_BREAKERS })
  if (menu.length > maxItems) refuse('manyChoices', { n: maxItems })
  for (const [index, { question, flowId }] of iceBreakers.entries()) {
    // People count from 1, so index 1 is reported as question 2.
    const name = textOf('question', { n: index + 1 })
    checkText(name, question, CHAT_MENU_LENGTHS.question)
    if (!isFlow(flowId)) refuse('noFlow', { name })
  }
  for (const [index, { type, title, flowId, url }] of menu.entries()) {
    const name = textOf('choice', { n: index + 1 })
    checkText(name, title, CHAT_MENU_LENGTHS.title)
    // Only the target that fits the type is checked, so a flow item may carry a leftover link.
    if (type === 'flow') {
      if (!isFlow(flowId)) refuse('noFlow', { name })
    } else if (url.length > CHAT_MENU_LENGTHS.url) {
      refuse('tooLong', { name: textOf('choiceLink', { n: index + 1 }), n: CHAT_MENU_LENGTHS.url })
    } else if (!isWebAddress(url)) {
      refuse('noLink', { name })
    }
  }
  if (greeting) checkText(textOf('greeting'), greeting, CHAT_MENU_LENGTHS.greeting)
}

/**
 * `URL.canParse` alone would accept `javascript:alert(1)`, so the pattern also demands http or
 * https and a dot before the first slash of the address. `salong.se` fails because it has no
 * scheme.
 */
const isWebAddress = (text: string) => /^https?:\/\/[^/\s]+\.\S+$/i.test(text) && URL.canParse(text)
