/*
 * Lists the members of a workspace and lets an owner change the role of the others or remove them.
 * A chosen role is displayed at once, saved in the background and given up again when the live
 * list has had time to catch up. The rows share the `attempt` of the card, so their errors appear
 * in one message below the list.
 */
import { Trash2 } from 'lucide-react'
import { useRef, useState } from 'react'
import { WORKSPACE_ROLES, type WorkspaceRole } from '../../../../../shared/workspaces/roles.ts'
import { ActionSelect } from '../../../components/forms/ActionSelect.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { AccountCard } from '../../../components/ui/AccountCard.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import {
  removeMember,
  setMemberRole,
  useMembers,
  type WorkspaceMember,
} from '../../../data/workspaces/members.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { wait } from '../../../utils/wait.ts'
import { PersonRow } from './PersonRow.tsx'

/** How long the chosen role is shown after it was saved. The live list may take that long to report it. */
const LIST_UPDATE_TIMEOUT_MS = 10_000

interface MembersCardProps {
  wsId: string
}

export function MembersCard({ wsId }: MembersCardProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  // The rest, such as the loading state, is used only while there are no items, so members who are
  // already listed stay visible.
  const { items, ...list } = useMembers(wsId)
  return (
    <AccountCard title={t('settings.members')}>
      <ul className="bm-people">
        {items.map((member) => (
          <MemberRow key={member.id} wsId={wsId} member={member} attempt={attempt} />
        ))}
      </ul>
      {items.length === 0 && <LoadingOrError list={list} />}
      {error && <Message tone="danger">{error}</Message>}
    </AccountCard>
  )
}

interface MemberRowProps extends MembersCardProps {
  member: WorkspaceMember
  attempt: (action: () => unknown) => Promise<void>
}

function MemberRow({ wsId, member, attempt }: MemberRowProps) {
  const { t } = useT()
  const { user } = useAuth()
  const { isOwner } = useWorkspace()
  // A member without a role is shown as a viewer.
  const { id: uid, email, role = 'viewer', support } = member
  // Owners get no controls in their own row, so they cannot demote or remove themselves here.
  const isSelf = uid === user?.uid
  const name = email || uid
  // Overrides the role from the live list. Null shows the list's role.
  const [chosen, setChosen] = useState<WorkspaceRole | null>(null)

  // Changes are saved one after the other, so that the last choice wins.
  const lastSave = useRef<Promise<unknown>>(Promise.resolve())

  async function handleRole(next: WorkspaceRole) {
    setChosen(next)
    // `attempt` returns nothing about the outcome, so the action itself records that it got to its
    // end.
    let isSaved = false
    const save = async () => {
      await setMemberRole({ wsId, uid, role: next })
      isSaved = true
    }
    // The queue relies on `attempt` resolving even after a failed save, because a rejection would
    // skip all later saves.
    lastSave.current = lastSave.current.then(() => attempt(save))
    await lastSave.current
    // Without this wait, the select would jump back to the old role until the list reports the new
    // one. After a failure, it should jump back at once.
    if (isSaved) await wait(LIST_UPDATE_TIMEOUT_MS)
    // A later choice stays. If "viewer" is followed by "owner" 3 seconds later, the end of the
    // wait for "viewer" finds "owner" and leaves it alone.
    setChosen((latest) => (latest === next ? null : latest))
  }

  async function handleRemove() {
    const isSure = await askConfirm({
      message: t('settings.removeConfirm', { name }),
      confirmLabel: t('settings.remove'),
      danger: true,
    })
    if (isSure) await attempt(() => removeMember({ wsId, uid }))
  }

  return (
    <PersonRow name={name} details={isSelf ? t('settings.you') : support && t('settings.support')}>
      {isOwner && !isSelf ? (
        <>
          <ActionSelect
            className="bm-input"
            aria-label={`${t('settings.roleLabel')}: ${name}`}
            value={chosen ?? role}
            onPick={(next) => handleRole(next as WorkspaceRole)}
          >
            {WORKSPACE_ROLES.map((one) => (
              <option key={one} value={one}>
                {t(`role.${one}`)}
              </option>
            ))}
          </ActionSelect>
          <BusyButton
            className="bm-btn bm-btn-ghost bm-btn-icon"
            icon={<Trash2 size={18} aria-hidden />}
            title={t('settings.remove')}
            aria-label={`${t('settings.remove')}: ${name}`}
            onClick={handleRemove}
          />
        </>
      ) : (
        <span className="bm-badge">{t(`role.${role}`)}</span>
      )}
    </PersonRow>
  )
}
