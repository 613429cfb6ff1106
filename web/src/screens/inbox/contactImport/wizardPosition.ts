import type { ImportStatus } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportSession } from './importSession.ts'

export type WizardPosition = 'file' | 'fetch' | 'map' | 'consent' | 'run' | 'result'

/**
 * The wizard's step for an import. It depends on the stored status, which the backend and other members can change too.
 */
export function wizardPosition(
  status: ImportStatus | undefined,
  { localCopy, check }: Partial<Pick<ImportSession, 'localCopy' | 'check'>> = {},
): WizardPosition {
  switch (status) {
    case 'fetching':
      return 'fetch'
    case 'upload':
      return check ? 'consent' : 'map'
    case 'draft':
      return check || !localCopy ? 'consent' : 'map'
    case 'queued':
    case 'writing':
      return 'run'
    case 'done':
    case 'partial':
    case 'failed':
      return 'result'
    default:
      return 'file'
  }
}
