/*
 * Renders the title and text inputs of a saved reply, for both the add form and the edit row. It
 * keeps no draft of its own: values come in through `fields` and each keystroke goes out through
 * `onChange`. Blanks found in the text appear as buttons below it.
 */
import { useRef } from 'react'
import { Field } from '../../../components/forms/Field.tsx'
import { SAVED_REPLY_LENGTHS } from '../../../data/inbox/savedReplies.ts'
import { useT } from '../../../i18n/useT.ts'
import { findBlanks, selectBlank } from '../blanks.ts'

interface ReplyFields {
  title: string
  text: string
}

/**
 * The title may stay empty; a text of nothing but spaces does not count.
 */
export const isReplyComplete = ({ text }: ReplyFields): boolean => text.trim() !== ''

interface ReplyInputsProps {
  fields: ReplyFields
  onChange: (changes: Partial<ReplyFields>) => void
}

export function ReplyInputs({ fields: { title, text }, onChange }: ReplyInputsProps) {
  const { t } = useT()
  // The blank buttons need the element itself, because selecting text is done on the DOM node and
  // not through props.
  const area = useRef<HTMLTextAreaElement>(null)
  // Computed again on each render, so the buttons follow the typing. Each blank's text is also its
  // button's React key, so the list must not hold the same text twice.
  const blanks = findBlanks(text)
  return (
    <>
      <Field label={t('settings.inbox.replyTitle')}>
        <input
          maxLength={SAVED_REPLY_LENGTHS.title}
          value={title}
          onChange={({ target }) => onChange({ title: target.value })}
        />
      </Field>
      <Field label={t('settings.inbox.replyText')} hint={t('settings.inbox.replyHint')}>
        <textarea
          ref={area}
          rows={3}
          maxLength={SAVED_REPLY_LENGTHS.text}
          value={text}
          onChange={({ target }) => onChange({ text: target.value })}
        />
      </Field>
      {blanks.length > 0 && (
        <div className="bm-row bm-blanks">
          <span className="bm-hint">{t('settings.inbox.fillIn')}</span>
          {blanks.map((blank) => (
            <button
              key={blank}
              type="button"
              className="bm-btn bm-btn-secondary bm-btn-small"
              onClick={() => area.current && selectBlank(area.current, blank)}
            >
              {blank}
            </button>
          ))}
        </div>
      )}
    </>
  )
}
