/*
 * Creates an auto-reply to comments from a short form inside the composer. State holds only what
 * the member has changed; on each render buildQuickFlow lays it over the default texts and returns
 * the values to show, the complete form and the first problem. Submitting turns that form into a
 * flow, saves it and hands its id and name to the parent. The parent is told to wait for as long
 * as the save runs.
 */
import { useState } from 'react'
import type { PostAutomation } from '../../../../../../shared/posts/post.ts'
import { ButtonTextField } from '../../../../components/flows/ButtonTextField.tsx'
import { showFaultyField } from '../../../../components/flows/showFaultyField.ts'
import { TextField } from '../../../../components/flows/TextField.tsx'
import { UrlField } from '../../../../components/flows/UrlField.tsx'
import { Check } from '../../../../components/forms/Check.tsx'
import { useSubmit } from '../../../../components/forms/useSubmit.ts'
import { recoverFocus } from '../../../../components/hooks/recoverFocus.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useAuth } from '../../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { formToFlow } from '../../../../data/flows/formToFlow.ts'
import { saveFlow } from '../../../../data/flows/saveFlow.ts'
import { useCustomerTexts } from '../../../../data/flows/useCustomerTexts.ts'
import { i18nError } from '../../../../i18n/errorText.ts'
import { useT } from '../../../../i18n/useT.ts'
import { pasteList } from '../../../../utils/pasteList.ts'
import { buildQuickFlow, type QuickFlowFields } from './buildQuickFlow.ts'

interface QuickAutomationFormProps {
  wsId: string
  onCreated: (automation: PostAutomation) => void
  onBusy: (isBusy: boolean) => void
  onClose: () => void
}

export function QuickAutomationForm({ wsId, onCreated, onBusy, onClose }: QuickAutomationFormProps) {
  const { t } = useT()
  const uid = useAuth().user?.uid ?? ''
  const { current } = useWorkspace()
  const { customerT, preset, isLanguageLoading } = useCustomerTexts(wsId)
  // Starts empty, so default texts that arrive late still fill the untouched fields. A field that
  // the member has emptied is kept as an empty string, which stops its default from coming back.
  const [fields, setFields] = useState<Partial<QuickFlowFields>>({})
  // Merges into the latest state rather than the rendered one, so that two changes before the next
  // render both survive.
  const change = (changes: Partial<QuickFlowFields>) => setFields((latest) => ({ ...latest, ...changes }))
  const { values, form, problem } = buildQuickFlow(fields, customerT, preset)

  // A suspended workspace comes before any problem in the fields. Undefined means that the form
  // may be submitted.
  const refusal = current?.suspended ? 'suspended.blocked' : problem

  const { busy, error, handleSubmit } = useSubmit(async () => {
    // Stops the submit before a flow is built or saved.
    if (refusal) throw i18nError(refusal, 'The auto-reply is not complete.')
    const flow = formToFlow(form, t, customerT)
    // Comes after the check and the conversion, so an error in either does not mark the parent as
    // busy.
    onBusy(true)
    try {
      // The save has to finish first, since the automation is made from the id it returns. The
      // parent receives the automation before `onBusy(false)` tells it that the wait is over, so
      // there is no moment in between when the post seems ready without its auto-reply.
      onCreated({ flowId: await saveFlow(wsId, flow, uid), name: flow.name ?? '' })
    } finally {
      // Runs after a failed save as well. Otherwise the parent would stay busy and the post could
      // not be published.
      onBusy(false)
    }
  })

  return (
    <form
      ref={recoverFocus}
      className="bm-stack"
      aria-labelledby="composer-automation"
      tabIndex={-1}
      noValidate
      onSubmit={(event) => {
        handleSubmit(event)
        // The refusal is already known from this render, so the field can be shown at once.
        // `event.currentTarget` is the form only while the event is being handled, which is why it
        // is read here and not in the async callback.
        if (refusal) showFaultyField(event.currentTarget, refusal)
      }}
    >
      <TextField
        name="keywords"
        label={t('composer.automation.keyword')}
        placeholder={customerT('flows.tpl.commentKeyword')}
        focused
        maxLength={1000}
        onPaste={pasteList}
        value={values.keyword}
        onChange={(keyword) => change({ keyword })}
      />
      <TextField
        label={t('flows.opening.label')}
        rows={2}
        value={values.opening}
        onChange={(opening) => change({ opening })}
      />
      <ButtonTextField
        label={t('flows.opening.button')}
        value={values.button}
        onChange={(button) => change({ button })}
      />
      <TextField
        label={t('flows.link.label')}
        rows={2}
        value={values.link}
        onChange={(link) => change({ link })}
      />
      <UrlField label={t('flows.link.url')} value={values.url} onChange={(url) => change({ url })} />
      <Check
        checked={values.isPublic}
        hint={form.publicReplies[0]}
        onChange={(isPublic) => change({ isPublic })}
      >
        {t('flows.publicReply.toggle')}
      </Check>
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-row">
        <BusyButton type="submit" busy={busy || isLanguageLoading} className="bm-btn bm-btn-primary">
          {t('composer.automation.create')}
        </BusyButton>
        <button type="button" className="bm-btn bm-btn-ghost" onClick={onClose}>
          {t('common.cancel')}
        </button>
      </div>
    </form>
  )
}
