import { WandSparkles } from 'lucide-react'
import { useState } from 'react'
import { Dialog } from '../../../../components/dialogs/Dialog.tsx'
import { PressedTabs } from '../../../../components/ui/PressedTabs.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { AiTabProps } from './aiTab.ts'
import { CLAUDE_PANEL_TABS, type ClaudePanelTab } from './aiTables.ts'
import { DraftTab } from './DraftTab.tsx'
import { RewriteTab } from './RewriteTab.tsx'
import { SubjectsTab } from './SubjectsTab.tsx'
import './ClaudePanel.css'

interface ClaudePanelProps extends Omit<AiTabProps, 't'> {
  onClose: () => void
  /** The text to rewrite. */
  initialBlockId?: string
}

const TABS = { draft: DraftTab, rewrite: RewriteTab, subjects: SubjectsTab }

/** Has an e-mail, a text of it or its subject written. */
export function ClaudePanel({ onClose, initialBlockId, ...tab }: ClaudePanelProps) {
  const { t } = useT()
  const [shown, setShown] = useState<ClaudePanelTab>(initialBlockId ? 'rewrite' : 'draft')
  const Tab = TABS[shown]
  return (
    <Dialog
      title={
        <>
          <WandSparkles size={20} aria-hidden /> {t('mail.claude.title')}
        </>
      }
      onClose={onClose}
    >
      <div className="bm-claude">
        <PressedTabs
          label={t('mail.claude.title')}
          value={shown}
          tabs={CLAUDE_PANEL_TABS.map((value) => ({ value, text: t(`mail.claude.tab.${value}`) }))}
          onChange={setShown}
        />
        <Tab t={t} initialBlockId={initialBlockId} {...tab} />
      </div>
    </Dialog>
  )
}
