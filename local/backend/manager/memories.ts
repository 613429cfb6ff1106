import type { Conversation } from '../../../shared/inbox/conversation.ts'
import {
  type ManagerMemory,
  MEMORY_AUTHOR,
  MEMORY_MAX,
  MEMORY_TEXT_MAX,
} from '../../../shared/manager/memory.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { parseTextOrEmpty, trimTo } from '../../../shared/stored.ts'
import { truncate } from '../../../shared/truncate.ts'
import { type DocumentFilter, mergeRecord, newId, setRecord } from '../../documents/records.ts'
import type { Value } from '../../documents/values.ts'
import type { Write } from '../../documents/writes.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Services } from '../../services.ts'
import { extractStems } from '../extractStems.ts'
import { listConversations } from '../inbox/listConversations.ts'
import { cleanContactName, listContactIdentifiers, replaceNames, splitIntoWords } from './contactNames.ts'

/** Huge facts are cut to this length when they are read. The database doesn't enforce `MEMORY_TEXT_MAX`. */
const MAX_LENGTH = 10_000

export const listMemories = (
  { records }: Pick<Services, 'records'>,
  workspace: string,
  isWanted?: DocumentFilter,
): ManagerMemory[] =>
  records
    .newestIn(workspace, 'managerMemory', isWanted)
    .map((memory) => ({ ...memory, text: truncate(memory.text, MAX_LENGTH) }))

interface Remembered {
  /** Empty if the fact is already known or can't be saved. */
  writes: Write[]
  /** `name`: the fact names a contact. The agent must not remember such facts. */
  problem?: 'name' | 'full'
}

export function buildMemoryWrites(services: Services, workspace: string, fact: string): Remembered {
  const text = trimTo(fact.replace(/\s+/g, ' '), MEMORY_TEXT_MAX)
  const known = listMemories(services, workspace)
  if (!text || known.some((memory) => hasSameWords(memory.text, text))) return { writes: [] }
  if (!createNoNamesCheck(services, workspace, [text])(text)) return { writes: [], problem: 'name' }
  if (known.length >= MEMORY_MAX) return { writes: [], problem: 'full' }
  const now = new Date(services.clock.now())
  const memory = { text, source: 'chat', createdBy: MEMORY_AUTHOR, createdAt: now, updatedAt: now }
  return { writes: [setRecord(recordPath(workspace, 'managerMemory', newId()), memory)] }
}

interface Forgotten {
  texts: string[]
  writes: Write[]
}

/**
 * Deletes the facts with the same words as `fact`. If there are none, deletes those that contain all its significant
 * words.
 */
export function buildForgetWrites(services: Services, workspace: string, fact: string): Forgotten {
  const memories = listMemories(services, workspace)
  const equal = memories.filter(({ text }) => hasSameWords(text, fact))
  const stems = [...extractStems(fact)]
  const hasAllStems = ({ text }: ManagerMemory) => stems.every((stem) => extractStems(text).has(stem))
  const found = equal.length > 0 || stems.length === 0 ? equal : memories.filter(hasAllStems)
  return {
    texts: found.map(({ text }) => text),
    writes: found.map(({ id }) => ({ path: recordPath(workspace, 'managerMemory', id), delete: true })),
  }
}

const hasSameWords = (one: string, other: string) => normalizeWords(one) === normalizeWords(other)

const normalizeWords = (text: string) =>
  text
    .toLowerCase()
    .match(/[\p{L}\p{N}]+/gu)
    ?.join(' ')

export function buildNameRemovalWrites(
  services: Services,
  workspace: string,
  contact: Conversation,
): Write[] {
  const removeNames = createNameRemover(services, workspace, [contact])
  const names = listContactIdentifiers(contact).map((name) => name.toLowerCase())
  const mayName: DocumentFilter = (_, { text }) => {
    const lowerCaseText = text?.stringValue?.toLowerCase() ?? ''
    return names.some((name) => lowerCaseText.includes(name))
  }
  return listMemories(services, workspace, mayName).flatMap(({ id, text }) => {
    const newText = removeNames(text)
    if (newText === text) return []
    return mergeRecord(recordPath(workspace, 'managerMemory', id), {
      text: newText,
      updatedAt: new Date(services.clock.now()),
    })
  })
}

/**
 * The returned function is true for a text that names no contact. It knows only the contacts who may be named in
 * `texts`, so `texts` must contain all texts that it will check.
 */
export function createNoNamesCheck(
  services: Services,
  workspace: string,
  texts: readonly string[],
): (text: string) => boolean {
  const removeNames = createNameRemover(
    services,
    workspace,
    findPossiblyNamed(services, workspace, texts.join('\n')),
  )
  return (text) => removeNames(text) === text
}

/**
 * Finds the contacts whose name, e-mail address or @username may occur in the text. This quick check avoids a full
 * comparison with tens of thousands of contacts.
 */
function findPossiblyNamed(services: Services, workspace: string, text: string): Conversation[] {
  const lowerCaseText = text.toLowerCase()
  const hasAddress = lowerCaseText.includes('@')
  const mayOccur = (...names: (Value | undefined)[]) => {
    const words = names.flatMap(
      (name) =>
        cleanContactName(name?.stringValue ?? '')
          .toLowerCase()
          .match(/\p{L}+/gu) ?? [],
    )
    return words.length > 0 && words.slice(0, 2).every((word) => lowerCaseText.includes(word))
  }
  const occurs = (address?: Value) =>
    address?.stringValue && lowerCaseText.includes(address.stringValue.toLowerCase())
  return listConversations(services, workspace, ({ participant, fields, email }) => {
    const { first_name, last_name } = fields?.mapValue?.fields ?? {}
    const { name, username } = participant?.mapValue?.fields ?? {}
    return mayOccur(name) || mayOccur(first_name, last_name) || (hasAddress && [email, username].some(occurs))
  })
}

/**
 * The returned function replaces contacts' names in a text, for example by "a customer". A name stays if all its words
 * occur in the names of the business and its team.
 */
function createNameRemover({ records, accounts }: Services, workspace: string, people: Conversation[]) {
  const team = records
    .list(collectionPath(workspace, 'members'))
    .map(({ id }) => accounts.get(id)?.displayName)
  const businessWords = new Set(
    splitIntoWords([records.get(workspace)?.name, ...team].map(parseTextOrEmpty).join(' ')),
  )
  const names = [...new Set(people.flatMap(listContactIdentifiers))]
  return (text: string) => replaceNames(text, names, businessWords, mainLanguageOf(records, workspace))
}
