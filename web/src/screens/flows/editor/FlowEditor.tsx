/*
 * Puts together the editor for one auto-reply: the list of sections, the fields of the open
 * section, the footer and the preview. The wizard hook holds the draft, the open section and the
 * state of saving; this component loads the lists that the fields need and hands both to the
 * parts. Changes go from a field through "change" into the draft, and from there back into the
 * fields and the preview. Errors raised in a section reach the footer through the wizard.
 */
import { useState } from 'react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { listFlowAccounts } from '../../../../../shared/flows/listFlowAccounts.ts'
import { findNewFields } from '../../../data/flows/newFields.ts'
import { useFieldDefs } from '../../../data/inbox/fieldDefs.ts'
import { useSegments } from '../../../data/inbox/segments.ts'
import { useTags } from '../../../data/inbox/tags.ts'
import { useT } from '../../../i18n/useT.ts'
import { NoAccountsMessage } from '../NoAccountsMessage.tsx'
import { FlowPostPicker } from '../picking/FlowPostPicker.tsx'
import type { RecentPosts } from '../picking/useRecentPosts.ts'
import { EditorFooter } from './EditorFooter.tsx'
import { FlowStepList } from './FlowStepList.tsx'
import { FlowPreview } from './preview/FlowPreview.tsx'
import { SectionBody } from './SectionBody.tsx'
import { ClosingFields } from './sections/ClosingFields.tsx'
import { bindField } from './sections/sectionProps.ts'
import { type FlowWizardOptions, useFlowWizard } from './useFlowWizard.ts'
import './FlowEditor.css'

/**
 * The accounts and contact fields are left out because the editor derives them itself, from the
 * channels and the workspace.
 */
interface FlowEditorProps extends Omit<FlowWizardOptions, 'accounts' | 'fieldDefs'> {
  channels: Channel[]
  /** The workspace's name, which the preview shows as the sender. */
  accountName: string
}

export function FlowEditor({ channels, accountName, ...options }: FlowEditorProps) {
  const { t } = useT()
  const { wsId, uid, existing, customerT, takenCodes } = options
  const { items: fieldDefs } = useFieldDefs(wsId)
  // Shared by the section fields and the preview, so that both show the same names for tags,
  // segments and contact fields.
  const names = { tags: useTags(wsId).items, segments: useSegments(wsId).items, fieldDefs }
  // Kept here and not in the post picker, because the picker is unmounted when another section
  // opens. Coming back to it can then use the posts already loaded.
  const [recentPosts, setRecentPosts] = useState<RecentPosts | null>(null)
  const accounts = listFlowAccounts(channels)
  const wizard = useFlowWizard({ ...options, accounts, fieldDefs })
  const { draft, change, sections, section } = wizard

  // What the sections need besides the draft. "onError" is the wizard's own function, so a failure
  // inside a section appears in the same place as a failed save.
  const context = {
    wsId,
    uid,
    ...names,
    customerT,
    takenCodes,
    channels,
    accounts,
    onError: wizard.fail,
  }
  const sectionProps = { draft, change, context }
  // The element is used twice, beside the form and in the footer's dialog. Its contact fields
  // replace those from "names" and add the ones that the draft's steps would create, so the
  // preview can name a field before it is saved.
  const preview = (
    <FlowPreview
      {...names}
      draft={draft}
      active={section}
      accountName={accountName}
      customerT={customerT}
      fieldDefs={[...fieldDefs, ...findNewFields(draft.extraSteps, fieldDefs)]}
    />
  )

  // The key gives each section fresh fields, without local state from the one before. "inert"
  // blocks the fields during a save, so the draft cannot be changed there meanwhile. The heading
  // has tabIndex -1 so that code can focus it, although the Tab key skips it. The counter starts
  // at 1: the second of four sections has index 1 and shows as 2 of 4. The post section is drawn
  // here because it needs the cache of posts.
  return (
    <div className="bm-flow-editor">
      <FlowStepList sections={sections} current={section} isNew={!existing} onOpen={wizard.jump} />
      <section ref={wizard.card} className="bm-card bm-flow-card" aria-labelledby="flow-section">
        <div>
          <p className="bm-eyebrow">
            {t('flows.stepOf', { n: sections.indexOf(section) + 1, total: sections.length })}
          </p>
          <h2 id="flow-section" tabIndex={-1}>
            {t(`flows.step.${section}`)}
          </h2>
        </div>
        {accounts.length === 0 && <NoAccountsMessage wsId={wsId} />}
        <div key={section} className="bm-flow-fields" inert={wizard.isSaving}>
          {section === 'post' ? (
            <FlowPostPicker
              wsId={wsId}
              mode={draft.postMode}
              onMode={bindField(sectionProps, 'postMode').onChange}
              postIds={draft.postIds}
              onPostIds={bindField(sectionProps, 'postIds').onChange}
              cache={recentPosts}
              setCache={setRecentPosts}
              boundPosts={draft.boundPosts}
            />
          ) : (
            <SectionBody section={section} {...sectionProps} />
          )}
          {wizard.isLast && (
            <ClosingFields
              {...sectionProps}
              faultyStep={wizard.faultyStep}
              isAdvancedOpen={wizard.isAdvancedOpen}
              onToggleAdvanced={wizard.toggleAdvanced}
            />
          )}
        </div>
        <EditorFooter
          error={wizard.message}
          isFirst={section === sections[0]}
          isLast={wizard.isLast}
          onBack={wizard.goBack}
          onNext={wizard.goNext}
          preview={preview}
        />
      </section>
      <aside className="bm-flow-preview" aria-labelledby="flow-preview">
        <h2 id="flow-preview" className="bm-label">
          {t('flows.preview.title')}
        </h2>
        {preview}
      </aside>
    </div>
  )
}
