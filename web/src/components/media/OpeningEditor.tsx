/*
 * Shows a dialog with a loading sign in place of the editor, and can already be closed.
 */
import { useT } from '../../i18n/useT.ts'
import { Dialog } from '../dialogs/Dialog.tsx'
import { Loading } from '../ui/Loading.tsx'

export function OpeningEditor({ onClose }: { onClose: () => void }) {
  const { t } = useT()
  return (
    <Dialog title={t('editor.createNew')} onClose={onClose}>
      <Loading />
    </Dialog>
  )
}
