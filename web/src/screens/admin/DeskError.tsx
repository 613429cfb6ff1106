/*
 * Shows an error message in the desk's own wrapper, or nothing without an error.
 */
import { Message } from '../../components/ui/Message.tsx'

export function DeskError({ error }: { error: string }) {
  return (
    error && (
      <div className="bm-desk-error">
        <Message tone="danger">{error}</Message>
      </div>
    )
  )
}
