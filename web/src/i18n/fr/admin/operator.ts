/*
 * Supplies the French wording for the frame of the platform admin area: title, tabs, the no-access
 * and claim messages, and the suspend and unsuspend dialogs. These keys share the admin prefix
 * with the desk list and early access tables, so a new name should be checked against those as
 * well.
 */
import type { operator as operatorEn } from '../../en/admin/operator.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The suspension texts describe one sequence and have to agree with each other. Suspending turns
 * scheduled posts into drafts that keep their time; lifting it reschedules them, except those
 * whose time has passed, which stay drafts. The last entry reports that remainder, and its count
 * follows a colon, so « passée : 1 » and « passée : 5 » both read correctly without a separate
 * singular.
 */
export const operator: LanguagePackTexts<typeof operatorEn> = {
  'admin.title': 'Admin de la plateforme',
  'admin.subtitle': 'Tous les espaces de travail et utilisateurs de Brindlemark, et qui s’en occupe.',
  'admin.back': 'Retour à l’application',
  'admin.noAccessTitle': 'Pas d’accès admin',
  'admin.noAccessText': 'Votre compte n’est pas admin de la plateforme.',
  'admin.claim': 'Devenir admin',
  'admin.claimHint': 'Possible seulement tant que la plateforme n’a pas d’admin.',
  'admin.tab.overview': 'Vue d’ensemble',
  'admin.tab.roadmap': 'Feuille de route',
  'admin.tab.workspaces': 'Espaces de travail',
  'admin.tab.users': 'Utilisateurs',
  'admin.tab.access': 'Accès anticipé',
  'admin.tab.mailReview': 'Contrôle des e-mails',
  'admin.tab.pages': 'Pages',
  'admin.tab.waitlist': 'Liste d’attente',
  'admin.tab.admins': 'Admins',
  'admin.refresh': 'Actualiser',
  'admin.suspend': 'Suspendre',
  'admin.unsuspend': 'Lever la suspension',
  'admin.suspendHint':
    'Arrête les publications, les messages, les automatisations, les e-mails et l’accès à l’API. Les membres peuvent toujours se connecter, lire, exporter et supprimer.',
  'admin.suspendConfirm':
    'Suspendre « {name} » ? Rien n’est publié ni envoyé tant que vous ne levez pas la suspension. Les publications programmées attendent sous forme de brouillons et gardent leur heure.',
  'admin.unsuspendConfirm':
    'Lever la suspension de « {name} » ? Les publications retenues sont reprogrammées à leur heure. Celles dont l’heure est passée restent des brouillons.',
  'admin.unsuspendDrafted':
    'Publications programmées dont l’heure était passée : {n}. Ce sont maintenant des brouillons, donc rien ne part en retard.',
}
