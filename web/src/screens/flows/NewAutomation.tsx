import type { ComponentProps } from 'react'
import { useSearchParams } from 'react-router'
import { FLOW_TEMPLATES, type FlowTemplate } from '../../../../shared/flows/flow.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { useDraftKey } from '../../components/forms/useDraftKey.ts'
import { Loading } from '../../components/ui/Loading.tsx'
import { newFlowForm } from '../../data/flows/newFlowForm.ts'
import { useT } from '../../i18n/useT.ts'
import { FlowEditor } from './editor/FlowEditor.tsx'
import { FlowEditorFrame } from './editor/FlowEditorFrame.tsx'
import { useEditorData } from './editor/useEditorData.ts'
import { buildFlowDraftKey } from './editor/useFlowDraft.ts'
import { FlowTemplatePicker } from './picking/FlowTemplatePicker.tsx'

export function NewAutomation() {
  const { t } = useT()
  const [query, setQuery] = useSearchParams()
  const template = parseOption(query.get('template'), FLOW_TEMPLATES)
  const { loading, preset, editorProps } = useEditorData(undefined, template)

  function content() {
    if (loading) return <Loading />
    if (!template) {
      return (
        <FlowTemplatePicker
          channels={editorProps.channels}
          preset={preset}
          customerT={editorProps.customerT}
          onPick={(picked) => setQuery({ template: picked })}
        />
      )
    }
    return (
      <NewFlowEditor
        key={`${editorProps.wsId} ${template}`}
        {...editorProps}
        template={template}
        start={newFlowForm(template, editorProps.customerT, preset)}
      />
    )
  }

  return (
    <FlowEditorFrame wsId={editorProps.wsId} title={t('flows.newTitle')}>
      {content()}
    </FlowEditorFrame>
  )
}

interface NewFlowEditorProps extends Omit<ComponentProps<typeof FlowEditor>, 'draftKey'> {
  template: FlowTemplate
}

/** Each tab gets a draft of its own, so that two new auto-replies with the same template don't overwrite each other. */
function NewFlowEditor({ template, ...options }: NewFlowEditorProps) {
  const draftKey = useDraftKey(buildFlowDraftKey(options.wsId, template))
  return draftKey ? <FlowEditor {...options} draftKey={draftKey} /> : <Loading />
}
