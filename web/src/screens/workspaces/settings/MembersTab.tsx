/*
 * Shows the members to everybody who opens the tab, and the form and list for invitations only to
 * owners.
 */
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { InviteCard } from './InviteCard.tsx'
import { MembersCard } from './MembersCard.tsx'

export function MembersTab() {
  const { current, isOwner } = useWorkspace()
  const wsId = current?.id ?? ''
  return (
    <>
      <MembersCard wsId={wsId} />
      {isOwner && <InviteCard wsId={wsId} />}
    </>
  )
}
