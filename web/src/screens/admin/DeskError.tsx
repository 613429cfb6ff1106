import { Message } from '../../components/ui/Message.tsx'

/** What went wrong, in sight however far down somebody is: they keep their place. */
export function DeskError({ error }: { error: string }) {
  return (
    error && (
      <div className="bm-desk-error">
        <Message tone="danger">{error}</Message>
      </div>
    )
  )
}
