import { normalizeVoiceFields } from '../../../shared/brand/brand.ts'
import { buildBrandTag } from '../../../shared/brand/brandTemplates.ts'
import { shortText } from '../../../shared/channels/platform.ts'
import { campaignTitle } from '../../../shared/mail/campaign.ts'
import { FORM_TEXT_FIELDS } from '../../../shared/mail/mailForm.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import type { CollectionName } from '../../../shared/records.ts'
import { parseTextOrEmpty } from '../../../shared/stored.ts'
import type { NamedPlace } from '../../../shared/workspaces/oldNames.ts'
import type { WorkspaceOperations } from '../../../shared/workspaces/operations.ts'
import { brandPath } from '../../brandRecord.ts'
import type { RecordData, Records } from '../../documents/records.ts'
import { idInPath } from '../../documents/store.ts'
import type { Services } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { type OperationsOf, requireEditor } from '../call.ts'
import { senderPath } from '../mail/sending/sendingState.ts'
import { type LivePage, livePath } from '../pages/livePage.ts'
import { handleOf } from '../pages/pageAddresses.ts'

const MAX_PLACES = 6
const MAX_NAME_LENGTH = 60

export const oldNames = {
  findOldNames(call) {
    const { workspace } = requireEditor(call)
    const { name = '', formerNames = [] } = call.records.readOrEmpty('workspaces', workspace)
    if (formerNames.length === 0) return { names: [], places: [], count: 0 }

    const finders = formerNames.map((formerName) => ({
      formerName,
      isIn: createNameFinder(formerName, name),
    }))
    const found: { place: NamedPlace; names: string[] }[] = []
    for (const { place, texts } of listPlaces(call, workspace)) {
      const all = texts.map(normalizeWords)
      const names = ADDRESS_KINDS.includes(place.kind)
        ? formerNames.filter((formerName) => isInAddress(place.name, formerName, name))
        : finders.flatMap(({ formerName, isIn }) => (all.some(isIn) ? formerName : []))
      if (names.length > 0) found.push({ place, names })
    }
    return {
      names: [...new Set(found.flatMap(({ names }) => names))],
      places: found.slice(0, MAX_PLACES).map(({ place }) => place),
      count: found.length,
    }
  },
} satisfies Partial<OperationsOf<WorkspaceOperations>>

const ADDRESS_KINDS: readonly NamedPlace['kind'][] = ['pagesAddress', 'sendingAddress']

/** In an address, "Bageri Månsken" is "bageri-mansken" or "bagerimansken". */
function isInAddress(address: string, formerName: string, name: string): boolean {
  const [addressLetters, formerLetters, currentLetters] = [address, formerName, name].map((text) =>
    text
      .normalize('NFD')
      .toLowerCase()
      .replace(/[^a-z0-9]/g, ''),
  ) as [string, string, string]
  return (
    formerLetters !== '' && addressLetters.includes(formerLetters) && !currentLetters.includes(formerLetters)
  )
}

/** Puts blanks around each word, so that `includes` finds only whole words. */
const normalizeWords = (text: string): string => {
  // `listSpellings` has hashtags only in lower case.
  const words = text.replace(/#\S+/g, (tag) => tag.toLowerCase()).match(/[\p{L}\p{N}]+/gu) ?? []
  return ` ${words.join(' ')} `
}

/** "Bageri Månsken" is also written "Bageri Månskens", "BAGERI MÅNSKEN" and "#bagerimånsken". */
function listSpellings(name: string): string[] {
  const words = normalizeWords(name).trim()
  const tags = words.includes(' ') ? [words.replaceAll(' ', '').toLowerCase(), buildBrandTag(name)] : []
  const all = [words, `${words}s`, words.toUpperCase(), ...tags]
  return words ? all.filter(Boolean).map((one) => ` ${one} `) : []
}

/** If "Saga" has become "Salong Saga", the finder ignores the "Saga" in "Salong Saga". */
function createNameFinder(formerName: string, name: string): (words: string) => boolean {
  const currentSpellings = listSpellings(name)
  const formerSpellings = listSpellings(formerName).filter((one) => !currentSpellings.includes(one))
  const isPartOfCurrentName = normalizeWords(name).includes(normalizeWords(formerName))
  const removeCurrentName = (words: string) =>
    currentSpellings.reduce((rest, one) => rest.replaceAll(one, ' '), words)
  return (words) => {
    const rest = isPartOfCurrentName ? removeCurrentName(words) : words
    return formerSpellings.some((one) => rest.includes(one))
  }
}

const collectTexts = (value: unknown): string[] => {
  if (typeof value === 'string') return [value]
  return value && typeof value === 'object' ? Object.values(value).flatMap(collectTexts) : []
}

interface SearchedCollection {
  kind: NamedPlace['kind']
  collection: CollectionName
  fields: string[]
  statuses?: string[]
}

/** Only records that members can still change, so no sent e-mails or published posts. */
const SEARCHED_RECORDS: SearchedCollection[] = [
  { kind: 'page', collection: 'pages', fields: ['content'] },
  {
    kind: 'form',
    collection: 'mailForms',
    fields: [...FORM_TEXT_FIELDS.map(({ key }) => key), 'nameLabel', 'reward'],
  },
  { kind: 'mail', collection: 'campaigns', fields: ['content'], statuses: ['draft', 'scheduled', 'review'] },
  { kind: 'flow', collection: 'flows', fields: ['publicReply', 'publicReplies', 'steps'] },
  { kind: 'reply', collection: 'savedReplies', fields: ['text'] },
  { kind: 'post', collection: 'posts', fields: ['baseText', 'targets'], statuses: ['draft', 'scheduled'] },
]

const REQUIRED_FEATURES: Partial<Record<NamedPlace['kind'], 'hasEmail' | 'hasPages'>> = {
  page: 'hasPages',
  form: 'hasEmail',
  mail: 'hasEmail',
}

type SearchedServices = Pick<Services, 'records' | 'documents'>

interface SearchedPlace {
  place: NamedPlace
  texts: string[]
}

function* listPlaces(services: SearchedServices, workspace: string): Iterable<SearchedPlace> {
  const { records } = services
  const { hasEmail, hasPages } = getWorkspaceFlags(records, workspace)
  const buildPlace = (kind: NamedPlace['kind'], name = '') => ({ kind, id: '', name })
  if (hasEmail) {
    const { companyName, fromName, handle } = records.readOrEmpty('mailSettings', senderPath(workspace))
    yield { place: buildPlace('sender'), texts: [fromName, companyName] }
    yield { place: buildPlace('sendingAddress', handle), texts: [] }
  }
  if (hasPages) yield { place: buildPlace('pagesAddress', handleOf(records, workspace)), texts: [] }
  for (const searched of SEARCHED_RECORDS) {
    const requiredFeature = REQUIRED_FEATURES[searched.kind]
    if (!requiredFeature || { hasEmail, hasPages }[requiredFeature])
      yield* listRecords(services, workspace, searched)
  }
  const voice = normalizeVoiceFields(records.get(brandPath(workspace)))
  yield { place: buildPlace('voice'), texts: collectTexts(voice) }
}

function* listRecords(
  { records, documents }: SearchedServices,
  workspace: string,
  { kind, collection, fields, statuses }: SearchedCollection,
): Iterable<SearchedPlace> {
  for (const { path, fields: stored } of documents.collection(collectionPath(workspace, collection))) {
    if (statuses && !statuses.includes(stored.status?.stringValue ?? 'draft')) continue
    const record = records.get(path)
    if (!record || isArchived(records, workspace, record.sequenceId)) continue
    const id = idInPath(path)
    yield {
      place: { kind, id, name: nameOf(record) },
      texts: [
        ...fields.flatMap((field) => collectTexts(record[field])),
        // Visitors see the last published version until the page is published again, so it is searched too.
        ...(kind === 'page' ? collectTexts(records.get<LivePage>(livePath(workspace, id))?.content) : []),
      ],
    }
  }
}

const isArchived = (records: Records, workspace: string, sequenceId: unknown): boolean =>
  typeof sequenceId === 'string' &&
  records.get(recordPath(workspace, 'mailSequences', sequenceId))?.status === 'archived'

const nameOf = ({ name, title, content, baseText, text }: RecordData): string =>
  shortText(
    campaignTitle({ name: parseTextOrEmpty(name ?? title), content }) || parseTextOrEmpty(baseText ?? text),
    MAX_NAME_LENGTH,
  )
