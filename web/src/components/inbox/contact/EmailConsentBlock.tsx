import { Send } from 'lucide-react'
import { useState } from 'react'
import {
  combineDecisions,
  type ReviewDecision,
} from '../../../../../shared/inbox/contactImport/contactImport.ts'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { useImportDoc } from '../../../data/inbox/contactImport/imports.ts'
import {
  attestEmailConsent,
  attestEmailRefusal,
  type ConversationRef,
  requestEmailConsent,
} from '../../../data/inbox/conversationActions.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { useAttempt } from '../../hooks/useAttempt.ts'
import { BusyButton } from '../../ui/BusyButton.tsx'
import { Message } from '../../ui/Message.tsx'
import { type EmailState, emailStateOf } from '../emailState.ts'
import { confirmEmailRefusal } from './confirmEmailRefusal.ts'

const CONSENT_BADGES = {
  notAsked: { text: 'inbox.contact.consent.none', badge: 'bm-badge' },
  waiting: { text: 'inbox.contact.consent.pending', badge: 'bm-badge bm-badge-warn' },
  yes: { text: 'inbox.contact.consent.confirmed', badge: 'bm-badge bm-badge-ok' },
  no: { text: 'inbox.contact.consent.unsubscribed', badge: 'bm-badge bm-badge-danger' },
  leftOut: { text: 'inbox.contact.consent.leftOut', badge: 'bm-badge bm-badge-warn' },
  blocked: { text: 'contacts.emailState.blocked', badge: 'bm-badge' },
} as const satisfies Record<EmailState, object>

const SUCCESS_TEXTS = {
  waiting: 'inbox.contact.askConfirmSent',
  yes: 'inbox.contact.markAgreedDone',
  no: 'inbox.contact.markRefusedDone',
} as const

/**
 * What operators have decided about the imports that the contact's consent came with. `approved` without an import,
 * undefined while the decisions are unknown.
 */
function useImportDecision(wsId: string, importIds: string): ReviewDecision | undefined {
  const ids = importIds.split(' ')
  // Hooks can't be called in a loop, so only the first and the last import are read.
  const imports = [useImportDoc(wsId, ids[0] ?? ''), useImportDoc(wsId, ids.at(-1) ?? '')]
  const decisions = imports.flatMap((one) => one?.review.decision ?? [])
  if (!importIds) return 'approved'
  return decisions.length === imports.length ? combineDecisions(decisions) : undefined
}

interface EmailConsentBlockProps {
  wsId: string
  conv: Conversation
  canEdit: boolean
}

export function EmailConsentBlock({ wsId, conv, canEdit }: EmailConsentBlockProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  const [lastAction, setLastAction] = useState<keyof typeof SUCCESS_TEXTS>()
  const state = emailStateOf(conv) ?? 'notAsked'
  const isUnanswered = state === 'notAsked' || state === 'leftOut'
  const { leftOut, refusedBefore } = conv.emailConsent
  const askWarning =
    (state === 'leftOut' &&
      (leftOut ? t('inbox.contact.leftOut', { note: leftOut }) : t('inbox.contact.leftOutUnsaid'))) ||
    (state === 'notAsked' && refusedBefore && t('inbox.contact.refusedBefore'))
  const decision = useImportDecision(wsId, (state === 'yes' && conv.emailConsent.importId) || '')
  const isAddressUnconfirmed = conv.isClaim === true && state === 'yes'
  // After an operator has rejected the import, the member can ask the person instead.
  const canAsk = canEdit && (isUnanswered || isAddressUnconfirmed || decision === 'rejected')
  const canMarkAgreed = canEdit && isUnanswered && conv.emailSource === 'manual'
  const canMarkRefused = canEdit && state !== 'no' && state !== 'blocked'

  // A consent that a member has reported may still need an operator's approval. Until then, no success is shown.
  // The other actions may succeed before `conv` changes. An unconfirmed address keeps its state until its owner answers.
  const showsSuccess =
    lastAction === 'yes'
      ? state === lastAction && decision === 'approved'
      : lastAction && (isUnanswered || isAddressUnconfirmed || state === lastAction)

  const run = (
    action: (conversation: ConversationRef) => Promise<unknown>,
    result: keyof typeof SUCCESS_TEXTS,
  ) =>
    attempt(async () => {
      setLastAction(undefined)
      await action({ wsId, conversationId: conv.id })
      setLastAction(result)
    })

  const ask = async () => {
    if (!askWarning) return run(requestEmailConsent, 'waiting')
    const question = { message: askWarning, confirmLabel: t('inbox.contact.askConfirm') }
    if (await askConfirm(question)) {
      await run((conversation) => requestEmailConsent({ ...conversation, knowsNo: true }), 'waiting')
    }
  }

  const refuse = async () => {
    if (await confirmEmailRefusal(t)) await run(attestEmailRefusal, 'no')
  }

  return (
    <div className="bm-contact-consent">
      <p className="bm-row">
        <span className="bm-label">{t('inbox.contact.consent')}</span>
        <span className={CONSENT_BADGES[state].badge}>{t(CONSENT_BADGES[state].text)}</span>
      </p>
      {decision && decision !== 'approved' && (
        <p className="bm-hint">{t(`inbox.contact.consentImport.${decision}`)}</p>
      )}
      {isAddressUnconfirmed && !showsSuccess && <p className="bm-hint">{t('inbox.contact.claim')}</p>}
      {askWarning && <p className="bm-hint">{askWarning}</p>}
      {conv.emailConsent.mayRefuse && <p className="bm-hint">{t('inbox.contact.mayRefuse')}</p>}
      {canAsk && (
        <div className="bm-row">
          <BusyButton
            className="bm-btn bm-btn-secondary bm-btn-small"
            icon={<Send size={16} aria-hidden />}
            onClick={ask}
          >
            {t('inbox.contact.askConfirm')}
          </BusyButton>
          {canMarkAgreed && (
            <BusyButton
              className="bm-btn bm-btn-secondary bm-btn-small"
              title={t('inbox.contact.markAgreedHint')}
              onClick={() => run(attestEmailConsent, 'yes')}
            >
              {t('inbox.contact.markAgreed')}
            </BusyButton>
          )}
        </div>
      )}
      {canMarkAgreed && <p className="bm-hint">{t('inbox.contact.markAgreedHint')}</p>}
      {state === 'waiting' && !showsSuccess && <p className="bm-hint">{t('inbox.contact.pendingHint')}</p>}
      {canMarkRefused && (
        <div>
          <BusyButton className="bm-btn bm-btn-ghost bm-btn-small" onClick={refuse}>
            {t('inbox.contact.markRefused')}
          </BusyButton>
          {conv.emailConsent.mayRefuse && (
            <BusyButton
              className="bm-btn bm-btn-ghost bm-btn-small"
              onClick={() =>
                attempt(() => attestEmailRefusal({ wsId, conversationId: conv.id, refuses: false }))
              }
            >
              {t('inbox.contact.stillWants')}
            </BusyButton>
          )}
        </div>
      )}
      {lastAction && showsSuccess && <Message tone="ok">{t(SUCCESS_TEXTS[lastAction])}</Message>}
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}
