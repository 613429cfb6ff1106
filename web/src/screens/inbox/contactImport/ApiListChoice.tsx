/*
 * Lets the member pick what to import through the API: everyone, or one of the lists in the
 * answer. The parent holds the chosen id, and a new choice goes back through `onChange`. Labels,
 * disabled options and hints depend on whether a count is known and whether it is too big.
 */
import { type RefObject, useEffect, useId, useRef } from 'react'
import { type ApiSource, EVERYONE } from '../../../../../shared/inbox/contactImport/contactImport.ts'
import { IMPORT_LIMITS } from '../../../../../shared/inbox/contactImport/parseCsv.ts'
import { Check } from '../../../components/forms/Check.tsx'
import type { ImportListsAnswer } from '../../../data/inbox/contactImport/imports.ts'
import { useT } from '../../../i18n/useT.ts'
import { isTooBig, type ListCount } from './apiLists.ts'
import { sourceT } from './sourceT.ts'

interface ApiListChoiceProps {
  source: ApiSource
  answer: ImportListsAnswer
  value: string
  onChange: (list: string) => void
  /** The form with the API key. If the focus is still there, it moves on to the chosen list. */
  keyForm: RefObject<HTMLElement | null>
}

export function ApiListChoice({ source, answer, value, onChange, keyForm }: ApiListChoiceProps) {
  const { t } = useT()
  const text = sourceT(t, source)
  // Radio buttons with the same name form one group. The generated id keeps this group apart from
  // others on the page.
  const name = useId()
  const group = useRef<HTMLFieldSetElement>(null)
  const { total, lists } = answer
  const { maxRows } = IMPORT_LIMITS

  // `ApiSourcePanel` removes this component while it asks for lists, so the effect runs again for
  // a new answer. A member who has moved on from the key form keeps their place.
  useEffect(() => {
    if (keyForm.current?.contains(document.activeElement)) {
      group.current?.querySelector<HTMLElement>(':checked')?.focus()
    }
  }, [keyForm])

  const everyone = {
    id: EVERYONE,
    count: total,
    label: text(everyoneKey(total), { n: total }, total ?? undefined),
  }
  const choices = lists.map(({ id, name, count }) => ({ id, count, label: labelOf(name, count) }))

  function labelOf(name: string, count: ListCount): string {
    // Only undefined means unknown. A count of 0 still gets a label with its number.
    if (count === undefined) return name
    return text(isTooBig(count) ? 'import.api.tooBig' : 'import.api.listCount', { name, n: count }, count)
  }

  return (
    <fieldset ref={group} className="bm-group">
      <legend className="bm-label">{t('import.api.pick')}</legend>
      <div className="bm-key-lists">
        {[everyone, ...choices].map(({ id, count, label }) => (
          <Check
            key={id}
            radio
            name={name}
            checked={id === value}
            disabled={isTooBig(count)}
            onChange={() => onChange(id)}
          >
            {label}
          </Check>
        ))}
      </div>
      {lists.length === 0 && <p>{t('import.api.none')}</p>}
      <div className="bm-hint bm-key-hints">
        <p>{text('import.api.cap', { n: maxRows })}</p>
        {value === EVERYONE && total === undefined && <p>{text('import.api.allUnknown', { n: maxRows })}</p>}
        {value === EVERYONE && <p>{t('import.api.leftNote')}</p>}
      </div>
    </fieldset>
  )
}

function everyoneKey(total: ListCount) {
  // An unknown total has no number to show. The option stays available, and an extra hint with the
  // row limit appears while it is chosen.
  if (total === undefined) return 'import.api.all'
  return isTooBig(total) ? 'import.api.allTooBig' : 'import.api.allCount'
}
