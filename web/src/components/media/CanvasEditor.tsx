/*
 * Loads the picture editor through a dynamic import and shows `OpeningEditor` while it waits. The
 * error boundary is outside `Suspense`, so it covers the opening screen as well as the editor.
 */
import { type ComponentProps, Suspense } from 'react'
import { useT } from '../../i18n/useT.ts'
import { Dialog } from '../dialogs/Dialog.tsx'
import { BrokenScreen } from '../layout/BrokenScreen.tsx'
import { type BrokenProps, ErrorBoundary } from '../ui/ErrorBoundary.tsx'
import { onDemand } from '../ui/onDemand.ts'
import { OpeningEditor } from './OpeningEditor.tsx'

const DesignEditor = onDemand(async () => (await import('./canvas/index.ts')).DesignEditor)

export function CanvasEditor(props: ComponentProps<typeof DesignEditor>) {
  return (
    <ErrorBoundary Broken={BrokenEditor} onClose={props.onClose}>
      <Suspense fallback={<OpeningEditor onClose={props.onClose} />}>
        <DesignEditor {...props} />
      </Suspense>
    </ErrorBoundary>
  )
}

function BrokenEditor({ onClose, ...broken }: BrokenProps) {
  const { t } = useT()
  // An editor that failed can't draw its own dialog, so this one gives the member a way to close
  // it.
  return (
    <Dialog title={t('editor.createNew')} onClose={onClose}>
      <BrokenScreen {...broken} />
    </Dialog>
  )
}
