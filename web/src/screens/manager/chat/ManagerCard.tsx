import type { ActionCard } from '../../../../../shared/manager/agent.ts'

interface ManagerCardProps {
  wsId: string
  threadId: string
  messageId: string
  card: ActionCard
  canEdit: boolean
  /** Takes a text or an error. */
  onError: (error: unknown) => void
  /** Asks for a change. Resolves to whether the chat has taken it, and fails with it. */
  onSay?: (text: string) => Promise<boolean>
}

/** One piece of the agent's work. */
export function ManagerCard({ card }: ManagerCardProps) {
  return <section className="bm-card">{card.title}</section>
}
