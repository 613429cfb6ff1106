/*
 * Shows the web address of the brand, with two buttons that request a draft of the brand texts:
 * from the website or from posts. Both take the same path: ask before texts are replaced, request
 * the draft, then hand it to `edit.applyDraft`, which merges it into the form. Failures are left
 * to `attempt`, whose `error` appears below the buttons.
 */
import { type ComponentProps, useState } from 'react'
import { BRAND_PROFILE_FIELDS } from '../../../../../shared/brand/brand.ts'
import { findPlaceholders } from '../../../../../shared/posts/placeholders.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { aiBrandFromWebsite } from '../../../data/brand/scan.ts'
import { i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { describeDraft } from './describeDraft.ts'
import type { VoiceEdit } from './useVoiceEdit.ts'
import { hasReplaceableTexts } from './voiceFields.ts'

type Source = 'website' | 'posts'

interface WebsiteFieldProps {
  edit: VoiceEdit
}

export function WebsiteField({ edit }: WebsiteFieldProps) {
  const { t } = useT()
  const { current, canEdit } = useWorkspace()
  const wsId = current?.id ?? ''
  const { fields } = edit
  const { error, attempt } = useAttempt()
  // The source being read, or undefined when idle. It makes one button busy, disables the other
  // and hides the hint.
  const [reading, setReading] = useState<Source>()

  async function fillFromSource(source: Source) {
    const website = fields.website.trim()
    if (source === 'website' && !website) {
      throw i18nError('brand.websiteFirst', 'There is no web address to read.')
    }
    // The web address does not count as a replaceable text, so a form with nothing but an address
    // is filled without a question.
    if (hasReplaceableTexts(fields) && !(await askConfirm(t('brand.fillConfirm')))) return
    setReading(source)
    try {
      // An empty `url` is what marks a request for posts, even when the field holds an address.
      const url = source === 'website' ? website : ''
      // This `edit` belongs to the render of the click, so its `applyDraft` still knows the fields
      // as they were at the request and can spot edits made during the wait.
      edit.applyDraft(await aiBrandFromWebsite({ wsId, url, language: fields.language }))
    } finally {
      // Runs after a failure too, or both buttons would stay blocked.
      setReading(undefined)
    }
  }

  const fillButton = (source: Source): ComponentProps<typeof BusyButton> => ({
    className: 'bm-btn bm-btn-secondary bm-btn-small',
    busy: reading === source || undefined,
    disabled: reading !== undefined && reading !== source,
    onClick: () => attempt(() => fillFromSource(source)),
  })

  const hasPlaceholders =
    canEdit && BRAND_PROFILE_FIELDS.some((field) => findPlaceholders(fields[field]).length > 0)
  // The summary of a draft goes before the note on placeholders. With neither, editors see the
  // general hint at the field instead.
  const hint = fields.draft ? describeDraft(t, fields.draft) : hasPlaceholders && t('brand.industryPrefill')
  return (
    <div className="bm-stack bm-website-field">
      <Field label={t('brand.website')} hint={canEdit && !hint && t('brand.fillHint')}>
        <input
          type="text"
          inputMode="url"
          autoCapitalize="none"
          autoComplete="url"
          spellCheck={false}
          placeholder={canEdit ? t('brand.websiteHint') : undefined}
          value={fields.website}
          onChange={({ target }) => edit.change({ website: target.value })}
        />
      </Field>
      {canEdit && (
        <div className="bm-row">
          <BusyButton {...fillButton('website')} title={t('brand.fillHint')}>
            {t('brand.fill')}
          </BusyButton>
          <BusyButton {...fillButton('posts')} title={t('brand.fillPostsHint')}>
            {t('brand.fillPosts')}
          </BusyButton>
        </div>
      )}
      {error && <Message tone="danger">{error}</Message>}
      {hint && !reading && <Message tone={fields.draft ? 'ok' : 'accent'}>{hint}</Message>}
    </div>
  )
}
