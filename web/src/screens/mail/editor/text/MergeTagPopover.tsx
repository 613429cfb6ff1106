/*
 * Lists the merge tags that can be inserted, each as a small form with a field for its fallback
 * text. The keys come from the defaults and from the caller, the names from the translations or
 * the field definitions of the workspace. Each row keeps its own fallback and passes it to
 * `onInsert` together with its tag.
 */
import { Check } from 'lucide-react'
import { useState } from 'react'
import type { FieldDef } from '../../../../../../shared/inbox/fieldDef.ts'
import { MAIL_LIMITS } from '../../../../../../shared/mail/document/mailDocument.ts'
import { DEFAULT_MERGE_TAGS } from '../../../../../../shared/mail/document/mailMarkup.ts'
import { useWorkspace } from '../../../../context/WorkspaceContext.tsx'
import { useFieldDefs } from '../../../../data/inbox/fieldDefs.ts'
import { type T, useT } from '../../../../i18n/useT.ts'

type Insert = (tag: string, fallback: string) => void

interface MergeTagPopoverProps {
  fieldKeys: string[]
  onInsert: Insert
  /** Focuses the first field. False for a popover that opens while somebody types. */
  takesFocus?: boolean
}

export function MergeTagPopover({ fieldKeys, onInsert, takesFocus = false }: MergeTagPopoverProps) {
  const { t } = useT()
  const { items: fields } = useFieldDefs(useWorkspace().current?.id)
  // The set drops duplicates, because the tag is also the React key of its row. The defaults come
  // first: `['a', 'b']` and `['b', 'c']` would give the rows a, b and c.
  const keys = new Set([...DEFAULT_MERGE_TAGS, ...fieldKeys])
  return (
    <fieldset className="bm-mail-popover">
      <legend className="bm-mail-popover-label">{t('mail.tag.title')}</legend>
      <p className="bm-mail-popover-label bm-mail-popover-head">{t('mail.tag.fallbackLabel')}</p>
      <div className="bm-mail-popover-tags">
        {[...keys].map((tag, index) => (
          <MergeTagRow
            key={tag}
            tag={tag}
            name={nameOf(t, tag, fields)}
            t={t}
            onInsert={onInsert}
            takesFocus={takesFocus && index === 0}
          />
        ))}
      </div>
    </fieldset>
  )
}

/**
 * Two names are translated, the others are labels of field definitions. A tag without a
 * definition, or with an empty label, shows its key, so a row is not left without a name.
 */
const nameOf = (t: T, tag: string, fields: FieldDef[]) =>
  tag === 'first_name' || tag === 'last_name'
    ? t(`mail.tag.${tag}`)
    : fields.find(({ id }) => id === tag)?.label || tag

interface MergeTagRowProps {
  tag: string
  name: string
  t: T
  onInsert: Insert
  takesFocus: boolean
}

function MergeTagRow({ tag, name, t, onInsert, takesFocus }: MergeTagRowProps) {
  // May stay empty, in which case the tag is inserted with an empty fallback. Inserting does not
  // clear it, so it lasts as long as the row is mounted.
  const [fallback, setFallback] = useState('')
  return (
    <form
      className="bm-mail-popover-row"
      onSubmit={(event) => {
        // Each row is a form, so Enter in its field inserts the tag of that row. The browser's own
        // submit has to be stopped for this.
        event.preventDefault()
        onInsert(tag, fallback)
      }}
    >
      <span className="bm-mail-popover-tagname">{name}</span>
      <input
        className="bm-mail-popover-input"
        // biome-ignore lint/a11y/noAutofocus: only if the member has pressed the button that opens the popover.
        autoFocus={takesFocus}
        maxLength={MAIL_LIMITS.fallback}
        autoComplete="off"
        aria-label={`${name}: ${t('mail.tag.fallbackLabel')}`}
        placeholder={t('mail.tag.fallbackPlaceholder')}
        value={fallback}
        onChange={({ target }) => setFallback(target.value)}
      />
      <button type="submit" title={t('mail.tag.insert')} aria-label={`${t('mail.tag.insert')}: ${name}`}>
        <Check size={13} aria-hidden />
      </button>
    </form>
  )
}
