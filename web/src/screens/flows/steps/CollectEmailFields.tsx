/*
 * Edits the texts of the step that asks a contact for an email address. If the workspace has the
 * mail feature, a consent switch is added, and an undecided consent is set to true as soon as the
 * fields are shown.
 */
import { useEffect, useEffectEvent } from 'react'
import { TextField } from '../../../components/flows/TextField.tsx'
import { SwitchToggle } from '../../../components/forms/SwitchToggle.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import type { FormFieldProps } from './formFieldProps.ts'

interface CollectEmailFieldsProps extends FormFieldProps<'collectEmail'> {
  /** Whether the contact gets a link after this step. */
  hasLink: boolean
}

export function CollectEmailFields({ value, onChange, hasLink }: CollectEmailFieldsProps) {
  const { t } = useT()
  const { current } = useWorkspace()
  const field = bindFields(value, onChange)
  // False while there is no current workspace, so nothing is preset before one is known.
  const sendsMail = current?.brindlemail === true
  // Null means that nobody has decided yet. A stored false is a decision and stays off.
  const isUndecided = sendsMail && value.askConsent === null

  // An effect event sees the latest `value` and `onChange` without being a dependency, so the
  // effect doesn't run again on each keystroke.
  const askConsent = useEffectEvent(() => field('askConsent').onChange(true))
  // Storing true ends the undecided state, so this happens once. Without the mail feature, null
  // stays as it is.
  useEffect(() => {
    if (isUndecided) askConsent()
  }, [isUndecided])

  return (
    <>
      <TextField label={t('flows.addons.emailAsk')} rows={2} {...field('askText')} />
      <TextField
        label={t('flows.addons.emailThanks')}
        rows={2}
        aria-required={false}
        {...field('thanksText')}
      />
      <TextField
        label={t('flows.addons.emailInvalid')}
        rows={2}
        aria-required={false}
        {...field('invalidText')}
      />
      {sendsMail && (
        <SwitchToggle
          label={t('flows.addons.emailConsent')}
          hint={t('flows.addons.emailConsentHint')}
          checked={value.askConsent === true}
          onChange={field('askConsent').onChange}
        />
      )}
      {sendsMail && value.askConsent && hasLink && (
        <Message tone="warn">{t('flows.addons.emailRewardWarning')}</Message>
      )}
    </>
  )
}
