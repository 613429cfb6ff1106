/*
 * Gives a closed card its short description: the first non-empty text among the block's own
 * fields, then those of its first item, cut to one line and 60 characters.
 */
import type { PageBlock } from '../../../../../../shared/pages/document/pageDocument.ts'
import { truncate } from '../../../../../../shared/truncate.ts'

const MAX_LENGTH = 60

export function blockSummary(block: PageBlock): string {
  const fields = block as Partial<Record<string, unknown>>
  const first =
    'items' in block ? (block.items[0] as Partial<Record<string, unknown>> | undefined) : undefined
  const texts = [
    fields.heading,
    fields.text,
    fields.label,
    fields.title,
    fields.caption,
    first?.label,
    first?.title,
    first?.q,
  ]
  const text = texts.find((one) => typeof one === 'string' && one !== '')
  // With an empty heading and the text "Hello\nthere", the summary is "Hello". A block without any
  // text gives an empty string.
  return truncate(String(text ?? '').split('\n')[0] ?? '', MAX_LENGTH)
}
