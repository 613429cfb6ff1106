import { Message } from '../../components/ui/Message.tsx'

/** An error message that stays visible while the page is scrolled. */
export function DeskError({ error }: { error: string }) {
  return (
    error && (
      <div className="bm-desk-error">
        <Message tone="danger">{error}</Message>
      </div>
    )
  )
}
