import { WandSparkles } from 'lucide-react'
import { useState } from 'react'
import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { Dialog } from '../../../../components/dialogs/Dialog.tsx'
import { PressedTabs } from '../../../../components/ui/PressedTabs.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { notify } from '../../../../services/notices.ts'
import type { AiTabProps } from './aiTab.ts'
import { CLAUDE_PANEL_TABS, type ClaudePanelTab } from './aiTables.ts'
import { DraftTab } from './DraftTab.tsx'
import { RewriteTab } from './RewriteTab.tsx'
import { SubjectsTab } from './SubjectsTab.tsx'
import './ClaudePanel.css'

interface ClaudePanelProps extends Omit<AiTabProps, 't' | 'onApply'> {
  /** `isOther`: it is another e-mail than before. */
  onApply: (mail: MailDocument, isOther: boolean) => void
  onClose: () => void
  /** The text to rewrite. */
  initialBlockId?: string
}

const TABS = { draft: DraftTab, rewrite: RewriteTab, subjects: SubjectsTab }

/** Has an e-mail, a text of it or its subject written. */
export function ClaudePanel({ onClose, initialBlockId, onApply, ...tab }: ClaudePanelProps) {
  const { t } = useT()
  const [shown, setShown] = useState<ClaudePanelTab>(initialBlockId ? 'rewrite' : 'draft')
  const Tab = TABS[shown]

  /** The panel stays, and lies over what has changed. */
  function apply(mail: MailDocument) {
    onApply(mail, shown === 'draft')
    notify({ name: t('mail.editor.ai.applied'), isGood: true })
  }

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
        <Tab t={t} initialBlockId={initialBlockId} onApply={apply} {...tab} />
      </div>
    </Dialog>
  )
}
