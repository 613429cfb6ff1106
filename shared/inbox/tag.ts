import { createDocumentNormalizer, parseOption, parseTextOrEmpty } from '../stored.ts'

export const TAG_COLORS = ['slate', 'blue', 'green', 'amber', 'red', 'purple'] as const

export type TagColor = (typeof TAG_COLORS)[number]

/** The maximum length of a tag's name, and of its folder's. */
export const TAG_LENGTH = 40

export interface Tag {
  id: string
  name: string
  folder: string
  color: TagColor
}

export const tagColorOf = (value: unknown): TagColor => parseOption(value, TAG_COLORS) ?? 'slate'

export const normalizeTag = createDocumentNormalizer<Tag>({
  name: parseTextOrEmpty,
  folder: parseTextOrEmpty,
  color: tagColorOf,
})

export const tagPath = ({ folder, name }: Tag): string => (folder ? `${folder} / ${name}` : name)

/** Tags without a folder come first, then the folders by name. Tags keep their order within a folder. */
export function groupTagsByFolder(tags: readonly Tag[]): { folder: string; tags: Tag[] }[] {
  const groups = new Map<string, Tag[]>()
  for (const tag of tags) groups.set(tag.folder, [...(groups.get(tag.folder) ?? []), tag])
  return [...groups]
    .map(([folder, grouped]) => ({ folder, tags: grouped }))
    .sort((a, b) => a.folder.localeCompare(b.folder))
}
