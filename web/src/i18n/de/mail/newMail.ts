/*
 * Supplies the German texts for an email editor under the newMail. prefix. It repeats the
 * sentences of mailEditor.ts and adds messages for edits that could not reach the stored email,
 * with the choice to keep them as a new email or discard them. Only types are imported, and {n}
 * stays in the strings for the caller to fill.
 */
import type { newMail as newMailEn } from '../../en/mail/newMail.ts'
import type { PackTexts } from '../../packTexts.ts'

/**
 * The lost messages keep four cases apart: the email was deleted, is no longer a draft, was
 * changed by someone else, or the person may now only view the workspace. Three of them also say
 * where the writing still is, so do not merge them into one general error. Wording shared with
 * mailEditor.ts has to be changed in both places, since neither object refers to the other.
 */
export const newMail: PackTexts<typeof newMailEn> = {
  'newMail.goesOut':
    'Diese E-Mail geht von selbst raus. Was du änderst, gilt eine Minute nach deinem letzten Wort.',
  'newMail.toAutomation': 'Zurück zur Automation',
  'newMail.ready': 'Deine neue E-Mail ist bereit.',
  'newMail.templateName': 'Gib der Vorlage zuerst einen Namen.',
  'newMail.textFull': 'Das ist mehr, als in einen Block passt. Setz den Rest in einen eigenen Textblock.',
  'newMail.linkRefused':
    'Das ist keine Adresse einer Webseite oder E-Mail. Schreib sie zum Beispiel so: https://beispiel.de.',
  'newMail.ai.room': 'In eine E-Mail passen {n} Blöcke. Was danach kam, wurde weggelassen.',
  'newMail.ai.noDraft': 'Es kam kein Text zurück. Versuch es noch einmal.',
  'newMail.ai.blockGone': 'Dieser Text steht nicht mehr in der E-Mail.',
  'newMail.ai.blockChanged': 'Der Text wurde inzwischen geändert. Lass ihn noch einmal umschreiben.',
  'newMail.ai.missed': 'Was du inzwischen selbst an der E-Mail geändert hast, bleibt so.',
  'newMail.caption': 'Bildtext',
  'newMail.linkLong': 'Diese Adresse ist für eine E-Mail zu lang. Nimm eine kürzere.',
  'newMail.dragHelp':
    'Drück die Leertaste, um den Block aufzunehmen, die Pfeiltasten, um ihn zu verschieben, und noch einmal die Leertaste, um ihn abzulegen. Mit Escape bleibt er, wo er war.',
  'newMail.subject': 'Betreff',
  'newMail.subjectHint': 'Das Erste, was Leute im Posteingang sehen',
  'newMail.preheader': 'Preheader',
  'newMail.preheaderHint': 'Die Zeile nach dem Betreff',
  'newMail.lost.gone':
    'Jemand hat diese E-Mail gelöscht, während du sie offen hattest. Dein Text ist noch hier.',
  'newMail.lost.locked': 'Diese E-Mail ist kein Entwurf mehr. Deine letzten Änderungen sind nicht darin.',
  'newMail.lost.contested':
    'Jemand anderes hat diese E-Mail inzwischen geändert. Was du geschrieben hast, ist nur auf diesem Gerät.',
  'newMail.keepAsNew': 'Als neue E-Mail behalten',
  'newMail.discard': 'Meine Änderungen verwerfen',
  'newMail.lost.role':
    'Du kannst dir diesen Arbeitsbereich jetzt nur noch ansehen. Was du geschrieben hast, bleibt auf diesem Gerät, bis du wieder schreiben darfst.',
  'newMail.mailFull': 'In eine E-Mail passen {n} Blöcke. Lösch zuerst einen.',
  'newMail.columnFull': 'In eine Spalte passen {n} Blöcke. Lösch zuerst einen.',
  'newMail.name': 'Name der E-Mail',
  'newMail.ai.applied': 'Das steht jetzt in der E-Mail.',
}
