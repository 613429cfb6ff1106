/*
 * Swedish warnings and confirmations for deleting an account or a whole workspace.
 */
import type { danger as dangerEn } from '../../en/account/danger.ts'

/**
 * The account text sets an order: workspaces the user owns must be deleted or handed over first.
 * For a workspace, the user types its name, and {name} sits inside Swedish quotation marks that
 * are not part of what to type.
 */
export const danger: Record<keyof typeof dangerEn, string> = {
  'danger.title': 'Riskzon',
  'danger.accountText':
    'När du raderar kontot försvinner din profil och alla dina medlemskap, och du loggas ut. Arbetsytor som du äger måste du först radera eller lämna över.',
  'danger.accountButton': 'Radera mitt konto',
  'danger.accountConfirm': 'Vill du radera ditt konto för alltid?',
  'danger.wsText':
    'När du raderar arbetsytan försvinner allt som finns där för alltid: inlägg, mediefiler, kontakter, mejl, sidor, medlemmar och kopplade konton. Skriv arbetsytans namn för att bekräfta.',
  'danger.wsPlaceholder': 'Skriv ”{name}”',
  'danger.wsButton': 'Radera arbetsytan',
  'danger.wsConfirm': 'Vill du radera ”{name}” och allt som finns där? Det går inte att ångra.',
}
