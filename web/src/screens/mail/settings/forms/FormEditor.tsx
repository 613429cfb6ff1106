/*
 * Edits the settings of one sign-up form. Changes to the fields are collected in a draft by
 * `useForm` and sent together on submit, while the on/off switch and the delete button act at once
 * and leave the draft alone. Saving, undoing, switching and deleting all go through the same
 * `useSubmit`, so they share one error message at the bottom. The default texts are only shown as
 * placeholders and do not become part of the draft.
 */
import type { ChangeEvent } from 'react'
import type { Tag } from '../../../../../../shared/inbox/tag.ts'
import { FORM_DEFAULTS } from '../../../../../../shared/mail/formDefaults.ts'
import {
  FORM_LENGTHS,
  FORM_TAGS_MAX,
  FORM_TEXT_FIELDS,
  type FormSettings,
  type MailForm,
} from '../../../../../../shared/mail/mailForm.ts'
import { pickPageLanguage } from '../../../../../../shared/pages/address/pageAddress.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { Field } from '../../../../components/forms/Field.tsx'
import { SavedBadge } from '../../../../components/forms/SavedBadge.tsx'
import { UnsavedHint } from '../../../../components/forms/UnsavedHint.tsx'
import { useForm } from '../../../../components/forms/useForm.ts'
import { useSubmit } from '../../../../components/forms/useSubmit.ts'
import { useTemporaryFlag } from '../../../../components/hooks/useTemporaryFlag.ts'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Fold } from '../../../../components/ui/Fold.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useBrand } from '../../../../data/brand/brand.ts'
import { useTags } from '../../../../data/inbox/tags.ts'
import { deleteMailForm, updateMailForm } from '../../../../data/mail/forms.ts'
import { useT } from '../../../../i18n/useT.ts'
import { confirmDelete } from '../../../../services/confirm.ts'

interface FormEditorProps {
  wsId: string
  form: MailForm
  tags: Tag[]
}

export function FormEditor({ wsId, form, tags }: FormEditorProps) {
  const { t } = useT()
  const { id: formId, enabled } = form
  const defaultTexts = useDefaultTexts(wsId)
  // True for 2000 ms after a save. The badge also needs a draft without changes, so it disappears
  // as soon as the user goes on typing.
  const [isJustSaved, showSaved] = useTemporaryFlag(2000)
  const { fields, hasChanges, change, undo, save } = useForm<FormSettings>(form)
  const { busy, error, attempt, handleSubmit } = useSubmit(async () => {
    // If saving fails, the next line is not reached and no badge appears.
    await save((settings) => updateMailForm({ wsId, formId, settings }))
    showSaved()
  })

  // Sends only `enabled`, and takes it from the stored form instead of the draft. Unsaved texts
  // are neither sent nor lost by switching.
  const handleSwitch = () => attempt(() => updateMailForm({ wsId, formId, settings: { enabled: !enabled } }))

  const handleDelete = () =>
    attempt(async () => {
      // If the user says no, the attempt ends without an error and the form stays.
      if (await confirmDelete(t, t('email.forms.deleteConfirm', { name: form.name })))
        await deleteMailForm({ wsId, formId })
    })

  // Builds the props that the text inputs have in common. The two excluded settings are not texts:
  // one is a check box and the other a list of ids. For 'reward', typing calls `change({ reward:
  // ... })`, which leaves the other settings of the draft as they are.
  const inputOf = (field: Exclude<keyof FormSettings, 'askName' | 'tagIds'>, maxLength: number) => ({
    value: fields[field],
    maxLength,
    onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) =>
      change({ [field]: target.value }),
  })

  // The fold is open from the start if the form was switched off because of a flood, so that the
  // owner finds the switch at once. The input for the label of the name is shown only while
  // `askName` is on, but switching that off does not clear its text.
  return (
    <Fold title={t('email.forms.edit')} isOpen={form.disabledReason === 'flood'}>
      <form className="bm-stack" onSubmit={handleSubmit}>
        <Field label={t('email.forms.field.name')} hint={t('email.forms.field.nameHint')}>
          <input required autoComplete="off" {...inputOf('name', FORM_LENGTHS.name)} />
        </Field>
        {FORM_TEXT_FIELDS.map(({ key, max, isLong }) => {
          // An empty field shows the default text in grey, but its value stays '', so the default
          // is not saved as if the user had written it.
          const input = { ...inputOf(key, max), placeholder: defaultTexts[key] }
          return (
            <Field key={key} label={t(`email.forms.field.${key}`)}>
              {isLong ? <textarea rows={3} {...input} /> : <input autoComplete="off" {...input} />}
            </Field>
          )
        })}
        <Check checked={fields.askName} onChange={(askName) => change({ askName })}>
          {t('email.forms.field.askName')}
        </Check>
        {fields.askName && (
          <Field label={t('email.forms.field.nameLabel')}>
            <input
              autoComplete="off"
              placeholder={defaultTexts.nameLabel}
              {...inputOf('nameLabel', FORM_LENGTHS.nameLabel)}
            />
          </Field>
        )}
        <TagFields wsId={wsId} tags={tags} chosen={fields.tagIds} onChange={(tagIds) => change({ tagIds })} />
        <Field label={t('email.forms.field.reward')} hint={t('email.forms.field.rewardHint')}>
          <textarea rows={2} {...inputOf('reward', FORM_LENGTHS.reward)} />
        </Field>
        <div className="bm-row">
          <BusyButton type="submit" className="bm-btn bm-btn-primary" busy={busy} disabled={!hasChanges}>
            {t('email.forms.save')}
          </BusyButton>
          <SavedBadge isShown={isJustSaved && !hasChanges} />
          {hasChanges && !busy && <UnsavedHint onUndo={() => attempt(undo)} />}
        </div>
        <div className="bm-row">
          <BusyButton onClick={handleSwitch}>
            {t(enabled ? 'email.forms.switchOff' : 'email.forms.switchOn')}
          </BusyButton>
          <BusyButton className="bm-btn bm-btn-danger" onClick={handleDelete}>
            {t('email.forms.delete')}
          </BusyButton>
        </div>
        {error && <Message tone="danger">{error}</Message>}
      </form>
    </Fold>
  )
}

/**
 * Gives the default texts in the language that `pickPageLanguage` chooses from the brand's
 * language, the language of the app and that of the workspace. The workspace can be undefined
 * here, and its language is then undefined too.
 */
function useDefaultTexts(wsId: string) {
  const { locale } = useT()
  const { current } = useWorkspace()
  const { profile } = useBrand(wsId)
  return FORM_DEFAULTS[pickPageLanguage({ brand: profile.language, app: locale, workspace: current?.locale })]
}

interface TagFieldsProps {
  wsId: string
  tags: Tag[]
  chosen: string[]
  onChange: (chosen: string[]) => void
}

/**
 * Keeps no choice of its own: the parent's draft holds the ids, and each click reports the
 * complete new list.
 */
function TagFields({ wsId, tags, chosen, onChange }: TagFieldsProps) {
  const { t } = useT()
  // The tags themselves come from the parent. Only the loading state and the error are used here,
  // so that "no tags" is not claimed while they are still loading or after loading has failed.
  const { loading, error } = useTags(wsId)
  // Leaves out chosen ids that have no tag in `tags`, and puts the rest in the order of `tags`.
  // With the tags vip, new and old, the choice old, gone, vip becomes vip, old. The id "gone" thus
  // takes no place in the limit, and it drops out of the draft at the next click.
  const existingIds = tags.flatMap(({ id }) => (chosen.includes(id) ? id : []))
  // At the limit, the tags that are not chosen are disabled. The chosen ones stay enabled, so that
  // the user can make room.
  const isFull = existingIds.length >= FORM_TAGS_MAX
  // A new id goes to the end, so if the list is already full, `slice` cuts off the new one and not
  // an earlier choice.
  const toggle = (id: string, isOn: boolean) =>
    onChange(isOn ? [...existingIds, id].slice(0, FORM_TAGS_MAX) : existingIds.filter((one) => one !== id))
  return (
    <fieldset className="bm-group">
      <legend className="bm-label">{t('email.forms.field.tags')}</legend>
      {tags.length === 0 && !loading && !error && <p className="bm-hint">{t('email.forms.noTags')}</p>}
      <div className="bm-row bm-form-tags">
        {tags.map(({ id, name }) => (
          <Check
            key={id}
            checked={existingIds.includes(id)}
            disabled={isFull && !existingIds.includes(id)}
            onChange={(isOn) => toggle(id, isOn)}
          >
            {name}
          </Check>
        ))}
      </div>
      {isFull && <p className="bm-hint">{t('email.forms.tagsFull', { n: FORM_TAGS_MAX })}</p>}
    </fieldset>
  )
}
