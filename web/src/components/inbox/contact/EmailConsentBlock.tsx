/*
 * Shows whether a contact has agreed to e-mails, and offers the actions that fit: asking the
 * person, or recording that they agreed. The state comes from `conv` alone, while an import behind
 * the consent can add a hint and allow asking again. Both actions go through `run`, which
 * remembers the state they lead to for the success message. The block never changes the badge
 * itself; that waits for a new `conv`.
 */
import { Send } from 'lucide-react'
import { useState } from 'react'
import type { Conversation } from '../../../../../shared/inbox/conversation.ts'
import { useImportDoc } from '../../../data/inbox/contactImport/imports.ts'
import {
  attestEmailConsent,
  type ConversationRef,
  requestEmailConsent,
} from '../../../data/inbox/conversationActions.ts'
import { useT } from '../../../i18n/useT.ts'
import { useAttempt } from '../../hooks/useAttempt.ts'
import { BusyButton } from '../../ui/BusyButton.tsx'
import { Message } from '../../ui/Message.tsx'
import { type EmailState, emailStateOf } from '../emailState.ts'

/**
 * `satisfies` demands a text for each state, while `as const` keeps the exact keys for `t`.
 */
const CONSENT_TEXTS = {
  notAsked: 'inbox.contact.consent.none',
  waiting: 'inbox.contact.consent.pending',
  yes: 'inbox.contact.consent.confirmed',
  no: 'inbox.contact.consent.unsubscribed',
  blocked: 'contacts.emailState.blocked',
} as const satisfies Record<EmailState, string>

const CONSENT_BADGE_CLASSES: Record<EmailState, string> = {
  notAsked: 'bm-badge',
  waiting: 'bm-badge bm-badge-warn',
  yes: 'bm-badge bm-badge-ok',
  no: 'bm-badge bm-badge-danger',
  blocked: 'bm-badge',
}

/** By the state that the action leads to. */
const SUCCESS_TEXTS = {
  waiting: 'inbox.contact.askConfirmSent',
  yes: 'inbox.contact.markAgreedDone',
} as const

interface EmailConsentBlockProps {
  wsId: string
  conv: Conversation
  canEdit: boolean
}

export function EmailConsentBlock({ wsId, conv, canEdit }: EmailConsentBlockProps) {
  const { t } = useT()
  const { error, attempt } = useAttempt()
  // Holds the state the last successful action leads to, not the action itself, so that it can be
  // compared with `state`. After asking somebody who wasn't asked before, it is 'waiting': the
  // message shows while `conv` still says 'notAsked', stays once that becomes 'waiting', and goes
  // when the answer is a refusal.
  const [lastAction, setLastAction] = useState<keyof typeof SUCCESS_TEXTS>()
  const state = emailStateOf(conv) ?? 'notAsked'
  // An operator may still have to approve the import that the consent came with.
  const decision = useImportDoc(wsId, (state === 'yes' && conv.emailConsent.importId) || '')?.review.decision
  // The consent counts as given here, but the address is only claimed, so asking stays possible in
  // spite of 'yes'.
  const isAddressUnconfirmed = conv.isClaim === true && state === 'yes'
  // A rejected import opens the way to ask again although the state is 'yes'. While the decision
  // is 'waiting', there is just the hint.
  const canAsk = canEdit && (state === 'notAsked' || isAddressUnconfirmed || decision === 'rejected')
  // Narrower than `canAsk`, which is why its button can sit inside that row. An address typed by a
  // member gets both buttons; one with the source 'form' can only be asked.
  const canMarkAgreed = canEdit && state === 'notAsked' && conv.emailSource === 'manual'
  // An action may succeed before `conv` changes. An unconfirmed address keeps its state until its owner answers.
  const showsSuccess = canAsk || state === lastAction

  const run = (
    action: (conversation: ConversationRef) => Promise<unknown>,
    result: keyof typeof SUCCESS_TEXTS,
  ) =>
    attempt(async () => {
      // Cleared first, or the success message of an earlier action would stand beside the error of
      // this one.
      setLastAction(undefined)
      await action({ wsId, conversationId: conv.id })
      setLastAction(result)
    })

  return (
    <div className="bm-contact-consent">
      <p className="bm-row">
        <span className="bm-label">{t('inbox.contact.consent')}</span>
        <span className={CONSENT_BADGE_CLASSES[state]}>{t(CONSENT_TEXTS[state])}</span>
      </p>
      {decision && decision !== 'approved' && (
        <p className="bm-hint">{t(`inbox.contact.consentImport.${decision}`)}</p>
      )}
      {isAddressUnconfirmed && <p className="bm-hint">{t('inbox.contact.claim')}</p>}
      {state === 'waiting' && <p className="bm-hint">{t('inbox.contact.pendingHint')}</p>}
      {canAsk && (
        <div className="bm-row">
          <BusyButton
            className="bm-btn bm-btn-secondary bm-btn-small"
            icon={<Send size={16} aria-hidden />}
            onClick={() => run(requestEmailConsent, 'waiting')}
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
      {lastAction && showsSuccess && <Message tone="ok">{t(SUCCESS_TEXTS[lastAction])}</Message>}
      {error && <Message tone="danger">{error}</Message>}
    </div>
  )
}
