/*
 * Creates an auto-reply in two stages that share one address: first the choice of a template, then
 * the editor. The query parameter "template" decides which stage is shown, so picking a template
 * only changes the address, and the browser's Back leads to the picker again.
 */
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { FLOW_TEMPLATES } from '../../../../shared/flows/flow.ts'
import { parseOption } from '../../../../shared/stored.ts'
import { Loading } from '../../components/ui/Loading.tsx'
import type { FlowForm } from '../../data/flows/flowForm.ts'
import { newFlowForm } from '../../data/flows/newFlowForm.ts'
import { useT } from '../../i18n/useT.ts'
import { FlowEditor } from './editor/FlowEditor.tsx'
import { FlowEditorFrame } from './editor/FlowEditorFrame.tsx'
import { useEditorData } from './editor/useEditorData.ts'
import { FlowTemplatePicker } from './picking/FlowTemplatePicker.tsx'

export function NewAutomation() {
  const { t } = useT()
  const [query, setQuery] = useSearchParams()
  const template = parseOption(query.get('template'), FLOW_TEMPLATES)
  const { loading, preset, editorProps } = useEditorData()
  const { wsId, customerT, channels } = editorProps
  // Once the editor is open, it stays open while another language is loaded.
  const [start, setStart] = useState<FlowForm>()
  // The form is built while rendering, but not before the data has loaded, because its texts and
  // preset come from there. Once the templates match, the condition is false and the rendering
  // settles.
  if (template && !loading && start?.template !== template) {
    setStart(newFlowForm(template, customerT, preset))
  }

  function content() {
    // The form stays in the state after a return to the picker, so the comparison with the address
    // is what hides the editor then.
    if (start && start.template === template) {
      return <FlowEditor key={template} {...editorProps} start={start} />
    }
    if (loading) return <Loading />
    return (
      <FlowTemplatePicker
        channels={channels}
        preset={preset}
        customerT={customerT}
        onPick={(picked) => setQuery({ template: picked })}
      />
    )
  }

  return (
    <FlowEditorFrame wsId={wsId} title={t('flows.newTitle')}>
      {content()}
    </FlowEditorFrame>
  )
}
