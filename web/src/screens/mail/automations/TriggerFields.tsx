/*
 * Shows what starts an automation and lets editors change it. A welcome automation belongs to its
 * form, so it only gets a fixed sentence. For the others, editors pick a type and, except for
 * 'dm', a form, tag or segment, while everybody else reads the same choice as text. Nothing is
 * stored here: each change passes a whole trigger to `onChange`.
 */
import { Link } from 'react-router'
import {
  type MailSequence,
  normalizeTrigger,
  SEQUENCE_TRIGGERS,
  type SequenceTrigger,
} from '../../../../../shared/mail/mailSequences.ts'
import { useT } from '../../../i18n/useT.ts'
import { IdSelect } from './IdSelect.tsx'
import { findName, isFormGone, type SequenceLists, triggerLine } from './sequenceTexts.ts'

/**
 * Has one hint for each trigger type. It is indexed by `type`, so a new type needs an entry here
 * too.
 */
const HINTS = {
  form: 'seq.trigger.noteForm',
  dm: 'seq.trigger.noteDm',
  tag: 'seq.trigger.noteTag',
  segment: 'seq.trigger.noteSegment',
} as const

interface TriggerFieldsProps {
  sequence: MailSequence
  /**
   * The trigger as currently edited. From `sequence`, only `kind` and `formId` are read.
   */
  trigger: SequenceTrigger
  /**
   * A list that hasn't loaded is undefined, not empty. The link for missing tags therefore appears
   * only once the tags are known to be none.
   */
  lists: SequenceLists
  isEditable: boolean
  onChange: (trigger: SequenceTrigger) => void
}

/**
 * Choosing another type passes only that type to `normalizeTrigger`, so the id picked for the old
 * type isn't carried over. For tags and segments, the first option has an empty id and is stored
 * as null, meaning nothing is picked yet. For forms, the first option is the real value 'any'.
 */
export function TriggerFields({ sequence, trigger, lists, isEditable, onChange }: TriggerFieldsProps) {
  const { t } = useT()
  const { type } = trigger
  // Uses the form of the record, not of the trigger. While the forms load, `isFormGone` is false,
  // so the sentence shows "…" as the name rather than claiming that the form is gone.
  if (sequence.kind === 'welcome') {
    return (
      <p>
        {isFormGone(lists.forms, sequence.formId)
          ? t('seq.trigger.formGone')
          : t('seq.trigger.welcomeFixed', { form: findName(t, lists.forms, sequence.formId) })}
      </p>
    )
  }

  return (
    <>
      {isEditable ? (
        <div className="bm-field-row">
          <select
            className="bm-input"
            aria-label={t('seq.trigger.title')}
            value={type}
            onChange={({ target }) => onChange(normalizeTrigger({ type: target.value }))}
          >
            {SEQUENCE_TRIGGERS.map((one) => (
              <option key={one} value={one}>
                {t(`seq.trigger.type.${one}`)}
              </option>
            ))}
          </select>
          {type === 'form' && (
            <IdSelect
              aria-label={t('seq.trigger.pickForm')}
              firstOption={{ id: 'any', name: t('seq.trigger.anyForm') }}
              list={lists.forms}
              value={trigger.formId}
              onPick={(formId) => onChange({ ...trigger, formId })}
            />
          )}
          {type === 'tag' && (
            <IdSelect
              aria-label={t('seq.trigger.pickTag')}
              firstOption={{ id: '', name: t('seq.trigger.pickTag') }}
              list={lists.tags}
              value={trigger.tagId}
              onPick={(id) => onChange({ ...trigger, tagId: id || null })}
            />
          )}
          {type === 'segment' && (
            <IdSelect
              aria-label={t('seq.trigger.pickSegment')}
              firstOption={{ id: '', name: t('seq.trigger.pickSegment') }}
              list={lists.segments}
              value={trigger.segmentId}
              onPick={(id) => onChange({ ...trigger, segmentId: id || null })}
            />
          )}
        </div>
      ) : (
        <p>{triggerLine(t, trigger, lists)}</p>
      )}
      {isEditable && type === 'tag' && lists.tags?.length === 0 && (
        <p>
          <Link to="../chat/settings">{t('seq.trigger.noTags')}</Link>
        </p>
      )}
      <p className="bm-hint">
        {t(isEditable && isFormGone(lists.forms, trigger.formId) ? 'seq.trigger.formGone' : HINTS[type])}
      </p>
    </>
  )
}
