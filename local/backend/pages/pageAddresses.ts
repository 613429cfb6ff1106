import { DAY_MS } from '../../../shared/durations.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { normalizeHandle, pageUrl, validateHandle } from '../../../shared/pages/address/pageAddress.ts'
import type { PageOperations } from '../../../shared/pages/operations.ts'
import { parseTextOrEmpty } from '../../../shared/stored.ts'
import type { ReadableRecords } from '../../documents/DerivedCache.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord, type Records, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { callerLanguageOf, type OperationsOf, refuse } from '../call.ts'
import { areAddressesReserved } from '../workspaces/deletion.ts'
import { requirePagesEditor } from './pageGuards.ts'
import { pageServiceOf } from './pagesService.ts'

const REFUSALS: Record<MainLanguage, Record<'wrong' | 'taken' | 'often', string>> = {
  en: {
    wrong: 'That address is not available. Try another one.',
    taken: 'This address is taken. Try another one.',
    often: 'You have changed the address five times today. Try again tomorrow.',
  },
  sv: {
    wrong: 'Den adressen går inte att få. Prova en annan.',
    taken: 'Adressen är upptagen. Prova en annan.',
    often: 'Du har bytt adress fem gånger i dag. Försök igen i morgon.',
  },
}

const MAX_CHANGES = 5
const MAX_OLD = 5

/** The owner of an address (handle) on the shared pages domain. */
interface Claim {
  workspace: string
  /** When the workspace changed to another address. This one redirects there. */
  leftAt?: Date
  /** When the address was changed within the last day, for the rate limit. Only the current address has this. */
  changes?: Date[]
}

const CLAIMS = 'localPageHandles'

const claimPath = (handle: string): string => `${CLAIMS}/${handle}`

const byWorkspace: KeyOf = ({ workspace }) => workspace?.stringValue

const claimsOf = (records: Records, workspace: string) => records.find<Claim>(CLAIMS, byWorkspace, workspace)

/** Writes that free the addresses of a deleted workspace for others. */
export const releasePageHandles = (records: Records, workspace: string): Write[] =>
  claimsOf(records, workspace).map(({ id }) => ({ path: claimPath(id), delete: true }))

/** The workspace that a current or former address belongs to, and its current address as `present`. */
export function findHandle(
  records: Records,
  handle: string,
): { workspace: string; present: string } | undefined {
  const { workspace = '' } = records.get<Claim>(claimPath(handle)) ?? {}
  const present = handleOf(records, workspace)
  return present ? { workspace, present } : undefined
}

export const handleOf = (records: ReadableRecords, workspace: string): string =>
  workspace && parseTextOrEmpty(records.field(workspace, 'pagesHandle'))

/** The URL of a page, whether published or not. Empty while the workspace has no address. */
export function buildPageUrl(
  { records, origin }: Pick<Services, 'origin'> & { records: ReadableRecords },
  workspace: string,
  slug: string,
): string {
  const handle = handleOf(records, workspace)
  return handle && pageUrl(pageServiceOf({ origin }).domain, handle, slug)
}

export const pageAddresses = {
  setPagesHandle(call) {
    const { records, clock } = call
    const { workspace } = requirePagesEditor(call)
    const texts = REFUSALS[callerLanguageOf(call)]
    const handle = normalizeHandle(call.argument.handle)
    if (validateHandle(handle)) refuse(texts.wrong)
    const present = handleOf(records, workspace)
    if (handle === present) return {}
    const owner = records.get<Claim>(claimPath(handle))?.workspace
    if (owner && owner !== workspace && areAddressesReserved(records, owner)) refuse(texts.taken)

    const now = new Date(clock.now())
    const earlier = present ? (records.get<Claim>(claimPath(present))?.changes ?? []) : []
    const today = earlier.filter((at) => now.getTime() - at.getTime() < DAY_MS)
    if (today.length >= MAX_CHANGES) refuse(texts.often)

    const old = claimsOf(records, workspace)
      .filter(({ id }) => id !== handle)
      .map(({ id, leftAt = now }) => ({ id, leftAt }))
      .sort((a, b) => b.leftAt.getTime() - a.leftAt.getTime())
    records.commit([
      ...old.map(
        ({ id, leftAt }, index): Write =>
          index < MAX_OLD
            ? setRecord(claimPath(id), { workspace, leftAt })
            : { path: claimPath(id), delete: true },
      ),
      setRecord(claimPath(handle), { workspace, changes: present ? [...today, now] : [] }),
      mergeRecord(workspace, { pagesHandle: handle }),
    ])
    return {}
  },
} satisfies Partial<OperationsOf<PageOperations>>
