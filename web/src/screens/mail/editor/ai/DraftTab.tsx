/*
 * Collects a brief with a few options, asks the AI for a whole e-mail, and lets the member replace
 * the current one or add the new blocks to its end. `generate` sends the fields through
 * `useAiRequest`, and the `answer` from there makes the result section appear. Both ways of
 * applying it end in `finish`, which passes on the mail and then clears the answer, so the buttons
 * for that draft go away.
 */
import { WandSparkles } from 'lucide-react'
import { useState } from 'react'
import { addMissingProtocol } from '../../../../../../shared/links.ts'
import { isBlankMail } from '../../../../../../shared/mail/document/blockMarkup.ts'
import { MAIL_LIMITS } from '../../../../../../shared/mail/document/mailDocument.ts'
import { normalizeMail } from '../../../../../../shared/mail/document/normalizeMail.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { Field } from '../../../../components/forms/Field.tsx'
import { appendText } from '../../../../components/posts/dictation/appendText.ts'
import { DictateButton } from '../../../../components/posts/dictation/DictateButton.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { aiDraftMail, type DraftAnswer } from '../../../../data/mail/mailAi.ts'
import { askConfirm } from '../../../../services/confirm.ts'
import { notify } from '../../../../services/notices.ts'
import type { AiTabProps } from './aiTab.ts'
import { DRAFT_LANGUAGES } from './aiTables.ts'
import { CostLine } from './CostLine.tsx'
import { scrollToAnswer, useAiRequest } from './useAiRequest.ts'

const MAX_LINKS = 10

/**
 * These start values also give the fields their type, so `change` accepts a new field as soon as
 * it is added here.
 */
const EMPTY = { brief: '', goal: '', language: '', links: '', usePosts: true }

/**
 * Expects one link per line. Empty results are dropped before the list is cut, so they use up no
 * places: twelve lines, of which two come back empty, still give ten links.
 */
const parseLinks = (text: string): string[] =>
  text.split('\n').map(addMissingProtocol).filter(Boolean).slice(0, MAX_LINKS)

export function DraftTab({ t, wsId, content, onApply }: AiTabProps) {
  const [fields, setFields] = useState(EMPTY)
  // Merges into the latest state instead of the rendered one, so two changes before the next
  // render both survive.
  const change = (changes: Partial<typeof EMPTY>) => setFields((latest) => ({ ...latest, ...changes }))
  const { answer, error, fail, sendRequest, clearAnswer } = useAiRequest<DraftAnswer>()
  // Decides two things: a blank mail is replaced without a question, and it gets no button for
  // adding to the end.
  const isEmpty = isBlankMail(content)

  // `links` has to follow the spread, because it replaces the raw text of the field of the same
  // name with the parsed list.
  const generate = () => sendRequest(() => aiDraftMail({ wsId, ...fields, links: parseLinks(fields.links) }))

  // The answer is cleared only after `onApply` returns. If that throws, the draft stays on the
  // screen.
  function finish(mail: typeof content) {
    onApply(mail)
    clearAnswer()
  }

  // For a blank mail, the check stops before `askConfirm`. If the member declines, nothing is
  // cleared, so the draft can still be added to the end instead.
  async function replace(draft: DraftAnswer) {
    const question = { message: t('mail.rail.replaceConfirm'), confirmLabel: t('mail.claude.applyReplace') }
    if (isEmpty || (await askConfirm(question))) finish(draft.content)
  }

  // Existing content has priority: the member's blocks come first, and the draft's subject and
  // preheader only fill fields that are still empty. With the subject "Spring sale" and no
  // preheader, the subject stays and the draft supplies just the preheader.
  function addToEnd({ content: draft }: DraftAnswer) {
    const blocks = [...content.blocks, ...draft.blocks]
    const n = MAIL_LIMITS.blocks
    const { subject, preheader } = content
    finish(
      normalizeMail({
        ...content,
        subject: subject || draft.subject,
        preheader: preheader || draft.preheader,
        blocks,
      }),
    )
    // Compares the joined list from before `normalizeMail` with the limit, since the normalized
    // mail would not tell how many blocks were asked for. Exactly `n` blocks give no notice. It
    // comes after `finish`, so in the panel it follows the general notification about success.
    if (blocks.length > n)
      notify({ name: t('mail.editor.ai.applied'), text: t('mail.editor.ai.room', { n }) })
  }

  return (
    <>
      <Field label={t('mail.claude.brief')}>
        <textarea
          rows={3}
          placeholder={t('mail.claude.briefPlaceholder')}
          value={fields.brief}
          onChange={({ target }) => change({ brief: target.value })}
        />
      </Field>
      <div className="bm-row">
        <DictateButton
          wsId={wsId}
          onText={(text) => change({ brief: appendText(fields.brief, text) })}
          onError={fail}
        />
      </div>
      <Field label={t('mail.claude.goal')}>
        <input
          placeholder={t('mail.claude.goalPlaceholder')}
          value={fields.goal}
          onChange={({ target }) => change({ goal: target.value })}
        />
      </Field>
      <Field label={t('mail.claude.language')}>
        <select value={fields.language} onChange={({ target }) => change({ language: target.value })}>
          <option value="">{t('mail.claude.lang.brand')}</option>
          {DRAFT_LANGUAGES.map((code) => (
            <option key={code} value={code}>
              {t(`mail.claude.lang.${code}`)}
            </option>
          ))}
        </select>
      </Field>
      <Field label={t('mail.claude.links')} hint={t('mail.claude.linksHint')}>
        <textarea
          rows={2}
          placeholder="https://..."
          autoCapitalize="none"
          spellCheck={false}
          value={fields.links}
          onChange={({ target }) => change({ links: target.value })}
        />
      </Field>
      <Check checked={fields.usePosts} onChange={(usePosts) => change({ usePosts })}>
        {t('mail.claude.usePosts')}
      </Check>
      {error && <Message tone="danger">{error}</Message>}
      <div className="bm-row">
        <BusyButton
          className="bm-btn bm-btn-primary"
          icon={<WandSparkles size={18} aria-hidden />}
          disabled={!fields.brief.trim()}
          onClick={generate}
        >
          {t('mail.claude.generate')}
        </BusyButton>
      </div>
      {answer && (
        <section ref={scrollToAnswer} className="bm-claude-answer" aria-live="polite">
          {answer.rationale && <p>{answer.rationale}</p>}
          <CostLine usd={answer.costUsd} />
          <div className="bm-row">
            <BusyButton className="bm-btn bm-btn-primary" onClick={() => replace(answer)}>
              {t('mail.claude.applyReplace')}
            </BusyButton>
            {!isEmpty && (
              <BusyButton onClick={() => addToEnd(answer)}>{t('mail.claude.applyInsert')}</BusyButton>
            )}
          </div>
        </section>
      )}
    </>
  )
}
