/*
 * Edits the hashtags of a post as one line of text, while the parent keeps them as a list.
 */
import { useState } from 'react'
import { formatHashtags, parseHashtags } from '../../../../../shared/posts/hashtags.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { useT } from '../../../i18n/useT.ts'

interface HashtagsFieldProps {
  hashtags: string[]
  max: number | undefined
  disabled: boolean
  onChange: (hashtags: string[]) => void
}

/** Shows the text exactly as typed, until something else changes the hashtags, such as the AI. */
export function HashtagsField({ hashtags, max, disabled, onChange }: HashtagsFieldProps) {
  const { t } = useT()
  const [typed, setTyped] = useState('')
  // The hashtags as the list would be written. What was typed is shown only while it parses to
  // this same line. At first `typed` is empty, so existing hashtags appear from here.
  const line = formatHashtags(hashtags)
  return (
    <Field label={`${t('composer.hashtags')} (${hashtags.length}/${max})`}>
      <input
        placeholder={t('composer.hashtagsPlaceholder')}
        disabled={disabled}
        value={formatHashtags(parseHashtags(typed)) === line ? typed : line}
        onChange={({ target: { value } }) => {
          // Both updates happen in one event, so React renders them together. If the hashtags
          // followed later, the old line would briefly replace what was typed.
          setTyped(value)
          onChange(parseHashtags(value))
        }}
      />
    </Field>
  )
}
