/*
 * Swedish texts for controlling who may register and for handling requests for early access,
 * including letting in a person by hand.
 */
import type { earlyAccess as earlyAccessEn } from '../../en/admin/earlyAccess.ts'

/**
 * Filter and status words differ in number on purpose: a filter covers many people ("Godkända"), a
 * status describes one ("Godkänd"). modeHint lists who never waits, namely invited people,
 * administrators and those who already have a workspace, so it must follow the actual admission
 * rules.
 */
export const earlyAccess: Record<keyof typeof earlyAccessEn, string> = {
  'admin.access.mode': 'Registrering',
  'admin.access.modeApproval': 'Tidig tillgång: nya konton väntar på ditt ja',
  'admin.access.modeOpen': 'Öppet: alla kan skapa en arbetsyta',
  'admin.access.saveMode': 'Spara',
  'admin.access.modeHint':
    'De som bjuds in till ett team, administratörer och de som redan har en arbetsyta behöver aldrig vänta. Nya konton bekräftar alltid sin mejladress först.',
  'admin.access.letIn': 'Släpp in någon',
  'admin.access.letInHint': 'Personen måste redan ha ett konto och får ett mejl om att det är klart.',
  'admin.access.filter.pending': 'Väntar ({n})',
  'admin.access.filter.approved': 'Godkända ({n})',
  'admin.access.filter.rejected': 'Nekade ({n})',
  'admin.access.filter.all': 'Alla ({n})',
  'admin.access.approve': 'Godkänn',
  'admin.access.reject': 'Neka',
  'admin.access.reopen': 'Tillbaka till väntande',
  'admin.access.status.pending': 'Väntar',
  'admin.access.status.approved': 'Godkänd',
  'admin.access.status.rejected': 'Nekad',
  'admin.access.col.person': 'Person',
  'admin.access.col.company': 'Företag',
  'admin.access.col.reason': 'Varför',
  'admin.access.col.status': 'Status',
}
