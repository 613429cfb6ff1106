/*
 * Lets a member search the tags, toggle them, or create one from the search text. The tags come
 * from the `tags` prop, while `useTags` only tells whether that list is still loading or has
 * failed. The text typed filters the groups, picks the tag for Enter and becomes the name of a new
 * tag. Changes go out through `onToggle` and `onCreate`, and show up once the parent passes a new
 * `chosen` or `tags`.
 */
import { Check, Plus } from 'lucide-react'
import { useRef, useState } from 'react'
import { groupTagsByFolder, TAG_LENGTH, type Tag } from '../../../../shared/inbox/tag.ts'
import { useTags } from '../../data/inbox/tags.ts'
import { useT } from '../../i18n/useT.ts'
import { isWaiting } from '../../services/listState.ts'
import { isEnter } from '../../utils/isEnter.ts'
import { BusyButton } from '../ui/BusyButton.tsx'
import { LoadingOrError } from '../ui/LoadingOrError.tsx'
import { TagChip } from './TagChip.tsx'
import './TagChoice.css'

export interface TagChoiceProps {
  wsId: string
  tags: Tag[]
  chosen: string[]
  onToggle: (id: string) => unknown
  onCreate: (name: string) => Promise<unknown>
  onError: (error: unknown) => void
}

export function TagChoice({ wsId, tags, chosen, onToggle, onCreate, onError }: TagChoiceProps) {
  const { t } = useT()
  const list = useTags(wsId)
  const [search, setSearch] = useState('')
  // Lets Enter click the create button instead of calling `create` directly, so that both ways
  // share the button's `onError`.
  const createButton = useRef<HTMLButtonElement>(null)
  const name = search.trim()
  const query = name.toLowerCase()
  // An empty query is part of every text, so it keeps the whole list. A match in the folder is
  // enough: "sal" finds all tags of a folder "Sales".
  const matchingTags = tags.filter((tag) =>
    [tag.name, tag.folder].some((text) => text.toLowerCase().includes(query)),
  )
  const groups = groupTagsByFolder(matchingTags)
  // Compares names only, ignoring case: typing " VIP " finds "vip", and no second one is offered
  // for creation.
  const exact = tags.find((tag) => tag.name.toLowerCase() === query)
  // The exact match goes first, or typing "vip" could choose a "vip-old" that is listed above it.
  const first = exact ?? groups[0]?.tags[0]

  /** Chooses the tag with this name, or else the first one of the list. Creates one if there is none. */
  function handleEnter() {
    // The button is absent while the list loads, after it has failed or without a query. Its ref
    // is then null, and Enter does nothing.
    if (!first) {
      createButton.current?.click()
    } else if (query) {
      // Unlike a click, Enter never removes a tag: one that is already chosen stays so, and just
      // the search is cleared.
      if (!chosen.includes(first.id)) onToggle(first.id)
      setSearch('')
    }
  }

  async function create() {
    // `name` and `search` keep the values of this render, so the input can be emptied before they
    // are used below.
    setSearch('')
    try {
      await onCreate(name)
    } catch (failure) {
      // Brings the text back for another try, unless the member has typed something new in the
      // meantime.
      setSearch((latest) => latest || search)
      throw failure
    }
  }

  return (
    <>
      <input
        className="bm-input"
        type="search"
        placeholder={t('inbox.tags')}
        aria-label={t('inbox.tags')}
        maxLength={TAG_LENGTH}
        value={search}
        onChange={({ target }) => setSearch(target.value)}
        onKeyDown={(event) => isEnter(event) && handleEnter()}
      />
      {first && (
        <div className="bm-popover-list">
          {groups.map((group) => (
            <fieldset key={group.folder} className="bm-tag-folder">
              {group.folder && <legend>{group.folder}</legend>}
              {group.tags.map((tag) => (
                <BusyButton
                  key={tag.id}
                  className="bm-menu-item"
                  aria-pressed={chosen.includes(tag.id)}
                  icon={<Check size={16} opacity={chosen.includes(tag.id) ? 1 : 0} aria-hidden />}
                  onClick={() => onToggle(tag.id)}
                >
                  <TagChip tag={tag} />
                </BusyButton>
              ))}
            </fieldset>
          ))}
        </div>
      )}
      {query && !isWaiting(list) && !list.error && !exact && (
        <BusyButton
          ref={createButton}
          className="bm-menu-item"
          icon={<Plus size={16} aria-hidden />}
          onClick={create}
          onError={onError}
        >
          {t('inbox.newTag', { name })}
        </BusyButton>
      )}
      {tags.length === 0 && (
        <LoadingOrError list={list}>
          {!query && <p className="bm-small bm-muted">{t('inbox.noTags')}</p>}
        </LoadingOrError>
      )}
    </>
  )
}
