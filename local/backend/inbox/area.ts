/*
 * Joins the inbox's operations, argument readers, jobs and routes into the one object that
 * describes this area. The operations are spread together, so their names must differ between
 * modules: a later one would replace an earlier one.
 */
import type { InboxOperations } from '../../../shared/inbox/operations.ts'
import type { Area } from '../area.ts'
import { inboxArguments } from './arguments.ts'
import { EMAIL_CONSENT_PATH, emailConsentHandler } from './consentPage.ts'
import { apiImports } from './contactImport/apiImports.ts'
import { fileImports } from './contactImport/fileImports.ts'
import { importJob } from './contactImport/importJob.ts'
import { contacts } from './contacts.ts'
import { conversations } from './conversations.ts'
import { emailConsent } from './emailConsent.ts'
import { unassignJob } from './unassignJob.ts'

export const inbox = {
  operations: { ...apiImports, ...contacts, ...conversations, ...emailConsent, ...fileImports },
  arguments: inboxArguments,
  // A function, because the jobs need the services.
  jobs: (services) => [importJob(services), unassignJob(services)],
  routes: (services) => [[EMAIL_CONSENT_PATH, emailConsentHandler(services)]],
} satisfies Area<InboxOperations>
