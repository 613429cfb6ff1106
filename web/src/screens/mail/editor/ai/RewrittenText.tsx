import { Fragment, type ReactNode } from 'react'
import {
  isTagRun,
  type MailParagraph,
  type MailRun,
} from '../../../../../../shared/mail/document/mailDocument.ts'

const inOrder = <Item,>(items: Item[], draw: (item: Item) => ReactNode) =>
  items.map((item, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a piece of text is its place.
    <Fragment key={place}>{draw(item)}</Fragment>
  ))

function drawRun(run: MailRun): ReactNode {
  if (isTagRun(run)) return run.fb || `{{${run.tag}}}`
  let text: ReactNode = run.t
  if (run.b) text = <strong>{text}</strong>
  if (run.i) text = <em>{text}</em>
  return run.href ? <u title={run.href}>{text}</u> : text
}

/** A text as it will stand in the e-mail. */
export const RewrittenText = ({ paras }: { paras: MailParagraph[] }) => (
  <div className="bm-claude-text">
    {inOrder(paras, (paragraph) => {
      if (Array.isArray(paragraph)) return <p>{inOrder(paragraph, drawRun)}</p>
      const List = paragraph.list === 'number' ? 'ol' : 'ul'
      return (
        <List>
          {inOrder(paragraph.items, (item) => (
            <li>{inOrder(item, drawRun)}</li>
          ))}
        </List>
      )
    })}
  </div>
)
