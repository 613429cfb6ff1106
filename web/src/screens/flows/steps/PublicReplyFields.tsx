/*
 * Edits three variations of the public reply and, where it is possible, whether the comment is
 * liked. Each change reports only the property it touches, and the parent merges it into the form.
 */
import { MAX_TEXT_LENGTHS } from '../../../../../shared/flows/flow.ts'
import { TextField } from '../../../components/flows/TextField.tsx'
import { SwitchToggle } from '../../../components/forms/SwitchToggle.tsx'
import type { FlowForm } from '../../../data/flows/flowForm.ts'
import { useT } from '../../../i18n/useT.ts'

type PublicReply = Pick<FlowForm, 'publicReplies' | 'likeComment'>

interface PublicReplyFieldsProps extends PublicReply {
  canLike: boolean
  onChange: (changes: Partial<PublicReply>) => void
}

/**
 * The indexes of the text fields, which are also the positions in `publicReplies`. The labels
 * count from 1.
 */
const VARIATIONS = [0, 1, 2]

export function PublicReplyFields({ publicReplies, likeComment, canLike, onChange }: PublicReplyFieldsProps) {
  const { t } = useT()
  // Fills the list up to three texts. A stored list with only "Thanks" becomes "Thanks" and two
  // empty texts. This is needed because `with` throws a RangeError for an index outside the array.
  // It returns a copy, so editing the second field leaves the old list unchanged and reports all
  // three texts, including empty ones.
  const texts = VARIATIONS.map((variation) => publicReplies[variation] ?? '')
  return (
    <>
      {VARIATIONS.map((variation) => (
        <TextField
          key={variation}
          label={t('flows.publicReply.variation', { n: variation + 1 })}
          hint={
            variation === 0 && `${t('flows.publicReply.rotateHint')} ${t('flows.publicReply.requestsHint')}`
          }
          rows={2}
          maxLength={MAX_TEXT_LENGTHS.publicReply}
          value={texts[variation] ?? ''}
          onChange={(text) => onChange({ publicReplies: texts.with(variation, text) })}
        />
      ))}
      {canLike && (
        <SwitchToggle
          label={t('flows.publicReply.like')}
          hint={t('flows.publicReply.likeHint')}
          checked={likeComment}
          onChange={(isOn) => onChange({ likeComment: isOn })}
        />
      )}
    </>
  )
}
