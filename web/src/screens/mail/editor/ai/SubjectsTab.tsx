/*
 * Asks the AI for subject lines and lists them, each with a button that puts it into the mail. The
 * request is based on the typed brief, or on a summary of the mail if there is no brief. Using an
 * idea spreads it over the current content, so the blocks stay as they are. The list stays too, so
 * the member can switch to another idea.
 */
import { useState } from 'react'
import { blockSnippet } from '../../../../../../shared/mail/document/blockMarkup.ts'
import { walkMailBlocks } from '../../../../../../shared/mail/document/mailBlocks.ts'
import type { MailDocument } from '../../../../../../shared/mail/document/mailDocument.ts'
import { truncate } from '../../../../../../shared/truncate.ts'
import { Field } from '../../../../components/forms/Field.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { aiSubjectIdeas } from '../../../../data/mail/mailAi.ts'
import type { AiTabProps } from './aiTab.ts'
import { CostLine } from './CostLine.tsx'
import { useAiRequest } from './useAiRequest.ts'

/**
 * Limits the joined summary, not each block.
 */
const SUMMARY_LENGTH = 2000

/**
 * Starts with the subject, followed by a snippet of each block, and skips empty parts. The subject
 * "Sale" with the snippets "Hello", an empty one and "Shoes" gives "Sale. Hello. Shoes". An empty
 * mail gives an empty string, which keeps the button disabled as long as there is no brief.
 */
const summarizeMail = (mail: MailDocument): string =>
  truncate(
    [mail.subject, ...walkMailBlocks(mail).map(([block]) => blockSnippet(block))].filter(Boolean).join('. '),
    SUMMARY_LENGTH,
  )

export function SubjectsTab({ t, wsId, content, onApply }: AiTabProps) {
  const [typed, setTyped] = useState('')
  // Takes the type from the operation itself, so the two cannot drift apart.
  const { answer, error, sendRequest } = useAiRequest<Awaited<ReturnType<typeof aiSubjectIdeas>>>()
  // A brief of nothing but spaces counts as none, so the summary is sent in its place. Only one of
  // the two is ever sent.
  const brief = typed.trim()
  // Made anew at each render, so after an idea is used, the next summary begins with its subject.
  const text = summarizeMail(content)

  return (
    <>
      <Field label={t('mail.claude.subjectBrief')}>
        <textarea
          rows={2}
          placeholder={t('mail.claude.subjectBriefPlaceholder')}
          value={typed}
          onChange={({ target }) => setTyped(target.value)}
        />
      </Field>
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-row">
        <BusyButton
          className="bm-btn bm-btn-primary"
          disabled={!brief && !text}
          onClick={() => sendRequest(() => aiSubjectIdeas({ wsId, ...(brief ? { brief } : { text }) }))}
        >
          {t('mail.claude.subjectGo')}
        </BusyButton>
      </div>
      <div aria-live="polite">
        <CostLine usd={answer?.costUsd} />
        {answer?.ideas.length === 0 && <p>{t('mail.claude.noIdeas')}</p>}
      </div>
      {answer && (
        <ul className="bm-claude-ideas">
          {answer.ideas.map((idea) => (
            <li key={`${idea.subject}\n${idea.preheader}`}>
              <div>
                <p title={idea.subject}>
                  <strong>{idea.subject}</strong>
                </p>
                <p className="bm-hint" title={idea.preheader}>
                  {idea.preheader}
                </p>
              </div>
              <BusyButton
                className="bm-btn bm-btn-secondary bm-btn-small"
                aria-label={`${t('mail.claude.subjectUse')}: ${idea.subject}`}
                onClick={() => onApply({ ...content, ...idea })}
              >
                {t('mail.claude.subjectUse')}
              </BusyButton>
            </li>
          ))}
        </ul>
      )}
    </>
  )
}
