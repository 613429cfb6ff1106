/*
 * Builds the content of the template cards: key, icon, colour and the lines of a sample
 * conversation. Lines that the business would send come from `customerT` or the preset, while
 * remarks and the sample link come from `t`, in the language of the interface. The result includes
 * the cards that need an account; the caller has to filter them.
 */
import {
  AtSign,
  Clock,
  type LucideIcon,
  MessageCircle,
  MessageCircleHeart,
  MessageSquareReply,
  QrCode,
  Star,
} from 'lucide-react'
import type { FlowTemplate } from '../../../../../shared/flows/flow.ts'
import { insertLink } from '../../../../../shared/flows/linkPlaceholder.ts'
import type { CommentFlowStarter } from '../../../../../shared/workspaces/starters/commentFlow.ts'
import type { T } from '../../../i18n/useT.ts'

/**
 * A line of a sample conversation. `person` is a customer of the business, and `note` a remark such as "Answered your
 * story".
 */
type MockLine = { from: 'person' | 'business' | 'note'; text: string }

export interface TemplateCard {
  /**
   * Reported when the card is picked, and also part of the translation keys for its title and
   * text.
   */
  key: FlowTemplate
  icon: LucideIcon
  /** The style sheet adapts the colour to the light or dark theme. */
  color: string
  /** The template is offered only if a connected account supports auto-replies. */
  needsAccount?: boolean
  /**
   * In the order of the conversation. The texts have to differ within a card, because the picker
   * uses them as React keys.
   */
  lines: MockLine[]
}

const person = (text: string): MockLine => ({ from: 'person', text })
const business = (text: string): MockLine => ({ from: 'business', text })
const note = (text: string): MockLine => ({ from: 'note', text })

/** `customerT` translates texts for the business's customers, and `preset` has texts for its industry. */
export function buildTemplateCards(t: T, customerT: T, preset: CommentFlowStarter | null): TemplateCard[] {
  // Puts a sample link into the text, so that the card shows a message as a customer would see it
  // and not the placeholder.
  const businessWithLink = (text: string) => business(insertLink(text, t('flows.preview.link')))
  // Undefined without a preset, so that `??` below falls back to the translated keyword. An empty
  // keyword in the preset would not fall back.
  const keyword = preset?.keyword.toLocaleLowerCase()
  // The cards appear in this order. Only the first two use the preset, with the same opening and
  // link; their fallback texts differ, since one conversation starts with a comment and the other
  // with a message.
  return [
    {
      key: 'comment_to_dm',
      icon: MessageSquareReply,
      color: '#d6457a',
      lines: [
        person(`💬 ${keyword ?? customerT('flows.tpl.commentKeyword')}`),
        business(preset?.opening ?? customerT('flows.tpl.opening')),
        businessWithLink(preset?.link ?? customerT('flows.tpl.link')),
      ],
    },
    {
      key: 'dm_keyword',
      icon: MessageCircle,
      color: '#2f6fdb',
      lines: [
        person(keyword ?? customerT('flows.tpl.dmKeyword')),
        business(preset?.opening ?? customerT('flows.tpl.dmOpening')),
        businessWithLink(preset?.link ?? customerT('flows.tpl.dmLink')),
      ],
    },
    {
      key: 'story_reply',
      icon: MessageCircleHeart,
      color: '#e07b24',
      lines: [note(t('flows.preview.story')), person('🔥'), business(customerT('flows.tpl.storyOpening'))],
    },
    {
      key: 'story_mention',
      icon: AtSign,
      color: '#7a4fd6',
      lines: [note(t('flows.preview.mention')), business(customerT('flows.tpl.mentionThanks'))],
    },
    {
      key: 'ref_link',
      icon: QrCode,
      color: '#17998a',
      needsAccount: true,
      lines: [
        note(t('flows.preview.ref')),
        business(customerT('flows.tpl.refOpening')),
        businessWithLink(customerT('flows.tpl.refLink')),
      ],
    },
    {
      key: 'ask_review',
      icon: Star,
      color: '#c98a12',
      needsAccount: true,
      lines: [note(t('flows.preview.booked')), business(customerT('flows.tpl.reviewLink'))],
    },
    {
      key: 'default_reply',
      icon: Clock,
      color: '#5b7285',
      needsAccount: true,
      lines: [
        person(t('flows.preview.question')),
        note(t('flows.preview.default')),
        business(customerT('flows.tpl.defaultReply')),
      ],
    },
  ]
}
