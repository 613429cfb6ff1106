/*
 * Writes blocks as the plain text version of an e-mail. `mailBlockText` chooses by block type,
 * calls itself for the blocks in columns, and leaves runs to `plainRunsText`. Merge tags are
 * replaced here whatever the mode, and nothing is escaped, because the result is not markup. An
 * empty string means that a block has nothing to say.
 */
import { isTagRun, type MailBlock, type MailRun, type SocialNetwork } from '../document/mailDocument.ts'
import { mergeMailLine, mergeValue } from './mailHtml.ts'
import type { MailRenderContext } from './renderContext.ts'

/** The same in every language. */
export const SOCIAL_LABELS: Record<SocialNetwork, string> = {
  instagram: 'Instagram',
  facebook: 'Facebook',
  tiktok: 'TikTok',
  youtube: 'YouTube',
  linkedin: 'LinkedIn',
  x: 'X',
  website: 'Website',
}

type ContactContext = Pick<MailRenderContext, 'contact'>

export const plainRunsText = (runs: MailRun[], context: ContactContext): string =>
  runs
    .map((run) => {
      if (isTagRun(run)) return mergeValue(run.tag, context) || run.fb
      const text = mergeMailLine(run.t, context)
      return run.href && run.href !== run.t ? `${text} (${run.href})` : text
    })
    .join('')

/**
 * Dropping empty texts first avoids stray separators: 'Book' and '' joined with ': ' give "Book".
 */
export const joinNonEmpty = (texts: (string | undefined)[], separator: string): string =>
  texts.filter(Boolean).join(separator)

/** A block in the plain text version of an e-mail. Clicks are not counted there, so links keep their original URLs. */
export function mailBlockText(block: MailBlock, context: ContactContext): string {
  switch (block.type) {
    case 'heading':
      return plainRunsText(block.runs, context)
    case 'text':
      return block.paras
        .map((paragraph) => {
          if (Array.isArray(paragraph)) return plainRunsText(paragraph, context)
          return paragraph.items
            .map((runs, index) => {
              const mark = paragraph.list === 'number' ? `${index + 1}.` : '-'
              return `${mark} ${plainRunsText(runs, context)}`
            })
            .join('\n')
        })
        .join('\n\n')
    case 'image':
      // The alternative text appears only beside a link. `trim` removes the leading space that an
      // empty `alt` would leave.
      return block.href && !block.decorative
        ? `${mergeMailLine(block.alt, context)} (${block.href})`.trim()
        : ''
    case 'post':
      return joinNonEmpty([mergeMailLine(block.caption, context), block.href], '\n')
    case 'button':
      // A button without a label gives an empty string, even if it has an address.
      return block.label && joinNonEmpty([mergeMailLine(block.label, context), block.href], ': ')
    case 'social':
      return block.links
        .filter(({ href }) => href)
        .map(({ net, href }) => `${SOCIAL_LABELS[net]}: ${href}`)
        .join('\n')
    case 'columns':
      return joinNonEmpty(
        block.cols.flatMap(({ blocks }) => blocks.map((inner) => mailBlockText(inner, context))),
        '\n\n',
      )
    case 'logo':
    case 'divider':
    case 'spacer':
      return ''
  }
}
