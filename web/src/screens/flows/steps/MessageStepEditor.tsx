/*
 * Edits a message step: its text, an optional link and up to three buttons with jump targets.
 * Entering an address creates the link, and only then do its click tags and the choice to show it
 * as a button appear. Every change builds a new step and passes it to `onChange`, so nothing is
 * stored here. Some edits have to change several properties at once, which is why they spread the
 * step themselves instead of using `bindFields`.
 */
import { removeLinkPlaceholder } from '../../../../../shared/flows/linkPlaceholder.ts'
import { EntryList } from '../../../components/channels/EntryList.tsx'
import { ButtonTextField } from '../../../components/flows/ButtonTextField.tsx'
import { TextField } from '../../../components/flows/TextField.tsx'
import { UrlField } from '../../../components/flows/UrlField.tsx'
import { Check } from '../../../components/forms/Check.tsx'
import { useT } from '../../../i18n/useT.ts'
import { bindFields } from './bindFields.ts'
import { JumpTargetSelect } from './JumpTargetSelect.tsx'
import type { StepEditorProps } from './stepProps.ts'
import { TagListPicker } from './TagListPicker.tsx'

const MAX_BUTTONS = 3

export function MessageStepEditor({ step, onChange, steps, stepIndex, context }: StepEditorProps<'message'>) {
  const { t } = useT()
  const { link, linkButton } = step

  // A link shown as a button needs no placeholder in the text, so switching on removes it in the
  // same change. Switching off only clears the button: the placeholder is not put back, and a
  // title that was typed is lost. The default title comes from `customerT` instead of `t` because
  // it becomes part of the message, not of the editor.
  function showAsButton(isButton: boolean) {
    onChange(
      isButton
        ? {
            ...step,
            text: removeLinkPlaceholder(step.text),
            linkButton: { title: context.customerT('flows.link.buttonDefault') },
          }
        : { ...step, linkButton: null },
    )
  }

  return (
    <>
      <TextField label={t('flows.opening.label')} rows={3} {...bindFields(step, onChange)('text')} />
      <UrlField
        label={t('flows.link.url')}
        hint={t('flows.link.urlHint')}
        value={link?.url ?? ''}
        onChange={(url) => {
          // The code belongs to one address. Adding a space at the end keeps it, since the trimmed
          // addresses are equal, while any other edit resets it to null. For a new link, there is
          // no old address to match, so it starts with null too.
          const code = url.trim() === link?.url.trim() ? link.code : null
          // An address of only spaces removes the link together with its click tags. Otherwise,
          // the old properties come first so that the new address and code replace theirs.
          // Spreading a null link adds nothing, which makes this work for the first letter as
          // well.
          onChange({ ...step, link: url.trim() ? { ...link, url, code } : null })
        }}
      />
      {link && (
        <>
          <div className="bm-field">
            <span className="bm-label">{t('flows.link.clickTags')}</span>
            <TagListPicker
              {...context}
              value={link.tagIds ?? []}
              onChange={(tagIds) => onChange({ ...step, link: { ...link, tagIds } })}
            />
            <p className="bm-hint">{t('flows.link.clickTagsHint')}</p>
          </div>
          <Check checked={Boolean(linkButton)} onChange={showAsButton}>
            {t('flows.link.asButton')}
          </Check>
          {linkButton && (
            <ButtonTextField
              label={t('flows.link.buttonLabel')}
              hint={t('flows.link.buttonHint')}
              value={linkButton.title}
              onChange={(title) => onChange({ ...step, linkButton: { title } })}
            />
          )}
        </>
      )}
      <EntryList
        entries={step.buttons}
        max={MAX_BUTTONS}
        name={t('flows.adv.buttons')}
        addLabel={t('flows.adv.buttons')}
        canEdit
        newEntry={() => ({ title: '', target: null })}
        onChange={bindFields(step, onChange)('buttons').onChange}
      >
        {(button, change, { label }) => (
          <>
            <ButtonTextField label={label} value={button.title} onChange={(title) => change({ title })} />
            <JumpTargetSelect
              label={
                <>
                  {t('flows.adv.buttonTarget')}
                  <span className="bm-sr-only"> ({label})</span>
                </>
              }
              steps={steps}
              self={stepIndex}
              value={button.target}
              onChange={(target) => change({ target })}
            />
          </>
        )}
      </EntryList>
    </>
  )
}
