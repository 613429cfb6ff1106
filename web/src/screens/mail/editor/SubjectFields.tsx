/*
 * Draws the input fields for the subject and the preheader. Both are the same `LineField`, fed
 * from one list of lines; what is typed goes through `useCleanedText` and reaches the owner
 * together with the name of its line.
 */
import { useId } from 'react'
import { MAIL_LIMITS } from '../../../../../shared/mail/document/mailDocument.ts'
import { cleanMailLine } from '../../../../../shared/mail/document/mailValues.ts'
import { useCleanedText } from '../../../components/forms/useCleanedText.ts'
import { useT } from '../../../i18n/useT.ts'

/**
 * The order on the screen, and the source of the type below. Each entry needs a limit in
 * `MAIL_LIMITS` and two messages, such as `mail.editor.subject` and `mail.editor.subjectHint`.
 */
const LINES = ['subject', 'preheader'] as const

type MailLine = (typeof LINES)[number]

interface SubjectFieldsProps extends Record<MailLine, string> {
  onChange: (line: MailLine, text: string) => void
}

export const SubjectFields = ({ onChange, ...lines }: SubjectFieldsProps) => (
  <div className="bm-mail-lines">
    {LINES.map((line) => (
      <LineField key={line} line={line} value={lines[line]} onChange={(text) => onChange(line, text)} />
    ))}
  </div>
)

interface LineFieldProps {
  line: MailLine
  value: string
  onChange: (text: string) => void
}

function LineField({ line, value, onChange }: LineFieldProps) {
  const { t } = useT()
  const id = useId()
  // The cleaning gets the same limit as the `maxLength` of the input, so the two can't drift
  // apart.
  const { text, setText } = useCleanedText(
    value,
    (typed) => cleanMailLine(typed, MAIL_LIMITS[line]),
    onChange,
  )
  return (
    <>
      <label htmlFor={id}>{t(`mail.editor.${line}`)}</label>
      <input
        id={id}
        data-line={line}
        maxLength={MAIL_LIMITS[line]}
        autoComplete="off"
        placeholder={t(`mail.editor.${line}Hint`)}
        value={text}
        onChange={({ target }) => setText(target.value)}
      />
    </>
  )
}
