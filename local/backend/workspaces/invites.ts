/*
 * Sends, repeats, revokes and accepts invitations to a workspace. The path of the invitation's
 * record ties the steps together: each token is issued with that path as its subject, and
 * `acceptInvite` gets from the token back to the record. An invitation starts as `pending` and
 * becomes `accepted` or `revoked`. Both ways of sending end in `sendInvite`, which replaces the
 * earlier tokens.
 */
import type { InWorkspace } from '../../../shared/arguments.ts'
import { normalizeEmailLeniently } from '../../../shared/inbox/emailAddress.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { cleanBusinessName } from '../../../shared/mail/businessName.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import type { WorkspaceOperations } from '../../../shared/workspaces/operations.ts'
import { roleIn } from '../../documents/membership.ts'
import { mergeRecord, newId } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import { StatusError } from '../../status.ts'
import { buildTokenRevocationWrites, findToken, issueAdditionalToken } from '../account/hashedTokens.ts'
import { requireValidEmail } from '../account/requireValidEmail.ts'
import {
  type Call,
  type OperationsOf,
  refusalText,
  refuseWith,
  requireOwner,
  requireSignIn,
} from '../call.ts'
import { refuseSuspended } from '../refuseSuspended.ts'
import { buildInviteRevocationWrites, type Invite, invitesPath } from './inviteRecord.ts'
import { buildJoinWrites } from './memberships.ts'
import { REFUSALS } from './refusals.ts'

interface Texts {
  subject(inviter: string, business: string): string
  text(inviter: string, business: string): string
  join(business: string): string
}

/**
 * The 14 days are only words here. Expiry is decided by the token, so a new lifetime has to be
 * changed in both places.
 */
const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    subject: (inviter, business) => `${inviter} invites you to ${business}`,
    text: (inviter, business) =>
      `${inviter} would like you to work with ${business} on Brindlemark. The invitation is valid for 14 days.`,
    join: (business) => `Join ${business}`,
  },
  sv: {
    subject: (inviter, business) => `${inviter} bjuder in dig till ${business}`,
    text: (inviter, business) =>
      `${inviter} vill att du är med och arbetar med ${business} i Brindlemark. Inbjudan gäller i 14 dagar.`,
    join: (business) => `Gå med i ${business}`,
  },
}

export const invites = {
  inviteMember(call) {
    const { wsId } = requireOwner(call)
    const email = requireValidEmail(call, call.argument.email)
    const { role } = call.argument
    // Normalizes only the stored address, and relies on `requireValidEmail` to return the new one
    // in the same form.
    const hasEmail = (one: { email: string }) => normalizeEmailLeniently(one.email) === email
    if (
      call.records.list<{ email: string }>(collectionPath(`workspaces/${wsId}`, 'members')).some(hasEmail)
    ) {
      throw new StatusError('ALREADY_EXISTS', refusalText(call, REFUSALS, 'isMember', { email }))
    }
    const collection = invitesPath(wsId)
    const pendingInvite = call.records
      .list<Invite>(collection)
      .find((one) => hasEmail(one) && one.status === 'pending')
    // Inviting an address again reuses its pending record, now with the new role. An accepted or
    // revoked record is left alone and a new one is made.
    const path = `${collection}/${pendingInvite?.id ?? newId()}`
    refuseSuspended(call, `workspaces/${wsId}`)
    return sendInvite(call, wsId, path, { email, role, status: 'pending' })
  },

  resendInvite(call) {
    const { wsId, path, invited } = requirePendingInvite(call)
    const email = requireValidEmail(call, invited)
    refuseSuspended(call, `workspaces/${wsId}`)
    // Passes only the address, so the merge keeps the stored role and status.
    return sendInvite(call, wsId, path, { email })
  },

  revokeInvite(call) {
    const { path } = requirePendingInvite(call)
    call.records.commit(buildInviteRevocationWrites(call, path))
  },

  acceptInvite(call) {
    const { uid, email } = requireSignIn(call)
    const token = findToken(call, 'invite', call.argument.token)
    const invite = token && call.records.get<Invite>(token.subject)
    // A token that a later e-mail has replaced is not found, and gets the same answer as a revoked
    // invitation.
    if (!invite || invite.status === 'revoked') {
      throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'revoked'))
    }
    // For the subject `workspaces/w1/invites/i1`, this is `w1`.
    const wsId = token.subject.split('/')[1] as string
    const isMember = roleIn(call.documents, wsId, uid) !== undefined
    // The link was opened twice.
    if (invite.acceptedBy === uid && isMember) return { wsId }
    // Also stops the person who accepted the invitation and was removed later, so an old link
    // can't bring them back.
    if (invite.status === 'accepted') {
      throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'used'))
    }
    if (normalizeEmailLeniently(invite.email) !== normalizeEmailLeniently(email)) {
      throw new StatusError(
        'PERMISSION_DENIED',
        refusalText(call, REFUSALS, 'forOther', { invited: invite.email, email }),
      )
    }
    // An account can have an address that its holder hasn't confirmed, so a matching address is
    // not enough.
    if (!call.accounts.get(uid)?.emailVerified) {
      refuseWith(call, REFUSALS, 'notConfirmed')
    }
    if (token.isExpired) {
      const message = refusalText(call, REFUSALS, 'expired')
      // An unconfirmed address gets the same status, so `reason` names this case.
      throw new StatusError('FAILED_PRECONDITION', message, { reason: 'invite_expired' })
    }
    // Someone who is already a member keeps their role. An editor who accepts an invitation as
    // viewer only uses it up.
    call.records.commit([
      mergeRecord(token.subject, { status: 'accepted', acceptedBy: uid }),
      ...(isMember ? [] : buildJoinWrites(call, wsId, uid, invite.role)),
    ])
    return { wsId }
  },
} satisfies Partial<OperationsOf<WorkspaceOperations>>

/**
 * Checks ownership before it reads the invitation. A missing invitation gets the same refusal as
 * an accepted or revoked one.
 */
function requirePendingInvite(call: Call<InWorkspace & { inviteId: string }>): {
  wsId: string
  path: string
  invited: string
} {
  const { wsId } = requireOwner(call)
  const path = `${invitesPath(wsId)}/${call.argument.inviteId}`
  const invite = call.records.get<Invite>(path)
  if (invite?.status !== 'pending') {
    throw new StatusError('NOT_FOUND', refusalText(call, REFUSALS, 'notWaiting'))
  }
  return { wsId, path, invited: invite.email }
}

function sendInvite(call: Call, wsId: string, path: string, invite: Partial<Invite> & { email: string }) {
  const { uid, email: ownAddress } = requireSignIn(call)
  // Collected before the new token is issued, so that the new one is not among those revoked.
  const revocationWrites = buildTokenRevocationWrites(call, path)
  const token = issueAdditionalToken(call, 'invite', path)
  // An empty display name also falls back to the address, which `??` would not do.
  const inviter = cleanBusinessName(call.accounts.get(uid)?.displayName || ownAddress)
  const name = cleanBusinessName(call.records.field(`workspaces/${wsId}`, 'name')) || 'Brindlemark'
  const texts = TEXTS[mainLanguageOf(call.records, `workspaces/${wsId}`)]
  const mail = {
    to: invite.email,
    subject: texts.subject(inviter, name),
    text: texts.text(inviter, name),
    link: {
      label: texts.join(name),
      url: `${call.origin}/signup?${new URLSearchParams({ invite: token, email: invite.email })}`,
    },
  }
  // The writes go to the outbox together with the mail. If `send` throws, no invitation is stored
  // and the link in an earlier e-mail still works.
  call.outbox.send(mail, ...revocationWrites, mergeRecord(path, { ...invite, invitedBy: uid }))
  return { token, emailed: true }
}
