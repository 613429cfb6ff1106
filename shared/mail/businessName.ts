import { truncate } from '../truncate.ts'

/** Stands for the business's name in the texts of starters, the ready-made e-mails that a member can begin with. */
export const NAME_MARK = '\u{e000}'

const MAX_LENGTH = 100

/** Removes braces and replaces square brackets, which would make the name look like one of an e-mail's placeholders. */
export function cleanBusinessName(value: unknown): string {
  if (typeof value !== 'string') return ''
  const name = value
    .replace(/[^ -~\u{80}-\u{10ffff}]/gu, ' ')
    .replaceAll(NAME_MARK, ' ')
    .replace(/[{}]/g, '')
    .replaceAll('[', '(')
    .replaceAll(']', ')')
    .replace(/\s+/g, ' ')
    .trim()
  return truncate(name, MAX_LENGTH).trim()
}
