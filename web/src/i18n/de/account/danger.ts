/*
 * Holds the German warnings and questions shown before an account or a workspace is deleted for
 * good.
 */
import type { danger as dangerEn } from '../../en/account/danger.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The quotation marks belong to the text and `{name}` does not bring its own: for "Studio",
 * `danger.wsConfirm` starts with "„Studio“ und alles darin löschen?".
 */
export const danger: LanguagePackTexts<typeof dangerEn> = {
  'danger.title': 'Gefahrenzone',
  'danger.accountText':
    'Wenn du dein Konto löschst, verschwinden dein Profil und alle deine Mitgliedschaften, und du wirst abgemeldet. Arbeitsbereiche, die dir gehören, musst du vorher löschen oder übergeben.',
  'danger.accountButton': 'Mein Konto löschen',
  'danger.accountConfirm': 'Dein Konto endgültig löschen?',
  'danger.wsText':
    'Wenn du den Arbeitsbereich löschst, ist alles darin endgültig weg: Beiträge, Mediendateien, Kontakte, E-Mails, Seiten, Mitglieder und verbundene Konten. Gib zur Bestätigung den Namen des Arbeitsbereichs ein.',
  'danger.wsPlaceholder': '„{name}“ eingeben',
  'danger.wsButton': 'Arbeitsbereich löschen',
  'danger.wsConfirm': '„{name}“ und alles darin löschen? Das kann nicht rückgängig gemacht werden.',
}
