import { useT } from '../../i18n/useT.ts'
import { Dialog } from '../dialogs/Dialog.tsx'
import { Loading } from '../ui/Loading.tsx'

/** Stands where the picture editor will be in a moment. */
export function OpeningEditor({ onClose }: { onClose: () => void }) {
  const { t } = useT()
  return (
    <Dialog title={t('editor.createNew')} onClose={onClose}>
      <Loading />
    </Dialog>
  )
}
