/*
 * Lets the member pick the sign-up form of a block or create one on the spot. A new form is
 * selected at once, before the live list contains it, so `createdId` bridges the gap with a
 * temporary option. The picker also warns when the workspace's mail sender isn't ready, and shows
 * just a hint when the workspace has no e-mail.
 */
import { Plus } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { Link } from 'react-router'
import { isSenderReady } from '../../../../../../shared/mail/mailSender.ts'
import { useAttempt } from '../../../../components/hooks/useAttempt.ts'
import type { PagePreviewContext } from '../../../../components/pages/usePreviewContext.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { createMailForm } from '../../../../data/mail/forms.ts'
import { useMailSender } from '../../../../data/mail/mailFooter.ts'
import { useT } from '../../../../i18n/useT.ts'

interface FormPickerProps {
  wsId: string
  /**
   * Null means no form. The select can't hold null, so it is turned into an empty string there and
   * back again on a change.
   */
  value: string | null
  ctx: PagePreviewContext
  canEdit: boolean
  onChange: (formId: string | null) => void
}

export function FormPicker({ wsId, value, ctx, canEdit, onChange }: FormPickerProps) {
  const { t } = useT()
  const { current } = useWorkspace()
  const { item: sender } = useMailSender(wsId)
  const { error, attempt } = useAttempt()
  /** The id of a form that was just created. The live list contains it a moment later. */
  const [createdId, setCreatedId] = useState('')
  const select = useRef<HTMLSelectElement>(null)
  const createButton = useRef<HTMLButtonElement>(null)

  // Screen readers read the new form's name, and a second Enter doesn't create a second form.
  useEffect(() => {
    // Moves the focus only if it is still on the create button, so a member who went elsewhere in
    // the meantime isn't pulled back.
    if (createdId && document.activeElement === createButton.current) select.current?.focus()
  }, [createdId])

  // Has to stay below the hooks, which React needs in the same order on every render. It also
  // applies while no workspace is loaded.
  if (current?.brindlemail !== true) return <p className="bm-muted">{t('pages.field.formNeedsEmail')}</p>

  const newName = findFreeName(
    t('pages.field.formNewName'),
    ctx.formList.map(({ name }) => name),
  )
  // True from the creation until the live list contains the form. Without the extra option, the
  // select couldn't show its value during that time; once the list has the form, a second option
  // would be a duplicate.
  const isNew = value !== null && value === createdId && !ctx.formList.some(({ id }) => id === value)

  const createForm = () =>
    attempt(async () => {
      // If this fails, neither line below runs, and the block keeps the form it had.
      const { formId } = await createMailForm({ wsId, settings: { name: newName } })
      setCreatedId(formId)
      onChange(formId)
    })

  // The warning waits until the sender is loaded, so it doesn't flash up for a workspace whose
  // sender is ready.
  return (
    <>
      <select
        ref={select}
        className="bm-input"
        aria-label={t('pages.field.form')}
        disabled={!canEdit}
        value={value ?? ''}
        onChange={({ target }) => onChange(target.value || null)}
      >
        <option value="">{t('pages.field.formNone')}</option>
        {ctx.formList.map(({ id, name, enabled }) => (
          <option key={id} value={id}>
            {(name || id) + (enabled === false ? ` (${t('pages.field.formOff')})` : '')}
          </option>
        ))}
        {isNew && <option value={value}>{newName}</option>}
      </select>
      {canEdit && (
        <BusyButton
          ref={createButton}
          className="bm-btn bm-btn-secondary bm-btn-small"
          icon={<Plus size={16} aria-hidden />}
          onClick={createForm}
        >
          {t('pages.field.formNew')}
        </BusyButton>
      )}
      {error && <Message tone="danger">{error}</Message>}
      {sender && !isSenderReady(sender) && (
        <Message tone="warn">
          {t('pages.field.formNoSender')}{' '}
          <Link to={`/w/${wsId}/email/settings`}>{t('pages.field.formToSender')}</Link>
        </Message>
      )}
      <p className="bm-hint">{t('pages.field.formHint')}</p>
    </>
  )
}

/**
 * Returns the name itself if it is free, or else the name with the lowest free number from 2 up.
 * With "Form" and "Form 2" taken, the result is "Form 3"; with "Form" and "Form 3" taken, it is
 * "Form 2". Names are compared exactly, so "form" doesn't block "Form".
 */
function findFreeName(name: string, taken: readonly string[]): string {
  if (!taken.includes(name)) return name
  let number = 2
  while (taken.includes(`${name} ${number}`)) number++
  return `${name} ${number}`
}
