/*
 * Shows a delete icon that asks for confirmation, runs the caller's deletion and displays an error
 * beside the icon if there is one.
 */
import { Trash2 } from 'lucide-react'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { IconAction } from '../../../components/ui/IconAction.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useT } from '../../../i18n/useT.ts'
import { confirmDelete } from '../../../services/confirm.ts'

interface DeleteButtonProps {
  name: string
  /**
   * Called only after the member has confirmed.
   */
  onDelete: () => Promise<unknown>
}

export function DeleteButton({ name, onDelete }: DeleteButtonProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()

  async function handleDelete() {
    // The question stays outside `attempt`, so only the deletion itself counts as the attempt;
    // declining leaves everything as it was.
    if (await confirmDelete(t, t('settings.inbox.deleteConfirm', { name }))) await attempt(onDelete)
  }

  return (
    <>
      <IconAction
        icon={<Trash2 size={18} />}
        label={t('common.delete')}
        itemName={name}
        onClick={handleDelete}
      />
      {error && <Message tone="danger">{error}</Message>}
    </>
  )
}
