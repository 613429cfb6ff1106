import {
  CHAT_MENU_LENGTHS,
  type IceBreaker,
  MAX_ICE_BREAKERS,
  type MenuItem,
  type MessengerProfile,
  menuItemLimit,
} from '../../../shared/channels/messengerProfile.ts'
import { StatusError } from '../../status.ts'

type IsFlow = (id: string) => boolean

/** Refuses what Meta would not take, in words that tell which entry is meant. */
export function checkChatMenu(
  { iceBreakers, menu, greeting }: MessengerProfile,
  platform: string,
  isFlow: IsFlow,
): void {
  const most = menuItemLimit(platform)
  if (iceBreakers.length > MAX_ICE_BREAKERS) refuse(`At most ${MAX_ICE_BREAKERS} questions fit.`)
  if (menu.length > most) refuse(`At most ${most} choices fit into the menu of this account.`)
  const problem = [
    ...iceBreakers.map((entry, index) => questionProblem(entry, `Question ${index + 1}`, isFlow)),
    ...menu.map((entry, index) => choiceProblem(entry, `Menu choice ${index + 1}`, isFlow)),
    lengthProblem('The greeting', greeting ?? '', CHAT_MENU_LENGTHS.greeting),
  ].find(Boolean)
  if (problem) refuse(problem)
}

function refuse(message: string): never {
  throw new StatusError('INVALID_ARGUMENT', message)
}

function questionProblem({ question, flowId }: IceBreaker, name: string, isFlow: IsFlow) {
  return wordsProblem(name, question, CHAT_MENU_LENGTHS.question) ?? flowProblem(name, flowId, isFlow)
}

function choiceProblem({ type, title, flowId, url }: MenuItem, name: string, isFlow: IsFlow) {
  const problem = wordsProblem(name, title, CHAT_MENU_LENGTHS.title)
  if (problem) return problem
  if (type === 'flow') return flowProblem(name, flowId, isFlow)
  const isFine = url.length > CHAT_MENU_LENGTHS.url || isWebAddress(url)
  return isFine
    ? lengthProblem(`The link of ${name}`, url, CHAT_MENU_LENGTHS.url)
    : `${name} needs a complete link that begins with https://.`
}

const wordsProblem = (name: string, text: string, max: number) =>
  text ? lengthProblem(name, text, max) : `${name} is empty. Write it, or remove it.`

const flowProblem = (name: string, flowId: string, isFlow: IsFlow) =>
  isFlow(flowId) ? undefined : `${name} starts no auto-reply yet. Pick one, or remove it.`

const lengthProblem = (name: string, text: string, max: number) =>
  text.length > max ? `${name} is too long: at most ${max} characters fit.` : undefined

const isWebAddress = (text: string) => /^https?:\/\/[^/\s]+\.\S+$/i.test(text) && URL.canParse(text)
