import { useOutlasting } from '../../../../components/hooks/useOutlasting.ts'
import { linkOf } from './typedLink.ts'

/**
 * What was typed into a block's link fields, by their order. An e-mail keeps only links that work; what was refused is
 * still in its field when somebody comes back to the block.
 */
export function useTypedLinks(blockId: string) {
  const { state, latest, change } = useOutlasting<{ texts: (string | undefined)[] }>(`mail-links/${blockId}`)
  return {
    /** What its field shows, where the block has this link. */
    textOf(index: number, href: string): string {
      const typed = state.texts?.[index]
      return typed !== undefined && linkOf(typed) === href ? typed : href
    },
    type(index: number, text: string): void {
      const texts = [...(latest().texts ?? [])]
      texts[index] = text
      change({ texts })
    },
    /** The fields after it move up. */
    remove(index: number): void {
      change({ texts: latest().texts?.toSpliced(index, 1) })
    },
  }
}
