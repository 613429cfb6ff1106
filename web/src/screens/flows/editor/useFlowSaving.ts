import { useState } from 'react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import type { Flow } from '../../../../../shared/flows/flow.ts'
import type { FieldDef } from '../../../../../shared/inbox/fieldDef.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import type { StoredFlow } from '../../../data/flows/flows.ts'
import { formToFlow } from '../../../data/flows/formToFlow.ts'
import { newFieldsOf } from '../../../data/flows/newFields.ts'
import { saveFlow } from '../../../data/flows/saveFlow.ts'
import { createFieldDef } from '../../../data/inbox/fieldDefs.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { isQueued } from '../../../services/delivered.ts'
import { notify } from '../../../services/notices.ts'

interface FlowSavingOptions {
  wsId: string
  uid: string
  draft: FlowForm
  customerT: T
  /** The workspace's contact fields; null while they are not known. */
  fieldDefs: FieldDef[] | null
  /** On which automations can answer. */
  accounts: Channel[]
  existing: StoredFlow | null
  /** For one that is not stored. */
  newId: string
  /** Follows the write, and goes on once it is safe. */
  handOver: (write: Promise<unknown>, goOn: () => void) => Promise<void>
  onSaved: () => void
}

export function useFlowSaving(options: FlowSavingOptions) {
  const { wsId, uid, draft, customerT, fieldDefs, accounts, existing, newId, handOver, onSaved } = options
  const { t } = useT()
  const isSuspended = useWorkspace().current?.suspended === true
  const [isSaving, setIsSaving] = useState(false)
  const { error, fail, attempt } = useAttempt(undefined, {
    path: `/w/${wsId}/flows/${existing?.id ?? `new?template=${draft.template}`}`,
  })

  async function write() {
    const flow = formToFlow(draft, t, customerT)
    const startsNow = !existing && flow.enabled
    if (isSuspended && startsNow) throw i18nError('suspended.blocked', 'The workspace is suspended.')
    const { written } = await saveFlow(wsId, existing ? flow : withNewLinks(flow), uid, existing ?? newId)
    const newFields = fieldDefs ? newFieldsOf(draft.extraSteps, fieldDefs) : []
    const created = newFields.map(({ id, ...field }) => createFieldDef(wsId, { key: id, ...field }, uid))
    try {
      await handOver(Promise.all([written, ...created]), onSaved)
    } catch (failure) {
      // The list shows it as if it were in force.
      if (isQueued(failure)) notify({ name: flow.name, text: t('error.queued'), until: failure.landed })
      throw failure
    }
    if (startsNow) {
      const text = t(canAnswer(flow, accounts) ? 'flows.savedOn' : 'flows.savedWaiting')
      notify({ name: flow.name, text, isGood: true })
    }
  }

  async function save() {
    setIsSaving(true)
    await attempt(write)
    setIsSaving(false)
  }

  return { isSaving, error, fail, save }
}

const canAnswer = ({ trigger: { channelIds } }: Flow, accounts: Channel[]): boolean =>
  accounts.some(({ id }) => channelIds.length === 0 || channelIds.includes(id))

/** The short links of an automation that somebody has deleted meanwhile would count for nobody. */
const withNewLinks = (flow: Flow): Flow => ({
  ...flow,
  steps: flow.steps.map((step) =>
    step.type === 'message' && step.link ? { ...step, link: { ...step.link, code: null } } : step,
  ),
})
