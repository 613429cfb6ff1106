/*
 * Edits one colour through two inputs, the browser's colour picker and a text field for the hex
 * code. The parent owns the colour. Only the text field has local state, a draft that lets
 * incomplete codes stand while typing; a code reaches `onChange` as soon as it is a valid new
 * colour. Leaving the field drops the draft and shows the parent's value again.
 */
import { type KeyboardEvent, type ReactNode, useId, useRef, useState } from 'react'
import { normalizeHexColor } from '../../../../../../shared/pages/document/pageTheme.ts'
import { useT } from '../../../../i18n/useT.ts'

interface HexColorFieldProps {
  label: string
  /** In the format "#rrggbb". */
  value: string
  onChange: (color: string) => void
  hint?: string
  warning?: ReactNode
  disabled?: boolean
  /** For a colour that is derived from others until a member sets it. */
  override?: { isSet: boolean; onReset: () => void }
}

export function HexColorField({
  label,
  value,
  onChange,
  hint,
  warning,
  disabled,
  override,
}: HexColorFieldProps) {
  const { t } = useT()
  const id = useId()
  const code = useRef<HTMLInputElement>(null)
  // Null means that nobody is typing and `value` is shown. An empty string is a real draft, a
  // cleared field, which is why the display uses `??` and not `||`.
  const [draft, setDraft] = useState<string | null>(null)
  // Lists only the paragraphs that are rendered, and drops the attribute when there are none.
  const descriptionIds =
    [hint && `${id}-hint`, warning && `${id}-warning`].filter(Boolean).join(' ') || undefined

  // The draft keeps the text exactly as typed, while `onChange` gets the normalised form. Typing
  // another spelling of the current colour reports nothing.
  function handleTyping(text: string) {
    setDraft(text)
    const color = normalizeHexColor(text)
    if (color && color !== value) onChange(color)
  }

  function handleKey({ key, currentTarget }: KeyboardEvent<HTMLInputElement>) {
    // Escape discards the text but doesn't take back a colour already passed to `onChange`. Both
    // keys leave the field, and the blur clears the draft.
    if (key === 'Escape') setDraft(null)
    if (key === 'Escape' || key === 'Enter') currentTarget.blur()
  }

  return (
    <div className="bm-hex-color">
      <input
        id={id}
        type="color"
        value={value}
        disabled={disabled}
        aria-describedby={descriptionIds}
        onChange={({ target }) => {
          // A draft takes precedence over `value`, so it would hide the picked colour in the text
          // field.
          setDraft(null)
          onChange(target.value)
        }}
      />
      <label htmlFor={id}>{label}</label>
      <input
        ref={code}
        className="bm-input"
        maxLength={7}
        spellCheck={false}
        autoCapitalize="none"
        autoComplete="off"
        disabled={disabled}
        aria-label={t('pages.look.hex', { name: label })}
        aria-invalid={(draft !== null && isInvalidColor(draft)) || undefined}
        aria-describedby={descriptionIds}
        value={draft ?? value}
        onChange={({ target }) => handleTyping(target.value)}
        onKeyDown={handleKey}
        onBlur={() => setDraft(null)}
      />
      {override && !override.isSet && <span className="bm-hint">{t('pages.look.auto')}</span>}
      {override?.isSet && !disabled && (
        <button
          type="button"
          className="bm-link"
          aria-label={t('pages.look.resetName', { name: label })}
          onClick={() => {
            // The reset button disappears once the colour is no longer set, so the focus moves to
            // the text field instead of getting lost.
            setDraft(null)
            override.onReset()
            code.current?.focus()
          }}
        >
          {t('pages.look.reset')}
        </button>
      )}
      {hint && (
        <p id={`${id}-hint`} className="bm-hint">
          {hint}
        </p>
      )}
      {warning && (
        <p id={`${id}-warning`} className="bm-hint bm-hint-error" role="status">
          {warning}
        </p>
      )}
    </div>
  )
}

/** An incomplete code is no error, since the member may still be typing. */
function isInvalidColor(draft: string): boolean {
  // "#12" is merely unfinished and passes. A character outside 0-9 and a-f is reported at once, as
  // in "#1x", and so are six or more characters that give no colour.
  const digits = draft.trim().replace(/^#/, '')
  return !normalizeHexColor(draft) && (/[^0-9a-f]/i.test(digits) || digits.length >= 6)
}
