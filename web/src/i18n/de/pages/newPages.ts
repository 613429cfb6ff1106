/*
 * Supplies German texts for editing and publishing pages, mainly for moments when something goes
 * wrong. The lost texts cover edits that can't be saved to the page, because it was deleted, the
 * same text was changed by someone else, or the user may now just view. Several sentences also
 * exist under pages.editor in pageEditor.ts, some word for word, so a change of wording usually
 * concerns both places.
 */
import type { newPages as newPagesEn } from '../../en/pages/newPages.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * For publish, unpublish and delete, unsure says the result is still open and asks the user to
 * wait, while notDone states that nothing happened and invites another try. Swapping them would
 * invite a retry of something that may have worked. newPages.printed begins with "Auch" and ends
 * in "dann nicht mehr", so it needs a sentence before it that names the action.
 */
export const newPages: PackTexts<typeof newPagesEn> = {
  'newPages.suspended':
    'Dieser Arbeitsbereich ist gesperrt. Bis er wieder offen ist, lesen Besucher, dass deine Seiten nicht mehr verfügbar sind.',
  'newPages.closed': 'Deine Landingpages sind ausgeschaltet',
  'newPages.closedText':
    'Besucher lesen, dass sie nicht mehr verfügbar sind. Es geht nichts verloren. Schreib an {email}, wenn du mehr wissen möchtest.',
  'newPages.look': 'Vorschau',
  'newPages.write': 'Bearbeiten',
  'newPages.removed': 'Entfernt.',
  'newPages.undo': 'Rückgängig',
  'newPages.blocksFull': 'Auf eine Seite passen {n} Blöcke. Entferne zuerst einen.',
  'newPages.printed': 'Auch gedruckte QR-Codes dieser Seite funktionieren dann nicht mehr.',
  'newPages.full': 'Dafür ist kein Platz mehr. Entferne zuerst etwas anderes.',
  'newPages.noPosts': 'Besucher sehen hier nichts, bis du einen Beitrag mit Foto veröffentlicht hast.',
  'newPages.answer': 'Antwort',
  'newPages.noSender':
    'Hier kann sich noch niemand anmelden, weil deine E-Mails keinen freigegebenen Absender haben.',
  'newPages.toSender': 'E-Mail-Einstellungen öffnen',
  'newPages.noQr': 'Der QR-Code ließ sich nicht zeichnen. Probier es stattdessen mit SVG.',

  'newPages.lost.gone':
    'Jemand hat diese Seite gelöscht, während du sie offen hattest. Dein Text ist noch hier.',
  'newPages.lost.contested':
    'Jemand anderes hat denselben Text inzwischen geändert. Deiner ist nur auf diesem Gerät.',
  'newPages.lost.role':
    'Du kannst dir diesen Arbeitsbereich jetzt nur noch ansehen. Was du geschrieben hast, bleibt auf diesem Gerät, bis du wieder schreiben darfst.',
  'newPages.keepAsNew': 'Meins als neue Seite behalten',
  'newPages.discard': 'Meins verwerfen',

  'newPages.unsure.publish':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob die Seite online gegangen ist. Du siehst es hier, sobald es feststeht.',
  'newPages.unsure.unpublish':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob die Seite offline gegangen ist. Du siehst es hier, sobald es feststeht.',
  'newPages.unsure.delete':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob die Seite gelöscht ist. Du siehst es hier, sobald es feststeht.',
  'newPages.notDone.publish':
    'Der Server hat nicht geantwortet. Die Seite wurde nicht veröffentlicht. Versuch es noch einmal.',
  'newPages.notDone.unpublish':
    'Der Server hat nicht geantwortet. Die Seite ist noch online. Versuch es noch einmal.',
  'newPages.notDone.delete':
    'Der Server hat nicht geantwortet. Die Seite wurde nicht gelöscht. Versuch es noch einmal.',
}
