import { useParams } from 'react-router'
import { useInMemoryState } from '../../../../components/hooks/useInMemoryState.ts'
import { parseLink } from './typedLink.ts'

/**
 * Remembers the text of a block's link fields, by their index. The e-mail stores only valid links, and a refused text
 * would otherwise be lost when the member selects another block.
 */
export function useTypedLinks(blockId: string) {
  const { campaignId } = useParams()
  const { state, latest, change } = useInMemoryState<{ texts: (string | undefined)[] }>(
    `mail-links/${campaignId}/${blockId}`,
  )
  return {
    /** The text to show in a field: the typed one, unless the block's link `href` has changed since. */
    textOf(index: number, href: string, parse = parseLink): string {
      const typed = state.texts?.[index]
      return typed !== undefined && parse(typed) === href ? typed : href
    },
    remember(index: number, text: string): void {
      const texts = [...(latest().texts ?? [])]
      texts[index] = text
      change({ texts })
    },
    remove(index: number): void {
      change({ texts: latest().texts?.toSpliced(index, 1) })
    },
  }
}
