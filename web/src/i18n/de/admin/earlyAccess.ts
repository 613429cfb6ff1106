/*
 * Holds the German texts for deciding who may enter after signing up: the registration mode,
 * letting one person in by hand, and a list of requests filtered by status. The filter labels and
 * the status labels cover the same three states, with an extra filter for all.
 */
import type { earlyAccess as earlyAccessEn } from '../../en/admin/earlyAccess.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Filter labels carry a count and status labels do not, so {n} = 3 turns the pending filter into
 * "Wartend (3)" while the row still says "Wartend". The reopen label quotes that status word, so
 * the three must be reworded together.
 */
export const earlyAccess: LanguagePackTexts<typeof earlyAccessEn> = {
  'admin.access.mode': 'Registrierung',
  'admin.access.modeApproval': 'Early Access: erst nach deinem Ja',
  'admin.access.modeOpen': 'Offen: Alle kommen direkt rein',
  'admin.access.saveMode': 'Speichern',
  'admin.access.modeHint':
    'Wer in ein Team eingeladen wurde, Admin ist oder schon einen Arbeitsbereich hat, muss nie warten. Neue Konten bestätigen immer zuerst ihre E-Mail-Adresse.',
  'admin.access.letIn': 'Jemanden reinlassen',
  'admin.access.letInHint':
    'Die Person braucht schon ein Konto. Sie bekommt eine E-Mail, dass ihr Zugang bereit ist.',
  'admin.access.filter.pending': 'Wartend ({n})',
  'admin.access.filter.approved': 'Freigegeben ({n})',
  'admin.access.filter.rejected': 'Abgelehnt ({n})',
  'admin.access.filter.all': 'Alle ({n})',
  'admin.access.approve': 'Freigeben',
  'admin.access.reject': 'Ablehnen',
  'admin.access.reopen': 'Zurück auf Wartend',
  'admin.access.status.pending': 'Wartend',
  'admin.access.status.approved': 'Freigegeben',
  'admin.access.status.rejected': 'Abgelehnt',
  'admin.access.col.person': 'Person',
  'admin.access.col.company': 'Marke',
  'admin.access.col.reason': 'Warum',
  'admin.access.col.status': 'Status',
}
