/*
 * Shows parsed mail text as React elements, without going through an HTML string. A paragraph that
 * is an array holds runs, and otherwise it is a list whose items hold runs.
 */
import { Fragment, type ReactNode } from 'react'
import {
  isTagRun,
  type MailParagraph,
  type MailRun,
} from '../../../../../../shared/mail/document/mailDocument.ts'

const renderEach = <Item,>(items: Item[], render: (item: Item) => ReactNode) =>
  items.map((item, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: pieces of text have no id, and never move.
    <Fragment key={place}>{render(item)}</Fragment>
  ))

function renderRun(run: MailRun): ReactNode {
  // A tag shows its fallback, or else its name in double braces.
  if (isTagRun(run)) return run.fb || `{{${run.tag}}}`
  let text: ReactNode = run.t
  // Bold is wrapped first, so it ends up inside italic.
  if (run.b) text = <strong>{text}</strong>
  if (run.i) text = <em>{text}</em>
  // A link is only underlined, with its address as tooltip, so clicking it opens nothing.
  return run.href ? <u title={run.href}>{text}</u> : text
}

export const RewrittenText = ({ paras }: { paras: MailParagraph[] }) => (
  <div className="bm-claude-text">
    {renderEach(paras, (paragraph) => {
      if (Array.isArray(paragraph)) return <p>{renderEach(paragraph, renderRun)}</p>
      const List = paragraph.list === 'number' ? 'ol' : 'ul'
      return (
        <List>
          {renderEach(paragraph.items, (item) => (
            <li>{renderEach(item, renderRun)}</li>
          ))}
        </List>
      )
    })}
  </div>
)
