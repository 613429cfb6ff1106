/** Props of every card on the chat settings screen. */
export interface MemberProps {
  wsId: string
  uid: string
  canEdit: boolean
}
