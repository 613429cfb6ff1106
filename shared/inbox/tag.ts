import { documentNormalizer, oneOf, plainTextOf } from '../stored.ts'

/** In the order in which they are offered. */
export const TAG_COLORS = ['slate', 'blue', 'green', 'amber', 'red', 'purple'] as const

export type TagColor = (typeof TAG_COLORS)[number]

/** Of a tag's name, and of its folder's. */
export const TAG_LENGTH = 40

export interface Tag {
  id: string
  name: string
  /** Empty for a tag that lies in none. */
  folder: string
  color: TagColor
}

export const tagColorOf = (value: unknown): TagColor => oneOf(value, TAG_COLORS) ?? 'slate'

export const normalizeTag = documentNormalizer<Tag>({
  name: plainTextOf,
  folder: plainTextOf,
  color: tagColorOf,
})

/** A tag's name after that of its folder. */
export const tagPath = ({ folder, name }: Tag): string => (folder ? `${folder} / ${name}` : name)

/** The tags without a folder first, then each folder by its name. Inside, they keep their order. */
export function groupTagsByFolder(tags: readonly Tag[]): { folder: string; tags: Tag[] }[] {
  const groups = new Map<string, Tag[]>()
  for (const tag of tags) groups.set(tag.folder, [...(groups.get(tag.folder) ?? []), tag])
  return [...groups]
    .map(([folder, grouped]) => ({ folder, tags: grouped }))
    .sort((a, b) => a.folder.localeCompare(b.folder))
}
