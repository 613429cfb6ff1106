/*
 * Creates a workspace for a signed-in person. The access check comes first, then the checks of
 * name and time zone, and only then are the new records written. Since each check throws, a
 * refused call leaves nothing behind.
 */
import { accessGateReasonOf } from '../../shared/accessGate.ts'
import { cleanWorkspaceName, DEFAULT_TIMEZONE } from '../../shared/workspaces.ts'
import { mergeRecord, newId, setRecord } from '../documents/records.ts'
import { StatusError } from '../status.ts'
import { type Call, type Operations, signedIn, textOf } from './call.ts'

export const workspaces: Operations = {
  createWorkspace(call) {
    const { uid, email } = signedIn(call)
    checkLetIn(call, uid)
    const name = cleanWorkspaceName(call.argument.name)
    if (!name) throw new StatusError('INVALID_ARGUMENT', 'The brand name must be 2 to 60 characters.')
    // An empty time zone gets the default. Another one must be known to the platform.
    const timezone = textOf(call, 'timezone') || DEFAULT_TIMEZONE
    if (!isTimeZone(timezone)) throw new StatusError('INVALID_ARGUMENT', 'This time zone is not known.')

    const wsId = newId()
    const now = new Date(call.clock.now())
    // Read before the commit, because the list of workspaces is written back whole with the new id
    // at its end.
    const user = call.records.get<{ workspaceIds?: string[] }>(`users/${uid}`)
    const { displayName = '', photoUrl: photoURL = '' } = call.accounts.get(uid) ?? {}
    // The client could not write the person's document if it lost its connection while they signed up.
    const missing = user ? {} : { email, displayName, photoURL, locale: 'en', createdAt: now }
    // The workspace, its owner's membership and the entry in the person's list go into one commit,
    // because each is of little use without the others. The person's record is merged, and
    // `missing` adds the basic fields only if there was no record.
    call.records.commit([
      setRecord(`workspaces/${wsId}`, {
        name,
        timezone,
        locale: textOf(call, 'locale', { max: 5 }) || 'en',
        ownerUid: uid,
        hiddenParts: [],
        createdAt: now,
        updatedAt: now,
      }),
      setRecord(`workspaces/${wsId}/members/${uid}`, { email, role: 'owner', createdAt: now }),
      mergeRecord(`users/${uid}`, { ...missing, workspaceIds: [...(user?.workspaceIds ?? []), wsId] }),
    ])
    return { wsId }
  },
}

/** The gate on the screen is no protection; this is. */
function checkLetIn(call: Call, uid: string): void {
  const user = call.records.get<{ workspaceIds?: string[] }>(`users/${uid}`)
  // The workspaces that the person already has count too. Any mode but "open", also a missing
  // setting, means that approval is needed.
  const reason = accessGateReasonOf(
    call.records.get(`platformAdmins/${uid}`) !== undefined,
    user?.workspaceIds?.length ?? 0,
    { emailVerified: call.accounts.get(uid)?.emailVerified === true },
    {
      mode: call.records.get<{ mode?: string }>('config/signup')?.mode === 'open' ? 'open' : 'approval',
      request: call.records.get<{ status?: string }>(`accessRequests/${uid}`) ?? null,
    },
  )
  // This reason gets its own error, because the person can solve it alone. The other reasons share
  // the one below.
  if (reason === 'verify_email') throw new StatusError('FAILED_PRECONDITION', 'Confirm your email first.')
  if (reason) throw new StatusError('PERMISSION_DENIED', 'Your account has not been let in yet.')
}

function isTimeZone(timezone: string): boolean {
  try {
    // The constructor throws a RangeError for a time zone that it doesn't know, so the object
    // itself isn't needed.
    new Intl.DateTimeFormat('en', { timeZone: timezone })
    return true
  } catch {
    return false
  }
}
