/*
 * Maps the kind of a card to its icon, with a check mark for kinds that have none.
 */
import {
  CalendarDays,
  Check,
  Languages,
  Lightbulb,
  type LucideIcon,
  Mail,
  MessageCircle,
  MessageCircleReply,
  NotebookPen,
  Radio,
  SquarePen,
} from 'lucide-react'

const CARD_ICONS: Record<string, LucideIcon> = {
  post: SquarePen,
  draft: SquarePen,
  plan: CalendarDays,
  email: Mail,
  flow: MessageCircleReply,
  channel: Radio,
  message: MessageCircle,
  idea: Lightbulb,
  memory: NotebookPen,
  language: Languages,
}

/**
 * The own-property check keeps a kind such as `toString` from returning an inherited function.
 */
export const cardIcon = (kind: string): LucideIcon =>
  (Object.hasOwn(CARD_ICONS, kind) && CARD_ICONS[kind]) || Check
