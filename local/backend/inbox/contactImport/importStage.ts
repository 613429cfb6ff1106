import type { ContactImport } from '../../../../shared/inbox/contactImport/contactImport.ts'
import type { Services } from '../../../services.ts'

export interface ImportStage {
  /** When `run` is due, in milliseconds since 1970. */
  dueAt(record: ContactImport): number
  run(services: Services, path: string, stopping: AbortSignal): Promise<void> | void
}
