/*
 * Gives each kind of starter the icon that `StarterGrid` shows beside its name.
 */
import {
  CalendarDays,
  FileText,
  HeartHandshake,
  type LucideIcon,
  Mail,
  Megaphone,
  Newspaper,
  PartyPopper,
  Quote,
  Rocket,
  Tag,
  Ticket,
} from 'lucide-react'
import type { StarterKind } from '../../../../../shared/mail/starters/buildStarter.ts'

/**
 * `Record` makes this complete: a new `StarterKind` without an icon here is a type error.
 */
export const STARTER_ICONS: Record<StarterKind, LucideIcon> = {
  newsletter: Newspaper,
  announcement: Megaphone,
  launch: Rocket,
  sale: Tag,
  event: Ticket,
  schedule: CalendarDays,
  welcome: PartyPopper,
  winback: HeartHandshake,
  story: Quote,
  letter: Mail,
  blank: FileText,
}
