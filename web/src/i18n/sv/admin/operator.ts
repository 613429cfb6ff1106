/*
 * Swedish texts for the frame of the platform admin area: title, tabs, the no-access page,
 * claiming the first admin role, and suspending or reopening a workspace.
 */
import type { operator as operatorEn } from '../../en/admin/operator.ts'

/**
 * The suspension texts describe one sequence. On suspension, scheduled posts become drafts that
 * keep their time. On reopening, a post whose time is still ahead returns to the queue, while one
 * whose time has passed stays a draft, and unsuspendDrafted reports how many those were. Change
 * the wording of all three together.
 */
export const operator: Record<keyof typeof operatorEn, string> = {
  'admin.title': 'Plattformsadmin',
  'admin.subtitle': 'Alla arbetsytor och användare i Brindlemark, och vilka som sköter det.',
  'admin.back': 'Tillbaka till appen',
  'admin.noAccessTitle': 'Ingen adminåtkomst',
  'admin.noAccessText': 'Ditt konto är inte plattformsadmin.',
  'admin.claim': 'Bli admin',
  'admin.claimHint': 'Det går bara så länge plattformen inte har någon admin.',
  'admin.tab.overview': 'Översikt',
  'admin.tab.plan': 'Plan',
  'admin.tab.roadmap': 'Färdplan',
  'admin.tab.workspaces': 'Arbetsytor',
  'admin.tab.users': 'Användare',
  'admin.tab.aiCost': 'AI-kostnad',
  'admin.tab.access': 'Tidig tillgång',
  'admin.tab.mailReview': 'Mejlgranskning',
  'admin.tab.pages': 'Sidor',
  'admin.tab.waitlist': 'Väntelista',
  'admin.tab.admins': 'Administratörer',
  'admin.refresh': 'Uppdatera',
  'admin.suspend': 'Stäng av',
  'admin.unsuspend': 'Återaktivera',
  'admin.suspendHint':
    'Stoppar publicering, meddelanden, automatiseringar, mejl och API-åtkomst. Medlemmar kan fortfarande logga in, läsa, exportera och ta bort.',
  'admin.suspendConfirm':
    'Stänga av ”{name}”? Inget publiceras eller skickas förrän du öppnar den igen. Schemalagda inlägg väntar som utkast och behåller sin tid.',
  'admin.unsuspendConfirm':
    'Återaktivera ”{name}”? Inlägg som har väntat går tillbaka i kön på sin tid. De vars tid har passerat förblir utkast.',
  'admin.unsuspendDrafted':
    'Schemalagda inlägg vars tid hade passerat: {n}. De är utkast nu, så inget går ut för sent.',
}
