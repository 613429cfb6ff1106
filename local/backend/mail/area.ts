/*
 * Gathers everything that the mail feature offers to the backend in one object of the type Area.
 * Operations come with the readers for their arguments, while jobs, commit triggers and routes are
 * functions that receive the shared services and build their parts from them. Nothing runs when
 * this module is loaded, apart from what the imports do themselves.
 */
import type { MailOperations } from '../../../shared/mail/operations.ts'
import type { Area } from '../area.ts'
import { areAddressesReserved } from '../workspaces/deletion.ts'
import { mailAi } from './ai/mailAi.ts'
import { mailArguments } from './arguments.ts'
import { sequenceJob } from './automations/sequenceJob.ts'
import { sequenceSaving } from './automations/sequenceSaving.ts'
import { sequenceStatus } from './automations/sequenceStatus.ts'
import { updateEnrollments } from './automations/updateEnrollments.ts'
import { wakeSequences } from './automations/wakeSequences.ts'
import { domainJob } from './domain/checkDomain.ts'
import { allDomainReleaseWrites } from './domain/domainRecord.ts'
import { mailDomains } from './domain/mailDomains.ts'
import { ANSWER_PATH, answerHandler } from './forms/answerPage.ts'
import { FORM_PATH, formHandler } from './forms/formPage.ts'
import { forms } from './forms/forms.ts'
import { buildFormReleaseWrites } from './forms/publicForms.ts'
import { mailImages } from './mailImages.ts'
import { buildHandleReleaseWrites, mailSender } from './mailSender.ts'
import { campaignControl } from './sending/campaignControl.ts'
import { campaignJob } from './sending/campaignJob.ts'
import { campaignReport } from './sending/campaignReport.ts'
import { editLink } from './sending/editLink.ts'
import { scheduling } from './sending/scheduling.ts'
import { CLICK_PATH, clickHandler, OPEN_PATH, openHandler } from './sending/trackingHandlers.ts'
import { UNSUBSCRIBE_PATH, unsubscribeHandler } from './sending/unsubscribePage.ts'
import { wakeHeldCampaigns } from './sending/wakeHeldCampaigns.ts'

/**
 * The groups are spread into one object, so two operations of the same name would silently replace
 * each other, and the later group would win.
 */
export const mail = {
  operations: {
    ...mailImages,
    ...mailAi,
    ...mailSender,
    ...mailDomains,
    ...scheduling,
    ...campaignControl,
    ...campaignReport,
    ...editLink,
    ...sequenceSaving,
    ...sequenceStatus,
    ...forms,
  },
  arguments: mailArguments,
  jobs: (services) => [campaignJob(services), sequenceJob(services), domainJob(services)],
  // Returns writes instead of carrying them out, so the caller decides when they are committed.
  // The handle is kept while the addresses of the workspace are reserved, but domains and forms
  // are released in either case.
  cleanUpWorkspace: ({ records }, workspace) => [
    ...(areAddressesReserved(records, workspace) ? [] : buildHandleReleaseWrites(records, workspace)),
    ...allDomainReleaseWrites(records, workspace),
    ...buildFormReleaseWrites(records, workspace),
  ],
  commitTriggers: (services) => [
    wakeHeldCampaigns(services),
    updateEnrollments(services),
    wakeSequences(services),
  ],
  // Pairs of a path and its handler. Each path comes from the same module as its handler, so the
  // two stay together.
  routes: (services) => [
    [CLICK_PATH, clickHandler(services)],
    [OPEN_PATH, openHandler(services)],
    [UNSUBSCRIBE_PATH, unsubscribeHandler(services)],
    [FORM_PATH, formHandler(services)],
    [ANSWER_PATH, answerHandler(services)],
  ],
} satisfies Area<MailOperations>
