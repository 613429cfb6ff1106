import {
  CHAT_MENU_LENGTHS,
  type IceBreaker,
  MAX_ICE_BREAKERS,
  type MenuItem,
  type MessengerProfile,
  menuItemLimit,
} from '../../../shared/channels/messengerProfile.ts'
import { StatusError } from '../../status.ts'

/** Refuses what Meta would not take, in words that tell which entry is meant. */
export function checkChatMenu(
  { iceBreakers, menu, greeting }: MessengerProfile,
  platform: string,
  flowIds: ReadonlySet<string>,
): void {
  const most = menuItemLimit(platform)
  if (iceBreakers.length > MAX_ICE_BREAKERS) refuse(`At most ${MAX_ICE_BREAKERS} questions fit.`)
  if (menu.length > most) refuse(`At most ${most} choices fit into the menu of this account.`)
  const problem = [
    ...iceBreakers.map((entry, index) => questionProblem(entry, `question ${index + 1}`, flowIds)),
    ...menu.map((entry, index) => choiceProblem(entry, `menu choice ${index + 1}`, flowIds)),
    lengthProblem('the greeting', greeting ?? '', CHAT_MENU_LENGTHS.greeting),
  ].find(Boolean)
  if (problem) refuse(problem)
}

function refuse(message: string): never {
  throw new StatusError('INVALID_ARGUMENT', message)
}

function questionProblem({ question, flowId }: IceBreaker, name: string, flowIds: ReadonlySet<string>) {
  if (!question) return `Nothing stands in ${name} yet. Write it, or remove it.`
  return lengthProblem(name, question, CHAT_MENU_LENGTHS.question) ?? flowProblem(name, flowId, flowIds)
}

function choiceProblem(item: MenuItem, name: string, flowIds: ReadonlySet<string>) {
  if (!item.title) return `Nothing stands in ${name} yet. Write it, or remove it.`
  const tooLong =
    lengthProblem(name, item.title, CHAT_MENU_LENGTHS.title) ??
    lengthProblem(`the link of ${name}`, item.url, CHAT_MENU_LENGTHS.url)
  if (tooLong) return tooLong
  if (item.type === 'flow') return flowProblem(name, item.flowId, flowIds)
  return isWebAddress(item.url)
    ? undefined
    : `The link of ${name} has to begin with https:// and be complete.`
}

const flowProblem = (name: string, flowId: string, flowIds: ReadonlySet<string>) =>
  flowIds.has(flowId) ? undefined : `Pick the automation that ${name} starts.`

const lengthProblem = (name: string, text: string, max: number) =>
  text.length > max ? `Shorten ${name}: at most ${max} characters fit.` : undefined

const isWebAddress = (text: string) =>
  /^https?:\/\/[^/\s]+\.[^/\s]+/i.test(text) && !/\s/.test(text) && URL.canParse(text)
