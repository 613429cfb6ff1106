/*
 * Swedish texts for the admin tables of workspaces, users and administrators, with column
 * headings, row actions and the questions that precede irreversible ones. Keys use the general
 * "admin." prefix, which the texts in operator.ts share, so a new key needs a name that is not
 * taken there.
 */
import type { deskLists as deskListsEn } from '../../en/admin/deskLists.ts'

/**
 * The On and Off labels name what a click will do, not the current state: "Slå på mejl" belongs to
 * a workspace where mail is off. transferPrompt asks for a member's e-mail address and says the
 * present owner stays on as a member. deleteUserConfirm states a precondition, that workspaces the
 * person owns must be removed first.
 */
export const deskLists: Record<keyof typeof deskListsEn, string> = {
  'admin.empty': 'Inget här än.',
  'admin.col.workspace': 'Arbetsyta',
  'admin.col.owner': 'Ägare',
  'admin.col.members': 'Medlemmar',
  'admin.col.channels': 'Kanaler',
  'admin.col.posts': 'Inlägg',
  'admin.col.storage': 'Lagring',
  'admin.col.created': 'Skapad',
  'admin.col.user': 'Användare',
  'admin.col.workspaces': 'Arbetsytor',
  'admin.col.source': 'Källa',
  'admin.open': 'Öppna',
  'admin.transfer': 'Gör till ägare',
  'admin.transferHint': 'Lämnar över arbetsytan till en annan medlem.',
  'admin.transferPrompt':
    'Vilken medlem ska bli ägare till {name}? Skriv medlemmens mejladress. Den nuvarande ägaren är kvar som medlem.',
  'admin.brindlemailOn': 'Slå på mejl',
  'admin.brindlemailOff': 'Slå av mejl',
  'admin.brindlemailHint':
    'Mejl (brindlemail) för arbetsytan. Det slås på för en arbetsyta i taget så länge Amazon SES är i sandlådeläge.',
  'admin.pagesOn': 'Slå på sidor',
  'admin.pagesOff': 'Slå av sidor',
  'admin.pagesHint':
    'Landningssidor för arbetsytan, medan de testas. Slår du av dem syns sidorna inte längre.',
  'admin.deleteWorkspace': 'Ta bort arbetsytan',
  'admin.deleteWorkspaceConfirm':
    'Ta bort ”{name}” för gott, med alla inlägg, medier och kanaler? Det går inte att ångra.',
  'admin.adminBadge': 'Admin',
  'admin.deleteUser': 'Ta bort användaren',
  'admin.deleteUserConfirm': 'Ta bort {email} för gott? Arbetsytor som personen äger måste tas bort först.',
  'admin.copyEmails': 'Kopiera alla adresser',
  'admin.removeConfirm': 'Ta bort den här administratören?',
  'admin.addAdmin': 'Lägg till administratör',
  'admin.addAdminPlaceholder': 'Mejladress till någon som har ett konto',
}
