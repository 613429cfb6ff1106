/*
 * Shows the side panel of the editor, with one tab for inserting blocks and one for replacing the
 * whole e-mail. Both bodies are hidden rather than removed when their tab isn't selected. Picking
 * a block passes its type to `onInsertAtEnd`, while the other props go unchanged to the templates.
 */
import { useState } from 'react'
import type { MailBlockType } from '../../../../../../shared/mail/document/mailDocument.ts'
import { PressedTabs } from '../../../../components/ui/PressedTabs.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { BlockButtons } from './BlockButtons.tsx'
import { blockChoices } from './blockChoices.ts'
import { TemplatesTab, type TemplatesTabProps } from './TemplatesTab.tsx'
import './MailRail.css'

const TABS = ['blocks', 'templates'] as const

interface MailRailProps extends TemplatesTabProps {
  onInsertAtEnd: (type: MailBlockType) => void
}

export function MailRail({ onInsertAtEnd, ...templates }: MailRailProps) {
  const { t } = useT()
  const [tab, setTab] = useState<(typeof TABS)[number]>('blocks')
  // Once opened, the templates stay mounted, so that running actions survive a change of tabs.
  const [hasTemplates, setHasTemplates] = useState(false)

  function open(next: typeof tab) {
    setTab(next)
    // Nothing sets this back to false. Until the first opening, the templates aren't rendered, so
    // their hooks don't run and load no lists.
    if (next === 'templates') setHasTemplates(true)
  }

  return (
    <div className="bm-mail-rail">
      <PressedTabs
        className="bm-mail-rail-tabs"
        value={tab}
        tabs={TABS.map((one) => ({ value: one, text: t(`mail.rail.${one}Tab`) }))}
        onChange={open}
      />
      <div className="bm-mail-rail-body" hidden={tab !== 'blocks'}>
        <BlockButtons columns={2} choices={blockChoices(t)} onPick={(type) => onInsertAtEnd(type)} />
      </div>
      <div className="bm-mail-rail-body" hidden={tab !== 'templates'}>
        {hasTemplates && <TemplatesTab {...templates} />}
      </div>
    </div>
  )
}
