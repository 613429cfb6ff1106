/*
 * Lets a member add a tag to all selected contacts or remove one from them. With tags in the
 * workspace, the member chooses from a list; without any, a text field creates the first one. Both
 * buttons end up in one function, which finds or creates the tag, changes the contacts and then
 * reports either a count or an error. While one of the two changes runs, the other button is
 * disabled.
 */
import { type FormEvent, useState } from 'react'
import { TAG_LENGTH, type Tag } from '../../../../../shared/inbox/tag.ts'
import { reserveBarSpaceAlways } from '../../../components/hooks/reserveBarSpace.ts'
import { useAttempt } from '../../../components/hooks/useAttempt.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { Message } from '../../../components/ui/Message.tsx'
import { createTag } from '../../../data/inbox/tags.ts'
import { errorText, i18nError } from '../../../i18n/errorText.ts'
import { useT } from '../../../i18n/useT.ts'
import { runBlockingUnload } from '../../../services/runningWork.ts'
import type { LiveList } from '../../../services/useLiveList.ts'
import { useMediaQuery } from '../../../utils/useMediaQuery.ts'
import { tagContacts } from './tagContacts.ts'
import './BulkBar.css'

interface BulkBarProps {
  wsId: string
  uid: string
  contactIds: string[]
  tags: LiveList<Tag>
  onClear: () => void
}

export function BulkBar({ wsId, uid, contactIds, tags: tagList, onClear }: BulkBarProps) {
  const { t } = useT()
  const { items: tags, loading, error: listError } = tagList
  const { error, attempt } = useAttempt()
  const [chosenId, setChosenId] = useState('')
  // A colleague may have deleted the chosen tag.
  const tagId = tags.some(({ id }) => id === chosenId) ? chosenId : ''
  // An empty list may also be one that is still loading or has failed. That is why the text field
  // sits inside LoadingOrError and the submit button checks the loading and error state too.
  const hasTags = tags.length > 0
  const [newName, setNewName] = useState('')
  const [running, setRunning] = useState<'add' | 'remove' | null>(null)
  const [doneCount, setDoneCount] = useState(0)
  // On a low screen or with large text, a bar at the bottom would cover the contacts.
  const isSticky = useMediaQuery('(height >= 18rem)')

  async function tag(change: 'add' | 'remove') {
    setRunning(change)
    // Takes away the success message of the run before, so that it can't stand beside a new error.
    setDoneCount(0)
    await attempt(async () => {
      // A tag is only created when none is chosen. While the workspace has tags, both buttons are
      // disabled without a choice, so this happens only with the text field.
      const id = tagId || (await createTag(wsId, { name: newName }, uid))
      // Selects a new tag as soon as the live list contains it; until then, tagId stays empty.
      // After a partial failure, the member can then repeat the change with the same tag.
      setChosenId(id)
      // The computed key comes last and replaces one of the empty lists: 'add' gives { add: [id],
      // remove: [] }.
      const changes = { add: [], remove: [], [change]: [id] }
      const { done, failure } = await runBlockingUnload(() => tagContacts({ wsId, contactIds, ...changes }))
      // A failure comes back beside the number of contacts that were done, so the message can say,
      // for example, 30 of 50. Throwing it inside attempt also skips the success count below.
      if (failure) {
        throw i18nError('contacts.bulk.partly', 'Not all contacts were tagged.', {
          n: done,
          total: contactIds.length,
          reason: errorText(t, failure),
        })
      }
      setDoneCount(done)
    })
    // There is no finally here, so this relies on attempt resolving after a failure as well.
    setRunning(null)
  }

  function handleSubmit(event: FormEvent) {
    event.preventDefault()
    void tag('add')
  }

  return (
    <section
      ref={isSticky ? reserveBarSpaceAlways : undefined}
      className={isSticky ? 'bm-bulk bm-bulk-sticky' : 'bm-bulk'}
      aria-label={t('contacts.bulk.selected', { n: contactIds.length })}
    >
      {error && <Message tone="danger">{error}</Message>}
      {doneCount > 0 && <Message tone="ok">{t('contacts.bulk.done', { n: doneCount })}</Message>}
      <div className="bm-bulk-count">
        <strong>{t('contacts.bulk.selected', { n: contactIds.length })}</strong>
        <button type="button" className="bm-btn bm-btn-ghost bm-btn-small" onClick={onClear}>
          {t('contacts.bulk.clear')}
        </button>
      </div>
      <form className="bm-bulk-tag" onSubmit={handleSubmit}>
        {hasTags ? (
          <select
            className="bm-input"
            aria-label={t('contacts.bulk.tag')}
            value={tagId}
            onChange={({ target }) => setChosenId(target.value)}
          >
            <option value="">{t('contacts.bulk.tag')}</option>
            {tags.map(({ id, name }) => (
              <option key={id} value={id}>
                {name}
              </option>
            ))}
          </select>
        ) : (
          <LoadingOrError list={tagList}>
            <input
              className="bm-input"
              aria-label={t('contacts.bulk.newTag')}
              placeholder={t('contacts.bulk.newTag')}
              maxLength={TAG_LENGTH}
              value={newName}
              onChange={({ target }) => setNewName(target.value)}
            />
          </LoadingOrError>
        )}
        <BusyButton
          type="submit"
          busy={running === 'add'}
          disabled={running === 'remove' || !(hasTags ? tagId : !loading && !listError && newName.trim())}
        >
          {t('contacts.bulk.add')}
        </BusyButton>
        {hasTags && (
          <BusyButton
            busy={running === 'remove'}
            disabled={running === 'add' || !tagId}
            onClick={() => tag('remove')}
          >
            {t('contacts.bulk.remove')}
          </BusyButton>
        )}
      </form>
    </section>
  )
}
