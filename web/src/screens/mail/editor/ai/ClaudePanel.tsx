/*
 * Puts three AI tools for an e-mail into one dialog and hands their results to the editor. The
 * open tab gets the shared props and calls `apply` with a complete mail. `apply` adds whether that
 * mail is a new draft, calls the editor's `onApply` and then confirms with a notification.
 */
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
  /** `isNewDraft` is false for a rewritten text or a new subject. */
  onApply: (mail: MailDocument, isNewDraft: boolean) => void
  onClose: () => void
  /** Opens the panel with the tab for rewriting, for this block. */
  initialBlockId?: string
}

/**
 * Every tab is rendered with the same props, so a new one must accept those of `AiTabProps`, as
 * these three do.
 */
const TABS = { draft: DraftTab, rewrite: RewriteTab, subjects: SubjectsTab }

export function ClaudePanel({ onClose, initialBlockId, onApply, ...tabProps }: ClaudePanelProps) {
  const { t } = useT()
  // The block id counts only when the panel mounts. A later change of the prop does not switch the
  // tab.
  const [openTab, setOpenTab] = useState<ClaudePanelTab>(initialBlockId ? 'rewrite' : 'draft')
  // Each tab is a different component, so switching unmounts the old one and drops its typed text
  // and its answer.
  const Tab = TABS[openTab]

  /** The panel stays open and covers the change, so a notification confirms it. */
  function apply(mail: MailDocument) {
    onApply(mail, openTab === 'draft')
    notify({ name: t('mail.editor.ai.applied'), isSuccess: true })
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
          value={openTab}
          tabs={CLAUDE_PANEL_TABS.map((value) => ({ value, text: t(`mail.claude.tab.${value}`) }))}
          onChange={setOpenTab}
        />
        <Tab t={t} initialBlockId={initialBlockId} onApply={apply} {...tabProps} />
      </div>
    </Dialog>
  )
}
