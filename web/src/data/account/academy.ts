/*
 * Brings together what the academy pages need: the course catalogue, the user's progress and the
 * user's diplomas. The catalogue is a static file, requested once and shared through a module
 * variable, while the other two are live documents of the user. `useAcademy` merges the three into
 * one state. The remaining functions build links to a diploma.
 */
import { type AcademyCatalog, normalizeAcademyCatalog } from '../../../../shared/account/academy/catalog.ts'
import {
  type Diploma,
  normalizeAcademyHolder,
  normalizeAcademyProgress,
} from '../../../../shared/account/academy/progress.ts'
import { config, PRODUCT_SITE } from '../../config.ts'
import { useLiveDocument } from '../../services/useLiveDocument.ts'
import { useRequest } from '../../services/useRequest.ts'

let catalogRequest: Promise<AcademyCatalog | undefined> | undefined

function loadAcademyCatalogue(): Promise<AcademyCatalog | undefined> {
  // Callers share one promise, even while it is pending. A failure resolves to undefined and
  // clears the variable, so that the next call tries again.
  catalogRequest ??= fetchCatalogue().catch(() => {
    catalogRequest = undefined
    return undefined
  })
  return catalogRequest
}

async function fetchCatalogue(): Promise<AcademyCatalog> {
  const answer = await fetch('/academy.json')
  const catalog = normalizeAcademyCatalog(answer.ok && (await answer.json()))
  // An empty catalogue counts as a failure, so that it isn't kept for later calls.
  if (catalog.courses.length === 0) throw new Error('No courses were served.')
  return catalog
}

/**
 * Created once, so that the fallbacks stay the same objects between renders.
 */
const NO_PROGRESS = normalizeAcademyProgress(undefined)
const NO_HOLDER = normalizeAcademyHolder(undefined)

export function useAcademy(uid: string) {
  const { answer, isLoading } = useRequest('academy', loadAcademyCatalogue)
  const progress = useLiveDocument(uid && `academyProgress/${uid}`, {
    label: '[academy] progress listener',
    toItem: normalizeAcademyProgress,
  })
  const holder = useLiveDocument(uid && `academyHolders/${uid}`, {
    label: '[academy] diplomas listener',
    toItem: normalizeAcademyHolder,
  })
  return {
    /** Undefined while loading, false if loading has failed. */
    catalog: isLoading ? undefined : (answer ?? (false as const)),
    progress: progress.item ?? NO_PROGRESS,
    holder: holder.item ?? NO_HOLDER,
    loading: isLoading || progress.loading || holder.loading,
    error: progress.error ?? holder.error,
  }
}

export const ACADEMY_ME_URL = `${PRODUCT_SITE}/academy/me`

export const diplomaUrl = (id: string): string =>
  `${PRODUCT_SITE}/academy/diploma?id=${encodeURIComponent(id)}`

export function linkedInCertificationUrl({ id, courseTitle, issuedOn }: Diploma): string {
  // For '2025-03-07', this gives the year 2025 and the month '03', which is sent as 3. An empty
  // date leaves both out, because neither pattern matches.
  const [year = '', month = ''] = issuedOn.split('-')
  const fields = new URLSearchParams({
    startTask: 'CERTIFICATION_NAME',
    name: courseTitle || 'Brindlemark Academy',
    organizationName: 'Brindlemark',
    ...(/^\d{4}$/.test(year) && { issueYear: year }),
    ...(/^(?:0[1-9]|1[0-2])$/.test(month) && { issueMonth: String(Number(month)) }),
    certUrl: diplomaUrl(id),
    certId: id,
  })
  return `${config.linkedInCertification}?${fields}`
}
