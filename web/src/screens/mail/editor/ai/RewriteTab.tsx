/*
 * Lets the AI rewrite one heading or text block, and puts the result back only if that block still
 * has the text that was sent. `rewrite` turns the block into markup, sends it, and keeps the
 * parsed answer together with the block's id and old markup. `apply` uses those two to find the
 * block in the current content and to compare it before patching. Its button gives errors to
 * `fail`, so they appear in the same message as failed requests.
 */
import { useState } from 'react'
import { findMailBlock, patchMailBlock } from '../../../../../../shared/mail/document/blockChanges.ts'
import {
  blockSnippet,
  blockToMarkup,
  parasToRuns,
} from '../../../../../../shared/mail/document/blockMarkup.ts'
import { walkMailBlocks } from '../../../../../../shared/mail/document/mailBlocks.ts'
import type { MailParagraph } from '../../../../../../shared/mail/document/mailDocument.ts'
import { parseMailText } from '../../../../../../shared/mail/document/mailMarkup.ts'
import { normalizeMailRuns } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { aiRewriteMailText } from '../../../../data/mail/mailAi.ts'
import { i18nError } from '../../../../i18n/errorText.ts'
import type { AiTabProps } from './aiTab.ts'
import { REWRITE_MODES, type RewriteMode, rewriteArguments } from './aiTables.ts'
import { CostLine } from './CostLine.tsx'
import { RewrittenText } from './RewrittenText.tsx'
import { scrollToAnswer, useAiRequest } from './useAiRequest.ts'

/**
 * Ties an answer to the block it was made for. The member can pick another block while the answer
 * is showing, so `apply` must use this id and not the chosen one.
 */
interface Rewritten {
  blockId: string
  oldText: string
  paras: MailParagraph[]
  costUsd?: number
}

interface RewriteTabProps extends AiTabProps {
  initialBlockId?: string
}

export function RewriteTab({ t, wsId, content, onApply, initialBlockId }: RewriteTabProps) {
  // Only these two types are offered, because `apply` knows how to write text back into them: runs
  // for a heading, paragraphs for a text.
  const blocks = walkMailBlocks(content)
    .map(([block]) => block)
    .filter(({ type }) => type === 'heading' || type === 'text')
  const [chosenId, setChosenId] = useState(initialBlockId)
  const [mode, setMode] = useState<RewriteMode>('shorter')
  const { answer, error, fail, sendRequest, clearAnswer } = useAiRequest<Rewritten>()
  // Falls back to the first block if no id was given, if the block has been deleted, or if the id
  // belongs to another type, such as a button.
  const chosen = blocks.find(({ id }) => id === chosenId) ?? blocks[0]
  // This return has to stay below the hooks, because React needs the same hooks in each render,
  // even when the last text block disappears.
  if (!chosen) return <p className="bm-muted">{t('mail.claude.noTextBlocks')}</p>

  const rewrite = () =>
    sendRequest(async () => {
      const oldText = blockToMarkup(chosen)
      // Thrown before the call to the AI, so a block without text causes no request.
      if (!oldText) throw i18nError('mail.claude.rewriteEmpty', 'The block has no text')
      const { text, costUsd } = await aiRewriteMailText({ wsId, text: oldText, ...rewriteArguments(mode) })
      // Keeps the markup as it was sent, for the comparison in `apply`.
      return { blockId: chosen.id, oldText, paras: parseMailText(text), costUsd }
    })

  function apply({ blockId, oldText, paras }: Rewritten) {
    // Searches the content of the current render, not the one from the time of the request.
    const block = findMailBlock(content.blocks, blockId)?.block
    if (!block) throw i18nError('mail.editor.ai.blockGone', 'The block is gone')
    // Both sides come from `blockToMarkup`, so they differ only if the block does. If "Hello" was
    // sent and the block now says "Hello all", the member's edit stays. The error also skips
    // `clearAnswer`, so the rewritten text can still be read.
    if (blockToMarkup(block) !== oldText)
      throw i18nError('mail.editor.ai.blockChanged', 'The text has changed')
    // A heading holds a single list of runs, so the paragraphs of the answer are flattened for it.
    // A text block takes them as they are.
    const text = block.type === 'heading' ? { runs: normalizeMailRuns(parasToRuns(paras)) } : { paras }
    onApply({ ...content, blocks: patchMailBlock(content.blocks, blockId, text) })
    clearAnswer()
  }

  return (
    <>
      <Field label={t('mail.claude.pickBlock')}>
        <select value={chosen.id} onChange={({ target }) => setChosenId(target.value)}>
          {blocks.map((block) => (
            <option key={block.id} value={block.id}>
              {blockSnippet(block) ||
                blockToMarkup(block) ||
                t(block.type === 'heading' ? 'mail.claude.emptyHeading' : 'mail.claude.emptyText')}
            </option>
          ))}
        </select>
      </Field>
      <fieldset className="bm-group">
        <legend className="bm-label">{t('mail.claude.rewriteHow')}</legend>
        <div className="bm-choices">
          {REWRITE_MODES.map((one) => (
            <button
              key={one}
              type="button"
              className="bm-choice"
              aria-pressed={one === mode}
              onClick={() => setMode(one)}
            >
              {t(`mail.claude.rewrite.${one}`)}
            </button>
          ))}
        </div>
      </fieldset>
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-row">
        <BusyButton className="bm-btn bm-btn-primary" onClick={rewrite}>
          {t('mail.claude.rewriteGo')}
        </BusyButton>
      </div>
      {answer && (
        <section ref={scrollToAnswer} className="bm-claude-answer" aria-live="polite">
          <RewrittenText paras={answer.paras} />
          <CostLine usd={answer.costUsd} />
          <div className="bm-row">
            <BusyButton className="bm-btn bm-btn-primary" onClick={() => apply(answer)} onError={fail}>
              {t('mail.claude.applyRewrite')}
            </BusyButton>
          </div>
        </section>
      )}
    </>
  )
}
