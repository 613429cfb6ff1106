/*
 * Lets a member pick the flow that answers comments on a post, or create one in place. The parent
 * owns the choice: picking and creating both report it through `onChange`, and it comes back as
 * `automation`. The loaded flows supply the current name and whether the flow is on. The two local
 * states only steer the display, namely whether the form is open and whether the success message
 * shows.
 */
import { MessageCircleReply } from 'lucide-react'
import { useState } from 'react'
import { cleanAutomation, type PostAutomation } from '../../../../../../shared/posts/post.ts'
import { FlowSelect } from '../../../../components/channels/FlowSelect.tsx'
import { Field } from '../../../../components/forms/Field.tsx'
import { recoverFocus } from '../../../../components/hooks/recoverFocus.ts'
import { Message } from '../../../../components/ui/Message.tsx'
import { useFlows } from '../../../../data/flows/flows.ts'
import { useT } from '../../../../i18n/useT.ts'
import { ChosenFlow } from './ChosenFlow.tsx'
import { QuickAutomationForm } from './QuickAutomationForm.tsx'

interface PostAutomationCardProps {
  wsId: string
  automation: PostAutomation | null
  /** Whether the post goes to a platform where comments can be answered automatically. */
  hasChannel: boolean
  editable: boolean
  disabled: boolean
  onChange: (automation: PostAutomation | null) => void
  onBusy: (isBusy: boolean) => void
}

export function PostAutomationCard(props: PostAutomationCardProps) {
  const { wsId, automation, hasChannel, editable, disabled, onChange, onBusy } = props
  const { t } = useT()
  const { items: flows, loading, error } = useFlows(wsId)
  /**
   * Whether the form is open. Undefined before it is first opened. False after it was closed: the button then takes
   * over the focus.
   */
  const [isCreating, setIsCreating] = useState<boolean>()
  const [isCreated, setIsCreated] = useState(false)

  // Undefined while the flows load, after a loading error and when the flow is gone. The `state`
  // passed to ChosenFlow tells these apart: a missing flow counts as gone only once loading has
  // ended without an error.
  const stored = flows.find(({ id }) => id === automation?.flowId)
  // The current name wins over the one saved with the post, and the id is the last resort. So the
  // row has a name even while the list lacks the flow.
  const chosenFlow = automation && {
    id: automation.flowId,
    name: stored?.name || automation.name || automation.flowId,
  }
  // The chosen flow is left out here because it is put first in the select separately. That keeps
  // it visible there even if it is off or has another trigger, which would bar it from this list.
  const otherFlows = flows.filter(
    ({ id, enabled, trigger }) => id !== chosenFlow?.id && enabled && trigger.type === 'comment_keyword',
  )

  // The success message is about the flow that was just created, so picking from the list hides
  // it. The name goes along with the id for the times when the list cannot supply it.
  function choose(flowId: string) {
    setIsCreated(false)
    onChange(cleanAutomation({ flowId, name: flows.find(({ id }) => id === flowId)?.name }))
  }

  return (
    <section className="bm-card bm-step" aria-labelledby="composer-automation">
      <h2 id="composer-automation">{t('composer.automation.title')}</h2>
      {editable && !hasChannel && <Message tone="warn">{t('composer.automation.needChannel')}</Message>}
      {editable && (
        <Field label={t('composer.automation.pick')} hint={t('composer.automation.hint')}>
          <FlowSelect
            flows={chosenFlow ? [chosenFlow, ...otherFlows] : otherFlows}
            placeholder={t('composer.automation.none')}
            disabled={disabled}
            value={chosenFlow?.id ?? ''}
            onChange={choose}
          />
        </Field>
      )}
      {chosenFlow && (
        <ChosenFlow
          wsId={wsId}
          {...chosenFlow}
          state={stored ? (stored.enabled ? 'on' : 'off') : loading || error ? 'unknown' : 'gone'}
        />
      )}
      {isCreated && <Message tone="ok">{t('composer.automation.created')}</Message>}
      {editable && isCreating && (
        <QuickAutomationForm
          wsId={wsId}
          onBusy={onBusy}
          onClose={() => setIsCreating(false)}
          onCreated={(created) => {
            setIsCreating(false)
            setIsCreated(true)
            // The automation brings its own name, which the row shows if the list does not contain
            // the new flow yet.
            onChange(created)
          }}
        />
      )}
      {editable && !isCreating && (
        <button
          ref={isCreating === false ? recoverFocus : undefined}
          type="button"
          className="bm-btn bm-btn-secondary"
          onClick={() => {
            // Clears the message about an earlier creation, which would otherwise stand above the
            // new form.
            setIsCreated(false)
            setIsCreating(true)
          }}
        >
          <MessageCircleReply size={18} aria-hidden />
          {t('composer.automation.create')}
        </button>
      )}
    </section>
  )
}
