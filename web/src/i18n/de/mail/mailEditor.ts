/*
 * Supplies the German texts of the email editor: field labels, limits on blocks and columns,
 * refused links, keyboard help for dragging, and the outcomes of AI writing. It is a flat object
 * of strings with no logic, tied to the English pack through its type only. The same sentences
 * stand in newMail.ts under the newMail. prefix, so a change of wording here usually belongs there
 * as well.
 */
import type { mailEditor as mailEditorEn } from '../../en/mail/mailEditor.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The block limits come in through {n}, so the text holds for whatever limit is passed: n = 40
 * gives "In eine E-Mail passen 40 Blöcke." The drag help names the space bar, arrow keys and
 * Escape, and must change together with those key bindings.
 */
export const mailEditor: LanguagePackTexts<typeof mailEditorEn> = {
  'mail.editor.goesOut':
    'Diese E-Mail geht von selbst raus. Was du änderst, gilt eine Minute nach deinem letzten Wort.',
  'mail.editor.toAutomation': 'Zurück zur Automation',
  'mail.editor.ready': 'Deine neue E-Mail ist bereit.',
  'mail.editor.templateName': 'Gib der Vorlage zuerst einen Namen.',
  'mail.editor.textFull': 'Das ist mehr, als in einen Block passt. Setz den Rest in einen eigenen Textblock.',
  'mail.editor.linkRefused':
    'Das ist keine Adresse einer Webseite oder E-Mail. Schreib sie zum Beispiel so: https://beispiel.de.',
  'mail.editor.ai.room': 'In eine E-Mail passen {n} Blöcke. Was danach kam, wurde weggelassen.',
  'mail.editor.ai.noDraft': 'Es kam kein Text zurück. Versuch es noch einmal.',
  'mail.editor.ai.blockGone': 'Dieser Text steht nicht mehr in der E-Mail.',
  'mail.editor.ai.blockChanged': 'Der Text wurde inzwischen geändert. Lass ihn noch einmal umschreiben.',
  'mail.editor.ai.missed': 'Was du inzwischen selbst an der E-Mail geändert hast, bleibt so.',
  'mail.editor.caption': 'Bildtext',
  'mail.editor.linkLong': 'Diese Adresse ist für eine E-Mail zu lang. Nimm eine kürzere.',
  'mail.editor.dragHelp':
    'Drück die Leertaste, um den Block aufzunehmen, die Pfeiltasten, um ihn zu verschieben, und noch einmal die Leertaste, um ihn abzulegen. Mit Escape bleibt er, wo er war.',
  'mail.editor.subject': 'Betreff',
  'mail.editor.subjectHint': 'Das Erste, was Leute im Posteingang sehen',
  'mail.editor.preheader': 'Preheader',
  'mail.editor.preheaderHint': 'Die Zeile nach dem Betreff',
  'mail.editor.mailFull': 'In eine E-Mail passen {n} Blöcke. Lösch zuerst einen.',
  'mail.editor.columnFull': 'In eine Spalte passen {n} Blöcke. Lösch zuerst einen.',
  'mail.editor.name': 'Name der E-Mail',
  'mail.editor.ai.applied': 'Das steht jetzt in der E-Mail.',
}
