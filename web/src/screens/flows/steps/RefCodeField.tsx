/*
 * Edits the code of a referral link and shows the finished link below, or a note while there is
 * none. The typed text is kept apart from the stored code, so that cleaning does not disturb the
 * typing.
 */
import { normalizeAddress } from '../../../../../shared/buildSlug.ts'
import { REF_CODE_PATTERN } from '../../../../../shared/flows/flow.ts'
import { LinkField } from '../../../components/channels/LinkField.tsx'
import { TextField } from '../../../components/flows/TextField.tsx'
import { useCleanedText } from '../../../components/forms/useCleanedText.ts'
import { useT } from '../../../i18n/useT.ts'
import type { FormFieldProps } from './formFieldProps.ts'

interface RefCodeFieldProps extends FormFieldProps<'refCode'> {
  /**
   * Null shows the note in place of the link.
   */
  link: string | null
}

/** A valid code may have capital letters and underscores. */
const normalizeRefCode = (typed: string) =>
  REF_CODE_PATTERN.test(typed.trim()) ? typed.trim() : normalizeAddress(typed)

/**
 * The input shows `text` rather than `value`, and leaving it calls `showCleaned`. A code that
 * already matches the pattern is only trimmed. Everything else goes through `normalizeAddress`,
 * which is tried second so that it does not alter valid codes.
 */
export function RefCodeField({ value, onChange, link }: RefCodeFieldProps) {
  const { t } = useT()
  const { text, setText, showCleaned } = useCleanedText(value, normalizeRefCode, onChange)
  return (
    <>
      <TextField
        label={t('flows.code.label')}
        hint={t('flows.code.hint')}
        maxLength={40}
        placeholder="summer-guide"
        value={text}
        onChange={setText}
        onBlur={showCleaned}
      />
      {link ? (
        <LinkField label={t('flows.code.link')} link={link} />
      ) : (
        <p className="bm-muted">{t('flows.code.noHandle')}</p>
      )}
    </>
  )
}
