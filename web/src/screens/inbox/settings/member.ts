/** Who looks at a card of the workspace's own words. */
export interface MemberProps {
  wsId: string
  uid: string
  canEdit: boolean
}
