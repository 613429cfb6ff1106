/**
 * Workspace, user and edit right, handed down through the settings cards.
 */
export interface MemberProps {
  wsId: string
  uid: string
  canEdit: boolean
}
