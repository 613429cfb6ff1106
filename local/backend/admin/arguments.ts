import { REQUEST_STATUSES } from '../../../shared/account/accessGate.ts'
import { NOTE_STATUSES } from '../../../shared/admin/notes.ts'
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { LONGEST_TAKEDOWN_NOTE, normalizeTakedownCode } from '../../../shared/pages/takedown.ts'
import { idOf, numberOf, oneOf, textOf } from '../../../shared/stored.ts'
import {
  type ArgumentReaders,
  ifGiven,
  readBoolean,
  readId,
  readOneOf,
  readSwitch,
  readText,
} from '../argumentReaders.ts'

const readEmail = readText({ required: true })
const readKey = readText({ required: true, max: 500 })

export const adminArguments: ArgumentReaders<AdminOperations> = {
  adminBootstrap: {},

  adminOverview: {},
  adminRevenue: { force: readSwitch },
  adminPlanMetrics: { force: readSwitch },
  adminAiUsage: { days: (value) => oneOf(value, [7, 30, 90]) ?? 30 },
  adminSnooze: { key: readKey },
  adminResolveAlert: { id: readId, at: numberOf },
  adminSetInboxStatus: { id: readId, status: readOneOf(NOTE_STATUSES) },

  adminListWorkspaces: {},
  adminWorkspaceDetail: { wsId: readId },
  adminJoinWorkspace: { wsId: readId },
  adminTransferOwnership: { wsId: readId, email: readEmail },
  adminSetWorkspaceSuspended: { wsId: readId, suspended: readBoolean },
  adminSetWorkspacePages: { wsId: readId, on: readBoolean },
  adminSetWorkspaceBrindlemail: {
    wsId: readId,
    on: ifGiven(readBoolean),
    sending: ifGiven(readBoolean),
    opens: ifGiven(readBoolean),
  },
  adminDeleteWorkspace: { wsId: readId },

  adminMailReview: {},
  adminListPausedAutomations: {},
  adminSetSenderStatus: { wsId: readId, status: readOneOf(['active', 'review']), at: numberOf },
  adminDecideCampaign: { wsId: readId, campaignId: readId, approve: readBoolean, at: numberOf },
  adminResumeCampaign: { wsId: readId, campaignId: readId, at: numberOf },
  adminResumeSequence: { wsId: readId, sequenceId: readId },
  adminDecideImport: { wsId: readId, importId: readId, approve: readBoolean },
  adminRemoveMailDomain: { wsId: readId, domainId: textOf },

  adminListUsers: {},
  adminDeleteUser: { uid: readId },
  adminListWaitlist: {},
  adminListAdmins: {},
  adminAddAdmin: { email: readEmail },
  adminRemoveAdmin: { uid: readId },

  adminListAccessRequests: {},
  adminSetSignupMode: { mode: readOneOf(['approval', 'open']) },
  adminSetAccess: {
    status: readOneOf(REQUEST_STATUSES),
    uid: idOf,
    from: textOf,
    email: ifGiven(readEmail),
  },

  adminListPages: { limit: numberOf },
  adminTakeDownPage: {
    key: readKey,
    down: readBoolean,
    code: normalizeTakedownCode,
    reason: readText({ max: LONGEST_TAKEDOWN_NOTE }),
    at: numberOf,
  },
  adminKeepPageDown: { key: readKey, at: numberOf },
  adminHandlePageReport: { id: readId },
}
