/*
 * Picks the step of the import wizard from the status of the import and, before it is queued, from
 * what this page still holds of it.
 */
import type { ImportStatus } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { ImportSession } from './importSession.ts'

export type WizardPosition = 'file' | 'fetch' | 'map' | 'consent' | 'run' | 'result'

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
      // Without a local copy there are no columns to go back to, so consent comes next.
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
