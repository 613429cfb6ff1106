/*
 * Manages the handles under which workspaces publish their pages. The state is in two places: a
 * claim record for each handle says which workspace owns it, and `pagesHandle` on the workspace
 * says which handle is current. `setPagesHandle` writes both in one commit, and code that changes
 * one must keep the other in step. A lookup goes from the handle to its claim, then to the
 * workspace and its current handle.
 */
import { DAY_MS } from '../../../shared/durations.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { normalizeHandle, pageUrl, validateHandle } from '../../../shared/pages/address/pageAddress.ts'
import type { PageOperations } from '../../../shared/pages/operations.ts'
import { parseTextOrEmpty } from '../../../shared/stored.ts'
import type { KeyOf } from '../../documents/fieldIndex.ts'
import { mergeRecord, type Records, setRecord } from '../../documents/records.ts'
import type { Write } from '../../documents/writes.ts'
import type { Services } from '../../services.ts'
import { callerLanguageOf, type OperationsOf, refuse } from '../call.ts'
import { areAddressesReserved } from '../workspaces/deletion.ts'
import { getDeploymentUrls } from './getDeploymentUrls.ts'
import { requirePagesEditor } from './pageGuards.ts'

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

const MAX_CHANGES_PER_DAY = 5
const MAX_FORMER_HANDLES = 5

/**
 * The record of a handle, such as `saga` in the page's path `/saga/prices`. A workspace's former handles redirect to
 * its current one.
 */
interface Claim {
  /**
   * The path of the workspace's record, such as `workspaces/salon`, not the bare id.
   */
  workspace: string
  /** Only for a former handle: when the workspace changed to another one. */
  leftAt?: Date
  /**
   * Only for the current handle: the times of recent address changes, carried over from claim to
   * claim so that the daily limit holds across handles.
   */
  changes?: Date[]
}

const CLAIMS = 'localPageHandles'

const claimPath = (handle: string): string => `${CLAIMS}/${handle}`

const byWorkspace: KeyOf = ({ workspace }) => workspace?.stringValue

/**
 * Finds the claim of the current handle as well as those of the former ones.
 */
const claimsOf = (records: Records, workspace: string) => records.find<Claim>(CLAIMS, byWorkspace, workspace)

export const buildHandleDeletions = (records: Records, workspace: string): Write[] =>
  claimsOf(records, workspace).map(({ id }) => ({ path: claimPath(id), delete: true }))

/** Also finds a workspace by one of its former handles. */
export function findWorkspaceByHandle(
  records: Records,
  handle: string,
): { workspace: string; currentHandle: string } | undefined {
  // An unknown handle has no claim and so no workspace. `handleOf` then gives an empty text, and
  // the result is undefined.
  const { workspace = '' } = records.get<Claim>(claimPath(handle)) ?? {}
  const currentHandle = handleOf(records, workspace)
  return currentHandle ? { workspace, currentHandle } : undefined
}

export const handleOf = (records: Records, workspace: string): string =>
  workspace && parseTextOrEmpty(records.field(workspace, 'pagesHandle'))

/** Empty while the workspace has no address. */
export function buildPageUrl(
  { records, origin }: Pick<Services, 'origin' | 'records'>,
  workspace: string,
  slug: string,
): string {
  const handle = handleOf(records, workspace)
  return handle && pageUrl(getDeploymentUrls({ origin }).domain, handle, slug)
}

export const pageAddresses = {
  setPagesHandle(call) {
    const { records, clock } = call
    const { workspace } = requirePagesEditor(call)
    const texts = REFUSALS[callerLanguageOf(call)]
    const handle = normalizeHandle(call.argument.handle)
    if (validateHandle(handle)) refuse(texts.wrong)
    const currentHandle = handleOf(records, workspace)
    // Returns before the changes are counted, so that saving the same address again doesn't use up
    // one of them.
    if (handle === currentHandle) return {}
    // A workspace may return to its own former handle. Another workspace's claim, current or
    // former, blocks only while that workspace's addresses are reserved, so the handle of a
    // deleted one can be taken over before its records are cleaned up.
    const owner = records.get<Claim>(claimPath(handle))?.workspace
    if (owner && owner !== workspace && areAddressesReserved(records, owner)) refuse(texts.taken)

    const now = new Date(clock.now())
    const earlierChanges = currentHandle ? (records.get<Claim>(claimPath(currentHandle))?.changes ?? []) : []
    // The first handle isn't a change. Going from `a` through `b`, `c`, `d` and `e` to `f` stores
    // five changes, and the next one is refused until one of them is a full day old.
    const changesToday = earlierChanges.filter((at) => now.getTime() - at.getTime() < DAY_MS)
    if (changesToday.length >= MAX_CHANGES_PER_DAY) refuse(texts.often)

    // The handle being left has no `leftAt` yet and gets the current time, so it sorts first. The
    // new handle is filtered out, because it may be a former one that is now current again.
    const formerClaims = claimsOf(records, workspace)
      .filter(({ id }) => id !== handle)
      .map(({ id, leftAt = now }) => ({ id, leftAt }))
      .sort((a, b) => b.leftAt.getTime() - a.leftAt.getTime())
    // With six former claims, the five left most recently stay and the oldest is deleted, which
    // frees that handle for others. Former claims are written without `changes`, since only the
    // current claim carries them.
    records.commit([
      ...formerClaims.map(
        ({ id, leftAt }, index): Write =>
          index < MAX_FORMER_HANDLES
            ? setRecord(claimPath(id), { workspace, leftAt })
            : { path: claimPath(id), delete: true },
      ),
      setRecord(claimPath(handle), { workspace, changes: currentHandle ? [...changesToday, now] : [] }),
      mergeRecord(workspace, { pagesHandle: handle }),
    ])
    return {}
  },
} satisfies Partial<OperationsOf<PageOperations>>
