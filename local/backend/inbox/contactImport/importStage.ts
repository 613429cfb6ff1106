import type { ContactImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Services } from '../../../services.ts'

/** What an import needs while it has a status. */
export interface ImportStage {
  /** In milliseconds. */
  dueAt(record: ContactImport): number
  run(services: Services, path: string, stopping: AbortSignal): Promise<void> | void
}
