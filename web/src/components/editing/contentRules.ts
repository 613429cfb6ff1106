import { canonicalJson, isSame, type PickVersion, pickLocal } from '../../../../shared/merging.ts'
import type { AutosavedRecords } from './autosavedRecords.ts'

export interface NamedContent<Content> {
  name: string
  content: Content
}

/** Merges three versions of the same content. `pick` chooses the version of each part that can change independently. */
export type MergeParts<Content> = (
  base: Content,
  local: Content,
  remote: Content,
  pick: PickVersion,
) => Content

/**
 * In a conflict, the version of `winner` is taken. But if `local` has deleted a part that `remote` has changed, the
 * part is always kept.
 */
export function mergeContent<Content>(
  mergeParts: MergeParts<Content>,
  base: Content,
  local: Content,
  remote: Content,
  winner: 'local' | 'remote' = 'local',
): { content: Content; hasConflict: boolean } {
  let hasConflict = false
  const pick: PickVersion = (basePart, localPart, remotePart) => {
    if (isSame(localPart, basePart)) return remotePart
    if (isSame(remotePart, basePart) || isSame(localPart, remotePart)) return localPart
    hasConflict = true
    return winner === 'local' && localPart !== undefined ? localPart : remotePart
  }
  return { content: mergeParts(base, local, remote, pick), hasConflict: hasConflict }
}

interface NamedRecord {
  name: string
  content?: unknown
}

interface ContentRules<Content> {
  mergeParts: MergeParts<Content>
  normalizeName: (name: string) => string
  normalize: (content: unknown) => Content
}

/** The part of `AutosavedRecords` that records with a name and a content have in common. */
export const createContentRules = <Content>({
  mergeParts,
  normalizeName,
  normalize,
}: ContentRules<Content>): Pick<
  AutosavedRecords<NamedRecord, NamedContent<Content>>,
  'empty' | 'createReader' | 'normalize' | 'merge'
> => ({
  empty: { name: '', content: normalize({}) },
  createReader: () => createContentReader(normalize),
  normalize: ({ name, content }) => ({ name: normalizeName(name), content: normalize(content) }),
  merge: (base, local, remote) => ({
    name: pickLocal(base.name, local.name, remote.name),
    content: mergeContent(mergeParts, base.content, local.content, remote.content).content,
  }),
})

/**
 * The created function returns the same `content` object while the stored content is unchanged. Normalising it again
 * could give new ids to the parts that have none.
 */
function createContentReader<Content>(
  normalize: (stored: unknown) => Content,
): (record: NamedRecord) => NamedContent<Content> {
  let last: { stored: unknown; content: Content } | undefined
  return ({ name, content: stored }) => {
    if (!last || canonicalJson(last.stored) !== canonicalJson(stored))
      last = { stored, content: normalize(stored) }
    return { name, content: last.content }
  }
}
