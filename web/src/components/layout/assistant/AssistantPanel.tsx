/*
 * Runs a chat with the assistant. The conversation lives in this component's state, so it is gone
 * once the panel is unmounted, and the whole of it goes out with each question. Typed and
 * suggested questions pass through `ask`, which hands a longer conversation to `send`; trying
 * again calls `send` directly. The screen, the person's role and a few counts go along as context,
 * and the screen also picks the suggested questions.
 */
import '../../../i18n/assistantTexts.ts'
import { SendHorizontal } from 'lucide-react'
import { type FormEvent, useState } from 'react'
import { Link, useLocation } from 'react-router'
import type { AssistantMessage } from '../../../../../shared/assistant/operations.ts'
import type { WorkspaceEntry } from '../../../context/WorkspaceContext.tsx'
import { askAssistant } from '../../../data/assistant.ts'
import { useChannels } from '../../../data/channels/channels.ts'
import { useFlows } from '../../../data/flows/flows.ts'
import { usePosts } from '../../../data/posts/posts.ts'
import { errorText } from '../../../i18n/errorText.ts'
import { knownText } from '../../../i18n/knownText.ts'
import { useT } from '../../../i18n/useT.ts'
import type { LiveList } from '../../../services/useLiveList.ts'
import { BusyButton } from '../../ui/BusyButton.tsx'
import { Loading } from '../../ui/Loading.tsx'
import { Message } from '../../ui/Message.tsx'
import { MessageLog } from '../../ui/MessageLog.tsx'
import { screenOfPath } from './screenOfPath.ts'

/**
 * Kept outside the component so that usePosts receives the same object on every render.
 */
const FAILED_POSTS = { statuses: ['failed'], max: 50 } as const

/**
 * Keeps "none" apart from "not known": a loaded empty list gives 0, while one that is loading or
 * has failed gives `undefined`.
 */
const countOf = ({ items, loading, error }: LiveList<unknown>) =>
  loading || error ? undefined : items.length

interface AssistantPanelProps {
  workspace: WorkspaceEntry
}

export function AssistantPanel({ workspace }: AssistantPanelProps) {
  const { t, locale } = useT()
  const { id: wsId, name = '', role } = workspace
  const screen = screenOfPath(useLocation().pathname)
  const channels = useChannels(wsId)
  const flows = useFlows(wsId)
  const failedPosts = usePosts(wsId, FAILED_POSTS)
  // Both sides of the talk, oldest first. After a failed request the last message is the question
  // that got no answer.
  const [messages, setMessages] = useState<AssistantMessage[]>([])
  const [input, setInput] = useState('')
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')

  // Blank text is ignored, and so is a question asked while an answer is pending, since both
  // requests would start from the same conversation and the later answer would replace the earlier
  // one. The promise of `send` is returned so that the button that was pressed can follow it.
  function ask(question: string) {
    const content = question.trim()
    if (!content || busy) return
    setInput('')
    return send([...messages, { role: 'user', content }])
  }

  // Takes the conversation as an argument because `messages` in this closure still holds the list
  // from before setMessages. With two messages so far, a new question makes it three at once, and
  // the answer makes it four.
  async function send(conversation: AssistantMessage[]) {
    setError('')
    // The question is shown before the answer comes and stays if the request fails, so trying
    // again needs no new input.
    setMessages(conversation)
    setBusy(true)
    try {
      const answer = await askAssistant(wsId, conversation, {
        screen,
        locale,
        workspaceName: name,
        channels: countOf(channels),
        failedPosts: countOf(failedPosts),
        flows: countOf(flows),
        role,
      })
      setMessages([...conversation, answer])
    } catch (failure) {
      // The failure ends here as a text, so callers get no rejection and the line that clears
      // `busy` runs after a failure too.
      setError(errorText(t, failure))
    }
    setBusy(false)
  }

  function handleSubmit(event: FormEvent) {
    event.preventDefault()
    void ask(input)
  }

  // At most three questions. A number without a text for this screen gives the empty fallback and
  // drops out, so a screen with texts for 1 and 3 gets two buttons.
  const suggested = [1, 2, 3]
    .map((number) => knownText(t, `assistant.q.${screen}.${number}`, ''))
    .filter((question) => question)

  // The greeting and its suggestions show only until the first message. Links in an answer that
  // lead to the screen already open are left out. The retry button must use `send(messages)`,
  // because `ask` would add the question a second time.
  return (
    <div className="bm-assistant-panel" role="dialog" aria-label={t('assistant.title')}>
      <div>
        <h2>{t('assistant.title')}</h2>
        <p className="bm-small bm-secondary">{t('assistant.subtitle')}</p>
      </div>
      <MessageLog label={t('assistant.title')} lastSent={String(messages.length)}>
        {messages.length === 0 && (
          <li className="bm-assistant-said">
            <p>{t('assistant.hello')}</p>
            {suggested.map((question) => (
              <BusyButton
                key={question}
                className="bm-btn bm-btn-secondary bm-btn-small"
                onClick={() => ask(question)}
              >
                {question}
              </BusyButton>
            ))}
          </li>
        )}
        {messages.map(({ role: speaker, content, links = [] }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: messages are never reordered.
          <li key={index} className={speaker === 'user' ? 'bm-assistant-asked' : 'bm-assistant-said'}>
            <p>{content}</p>
            {links
              .filter((link) => link.screen !== screen)
              .map((link) => (
                <Link
                  key={link.screen}
                  className="bm-btn bm-btn-secondary bm-btn-small"
                  to={`/w/${wsId}/${link.screen}`}
                >
                  {link.label}
                </Link>
              ))}
          </li>
        ))}
        {busy && (
          <li>
            <Loading label={t('assistant.thinking')} />
          </li>
        )}
      </MessageLog>
      {error && (
        <>
          <Message tone="danger">{error}</Message>
          <BusyButton onClick={() => send(messages)}>{t('common.tryAgain')}</BusyButton>
        </>
      )}
      <form onSubmit={handleSubmit}>
        <input
          className="bm-input"
          value={input}
          maxLength={1500}
          placeholder={t('assistant.placeholder')}
          aria-label={t('assistant.placeholder')}
          // No autofocus on a phone, whose keyboard would cover the suggested questions.
          // biome-ignore lint/a11y/noAutofocus: the person has just opened the panel to ask something.
          autoFocus={window.matchMedia('(pointer: fine)').matches}
          onChange={({ target }) => setInput(target.value)}
        />
        <BusyButton
          type="submit"
          className="bm-btn bm-btn-primary bm-btn-icon"
          busy={busy}
          disabled={!input.trim()}
          icon={<SendHorizontal size={20} aria-hidden />}
          title={t('assistant.send')}
          aria-label={t('assistant.send')}
        />
      </form>
    </div>
  )
}
