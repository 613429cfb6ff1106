/*
 * Shows a button that opens and closes the assistant's panel. The panel's code is fetched on
 * demand: Suspense shows a loading state meanwhile, and the ErrorBoundary puts BrokenPanel in its
 * place if the panel fails.
 */
import { CircleQuestionMark, X } from 'lucide-react'
import { Suspense, useState } from 'react'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { type BrokenProps, ErrorBoundary } from '../../ui/ErrorBoundary.tsx'
import { Loading } from '../../ui/Loading.tsx'
import { onDemand } from '../../ui/onDemand.ts'
import { BrokenScreen } from '../BrokenScreen.tsx'
import './AssistantWidget.css'

/**
 * The module has a named export, so the loader picks it out. A static import here would load the
 * panel's code together with the button.
 */
const AssistantPanel = onDemand(async () => (await import('./AssistantPanel.tsx')).AssistantPanel)

export function AssistantWidget() {
  const { t } = useT()
  const { current } = useWorkspace()
  // Closing unmounts the panel, so it opens with an empty conversation the next time.
  const [isOpen, setIsOpen] = useState(false)

  // The panel needs a workspace. This return has to stay below the hooks, which must run in the
  // same order on every render.
  if (!current) return null
  return (
    <div className="bm-assistant">
      <button
        type="button"
        className="bm-assistant-button"
        aria-expanded={isOpen}
        aria-label={t('assistant.open')}
        title={t('assistant.open')}
        onClick={() => setIsOpen(!isOpen)}
      >
        {isOpen ? <X size={24} aria-hidden /> : <CircleQuestionMark size={24} aria-hidden />}
      </button>
      {isOpen && (
        <ErrorBoundary Broken={BrokenPanel}>
          <Suspense fallback={<Loading className="bm-assistant-panel bm-assistant-coming" />}>
            <AssistantPanel workspace={current} />
          </Suspense>
        </ErrorBoundary>
      )}
    </div>
  )
}

/**
 * Keeps the panel's frame around the error, so a failure shows where the panel would be.
 */
function BrokenPanel(props: BrokenProps) {
  return (
    <div className="bm-assistant-panel">
      <BrokenScreen {...props} />
    </div>
  )
}
