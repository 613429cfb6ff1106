/*
 * Ties each admin operation to readers for its arguments, so that raw values become typed ones in
 * one place. The operations then take them from `call.argument`, as `adminSetAccess` does, and
 * check only what depends on stored data.
 */
import { REQUEST_STATUSES } from '../../../shared/account/accessGate.ts'
import { NOTE_STATUSES } from '../../../shared/admin/notes.ts'
import type { AdminOperations } from '../../../shared/admin/operations.ts'
import { MAX_TAKEDOWN_NOTE_LENGTH, normalizeTakedownCode } from '../../../shared/pages/takedown.ts'
import { parseId, parseNumber, parseOption, parseText } from '../../../shared/stored.ts'
import {
  type ArgumentReaders,
  optional,
  readBoolean,
  readFlag,
  readId,
  readOneOf,
  readText,
} from '../argumentReaders.ts'

/**
 * Requires a text but looks up no account. That is left to the operation: `adminSetAccess`, for
 * example, refuses an address that nobody has signed up with.
 */
const readEmail = readText({ required: true })
const readKey = readText({ required: true, max: 500 })

/**
 * Where a parse function can't read a value, the operation decides what its absence means:
 * `adminSetAccess` refuses a missing `uid` unless an email is given, and the mail operations
 * compare nothing if `at` is missing. `days` can only be 7, 30 or 90, so 45 becomes 30. The three
 * Brindlemail switches are optional here because a call has to name exactly one of them, which the
 * operation itself checks.
 */
export const adminArguments: ArgumentReaders<AdminOperations> = {
  adminBootstrap: {},

  adminOverview: {},
  adminRevenue: { force: readFlag },
  adminPlanMetrics: { force: readFlag },
  adminAiUsage: { days: (value) => parseOption(value, [7, 30, 90]) ?? 30 },
  adminSnooze: { key: readKey },
  adminResolveAlert: { id: readId, at: parseNumber },
  adminSetInboxStatus: { id: readId, status: readOneOf(NOTE_STATUSES) },

  adminListWorkspaces: {},
  adminWorkspaceDetail: { wsId: readId },
  adminJoinWorkspace: { wsId: readId },
  adminTransferOwnership: { wsId: readId, email: readEmail },
  adminSetWorkspaceSuspended: { wsId: readId, suspended: readBoolean },
  adminSetWorkspacePages: { wsId: readId, on: readBoolean },
  adminSetWorkspaceBrindlemail: {
    wsId: readId,
    on: optional(readBoolean),
    sending: optional(readBoolean),
    opens: optional(readBoolean),
  },
  adminDeleteWorkspace: { wsId: readId },

  adminMailReview: {},
  adminListPausedAutomations: {},
  adminSetSenderStatus: { wsId: readId, status: readOneOf(['active', 'review']), at: parseNumber },
  adminDecideCampaign: { wsId: readId, campaignId: readId, approve: readBoolean, at: parseNumber },
  adminResumeCampaign: { wsId: readId, campaignId: readId, at: parseNumber },
  adminResumeSequence: { wsId: readId, sequenceId: readId },
  adminDecideImport: { wsId: readId, importId: readId, approve: readBoolean },
  adminRemoveMailDomain: { wsId: readId, domainId: parseText },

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
    uid: parseId,
    from: parseText,
    email: optional(readEmail),
  },

  adminListPages: { limit: parseNumber },
  adminTakeDownPage: {
    key: readKey,
    down: readBoolean,
    code: normalizeTakedownCode,
    reason: readText({ max: MAX_TAKEDOWN_NOTE_LENGTH }),
    at: parseNumber,
  },
  adminKeepPageDown: { key: readKey, at: parseNumber },
  adminHandlePageReport: { id: readId },
}
