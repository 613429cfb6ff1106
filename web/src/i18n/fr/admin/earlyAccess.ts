/*
 * Supplies the French wording for sign-up control in the admin area: the choice between approval
 * and open access, the filters over requests, the decisions on them and their table headings. It
 * is a constant lookup table, checked at compile time against the type of its English counterpart.
 */
import type { earlyAccess as earlyAccessEn } from '../../en/admin/earlyAccess.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Pending, approved and rejected each appear as a plural filter label with a count and as a
 * singular status, so a change of term has to be made in both. With n at 4 the approved filter
 * reads « Validées (4) », while one row reads « Validée ». The « all » filter has no matching
 * status.
 */
export const earlyAccess: LanguagePackTexts<typeof earlyAccessEn> = {
  'admin.access.mode': 'Inscription',
  'admin.access.modeApproval': 'Accès anticipé : comptes à valider',
  'admin.access.modeOpen': 'Ouverte : tout le monde a accès',
  'admin.access.saveMode': 'Enregistrer',
  'admin.access.modeHint':
    'Les personnes invitées dans une équipe, les admins et ceux qui ont déjà un espace de travail n’attendent jamais. Les nouveaux comptes confirment toujours leur adresse e-mail d’abord.',
  'admin.access.letIn': 'Donner l’accès à quelqu’un',
  'admin.access.letInHint':
    'La personne doit avoir un compte. Elle reçoit un e-mail lui indiquant que son accès est prêt.',
  'admin.access.filter.pending': 'En attente ({n})',
  'admin.access.filter.approved': 'Validées ({n})',
  'admin.access.filter.rejected': 'Refusées ({n})',
  'admin.access.filter.all': 'Toutes ({n})',
  'admin.access.approve': 'Valider',
  'admin.access.reject': 'Refuser',
  'admin.access.reopen': 'Remettre en attente',
  'admin.access.status.pending': 'En attente',
  'admin.access.status.approved': 'Validée',
  'admin.access.status.rejected': 'Refusée',
  'admin.access.col.person': 'Personne',
  'admin.access.col.company': 'Marque',
  'admin.access.col.reason': 'Pourquoi',
  'admin.access.col.status': 'Statut',
}
