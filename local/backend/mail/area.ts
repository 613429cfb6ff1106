import type { MailOperations } from '../../../shared/mail/operations.ts'
import type { Area } from '../area.ts'
import { keepsAddresses } from '../workspaces/deletion.ts'
import { mailAi } from './ai/mailAi.ts'
import { mailArguments } from './arguments.ts'
import { followContacts } from './automations/contactNews.ts'
import { sequenceJob } from './automations/runSequence.ts'
import { saving } from './automations/saving.ts'
import { sequenceStatus } from './automations/status.ts'
import { wakeSequences } from './automations/wakeSequences.ts'
import { releaseDomains } from './domain/domainRecord.ts'
import { domainJob } from './domain/lookAtDomain.ts'
import { mailDomains } from './domain/mailDomains.ts'
import { ANSWER_PATH, answerHandler } from './forms/answerPage.ts'
import { FORM_PATH, formHandler } from './forms/formPage.ts'
import { forms } from './forms/forms.ts'
import { releaseForms } from './forms/publicForms.ts'
import { signUpJob } from './forms/signUps.ts'
import { mailImages } from './mailImages.ts'
import { mailSender, releaseHandles } from './mailSender.ts'
import { campaignReport } from './sending/campaignReport.ts'
import { editLink } from './sending/editLink.ts'
import { heldCampaigns } from './sending/heldCampaigns.ts'
import { LEAVE_PATH, leaveHandler } from './sending/leavePage.ts'
import { CLICK_PATH, clickHandler, OPENING_PATH, openingHandler } from './sending/opened.ts'
import { campaignJob } from './sending/runCampaign.ts'
import { scheduling } from './sending/scheduling.ts'
import { steering } from './sending/steering.ts'

export const mail = {
  operations: {
    ...mailImages,
    ...mailAi,
    ...mailSender,
    ...mailDomains,
    ...scheduling,
    ...steering,
    ...campaignReport,
    ...editLink,
    ...saving,
    ...sequenceStatus,
    ...forms,
  },
  arguments: mailArguments,
  jobs: (services) => [
    campaignJob(services),
    sequenceJob(services),
    domainJob(services),
    signUpJob(services),
  ],
  removeKept: ({ records }, workspace) => [
    ...(keepsAddresses(records, workspace) ? [] : releaseHandles(records, workspace)),
    ...releaseDomains(records, workspace),
    ...releaseForms(records, workspace),
  ],
  followers: (services) => [heldCampaigns(services), followContacts(services), wakeSequences(services)],
  addresses: (services) => [
    [CLICK_PATH, clickHandler(services)],
    [OPENING_PATH, openingHandler(services)],
    [LEAVE_PATH, leaveHandler(services)],
    [FORM_PATH, formHandler(services)],
    [ANSWER_PATH, answerHandler(services)],
  ],
} satisfies Area<MailOperations>
