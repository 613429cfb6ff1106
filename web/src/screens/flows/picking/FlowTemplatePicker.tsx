/*
 * Offers the templates for a new auto-reply as cards, each with a short sample conversation.
 * `buildTemplateCards` supplies the content, and the picker drops the cards that can't be used
 * without an account. A click passes the key of the card to `onPick`; nothing is stored here.
 */
import { type CSSProperties, useId } from 'react'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import type { FlowTemplate } from '../../../../../shared/flows/flow.ts'
import { listFlowAccounts } from '../../../../../shared/flows/listFlowAccounts.ts'
import type { CommentFlowStarter } from '../../../../../shared/workspaces/starters/commentFlow.ts'
import { type T, useT } from '../../../i18n/useT.ts'
import { buildTemplateCards, type TemplateCard } from './buildTemplateCards.ts'
import './FlowTemplatePicker.css'

interface FlowTemplatePickerProps {
  onPick: (template: FlowTemplate) => void
  channels: Channel[]
  /** Suggested texts for an auto-reply in the industry of the business. Null if there are none. */
  preset: CommentFlowStarter | null
  /**
   * Like `t`, but for texts that the customers of the business see. Uses the language of the business, if the
   * application has it.
   */
  customerT: T
}

export function FlowTemplatePicker({ onPick, channels, preset, customerT }: FlowTemplatePickerProps) {
  const { t } = useT()
  // `listFlowAccounts` decides which channels count, so a non-empty `channels` may still give
  // false.
  const hasAccount = listFlowAccounts(channels).length > 0
  // Cards without `needsAccount` stay in any case, so the picker is not empty for a workspace
  // without accounts.
  const cards = buildTemplateCards(t, customerT, preset).filter(
    ({ needsAccount }) => hasAccount || !needsAccount,
  )
  return (
    <section className="bm-stack">
      <div>
        <h2>{t('flows.pickTitle')}</h2>
        <p className="bm-secondary">{t('flows.pickSubtitle')}</p>
      </div>
      <div className="bm-templates">
        {cards.map((card) => (
          <CardButton key={card.key} card={card} onPick={onPick} />
        ))}
      </div>
    </section>
  )
}

interface CardButtonProps extends Pick<FlowTemplatePickerProps, 'onPick'> {
  card: TemplateCard
}

/**
 * The key of the card also selects its translations, so a new template needs a title and a text
 * under `flows.card`. The sample lines use their text as React key and therefore have to differ
 * within a card. The cast is needed because `CSSProperties` doesn't know custom properties such as
 * `--tone`.
 */
function CardButton({ card: { key, icon: Icon, color, lines }, onPick }: CardButtonProps) {
  const { t } = useT()
  // Links the button to its title as name and to its text as description. The sample conversation
  // is hidden from screen readers, so it would not be read out as part of the button.
  const id = useId()
  return (
    <button
      type="button"
      className="bm-template"
      style={{ '--tone': color } as CSSProperties}
      aria-labelledby={`${id}-title`}
      aria-describedby={`${id}-text`}
      onClick={() => onPick(key)}
    >
      <span className="bm-template-chat" aria-hidden="true">
        {lines.map(({ from, text }) => (
          <span key={text} className={`bm-mock bm-mock-${from}`}>
            {text}
          </span>
        ))}
      </span>
      <span className="bm-template-about">
        <span className="bm-template-icon">
          <Icon size={20} aria-hidden />
        </span>
        <span id={`${id}-title`} className="bm-template-title">
          {t(`flows.card.${key}.title`)}
        </span>
        <span id={`${id}-text`}>{t(`flows.card.${key}.text`)}</span>
      </span>
    </button>
  )
}
