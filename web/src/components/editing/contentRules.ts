import { contentText, isSame, keepMine, type PickOne, takeArrived } from '../../../../shared/merging.ts'
import type { EditRules } from './editRules.ts'

/** An e-mail or a page: a name, and a normalised document. */
export interface NamedContent<Content> {
  name: string
  content: Content
}

/** Merges three versions of a document. `pick` decides for each part that can change independently. */
export type Combine<Content> = (before: Content, mine: Content, theirs: Content, pick: PickOne) => Content

/**
 * The three-way merge of a document, part by part. A part that one side has deleted and the other has changed stays.
 */
export function mergeContent<Content>(
  combine: Combine<Content>,
  before: Content,
  mine: Content,
  theirs: Content,
  winner: 'mine' | 'theirs' = 'mine',
): { content: Content; isContested: boolean } {
  let isContested = false
  const pick: PickOne = (old, own, others) => {
    if (isSame(own, old)) return others
    if (isSame(others, old) || isSame(own, others)) return own
    isContested = true
    return winner === 'mine' && own !== undefined ? own : others
  }
  return { content: combine(before, mine, theirs, pick), isContested }
}

interface ContentRules<Content> {
  combine: Combine<Content>
  tidyName: (name: string) => string
  normalize: (content: unknown) => Content
  hasContent: (content: Content) => boolean
}

export const contentRules = <Content>({
  combine,
  tidyName,
  normalize,
  hasContent,
}: ContentRules<Content>): EditRules<NamedContent<Content>> => ({
  empty: { name: '', content: normalize({}) },
  tidied: ({ name, content }) => ({ name: tidyName(name), content: normalize(content) }),
  hasContent: ({ name, content }) => name !== '' || hasContent(content),
  merge: (before, mine, theirs) => ({
    name: keepMine(before.name, mine.name, theirs.name),
    content: mergeContent(combine, before.content, mine.content, theirs.content).content,
  }),
  commonGround: (before, sent, stored) => ({
    name: takeArrived(before.name, sent.name, stored.name),
    content: combine(before.content, sent.content, stored.content, takeArrived),
  }),
  isContested: (before, mine, theirs) =>
    (before.name !== mine.name && before.name !== theirs.name && mine.name !== theirs.name) ||
    mergeContent(combine, before.content, mine.content, theirs.content).isContested,
})

/**
 * Creates a function that normalises stored documents, and gives the same object while the document is unchanged. Parts
 * without an id would get a new one each time.
 */
export function contentReader<Content>(
  normalize: (stored: unknown) => Content,
): (record: { name: string; content?: unknown }) => NamedContent<Content> {
  let last: { stored: unknown; content: Content } | undefined
  return ({ name, content: stored }) => {
    if (!last || contentText(last.stored) !== contentText(stored))
      last = { stored, content: normalize(stored) }
    return { name, content: last.content }
  }
}
