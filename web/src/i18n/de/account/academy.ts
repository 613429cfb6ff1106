/*
 * Holds the German texts about courses, diplomas and the certificate. Names in braces, such as
 * `{email}`, are filled in when a text is shown, while `${config.siteName}` is inserted once, when
 * the module loads. Both occur in the same template strings, so the dollar sign makes the
 * difference.
 */
import { config } from '../../../config.ts'
import type { academy as academyEn } from '../../en/account/academy.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The type demands a German text for each English key that `EnglishOnly` does not list, and
 * rejects keys that English lacks. Placeholders are not checked by it, so their names must be kept
 * by hand. With `n` 3 and `total` 8, `academy.lessonsDone` reads "3 von 8 Lektionen geschafft".
 * `academy.unavailable` mentions "Meine Academy", the name that `academy.open` uses as well, so
 * the two should change together.
 */
export const academy: LanguagePackTexts<typeof academyEn> = {
  'academy.title': 'Academy',
  'academy.intro': `Kostenlose Kurse auf ${config.siteName}. Melde dich dort mit {email} an, dann siehst du hier deinen Fortschritt, deine Diplome und dein Zertifikat. Lektionen, die du in der App schon erledigt hast, haken sich von selbst ab.`,
  'academy.unavailable': `Die Kurse lassen sich gerade nicht laden. Öffne stattdessen Meine Academy auf ${config.siteName}.`,
  'academy.open': 'Meine Academy öffnen',
  'academy.nextStep': 'Dein nächster Schritt',
  'academy.startHere': 'Fang hier an',
  'academy.startButton': 'Loslernen',
  'academy.continue': 'Mach da weiter, wo du aufgehört hast',
  'academy.continueButton': 'Weiterlernen',
  'academy.next': 'Als Nächstes: {lesson}',
  'academy.minutes': 'etwa {n} Min.',
  'academy.minutesLeft': 'noch etwa {n} Min.',
  'academy.lessonsDone': '{n} von {total} Lektionen geschafft',
  'academy.stepsDone': '{n} von {total} Schritten geschafft',
  'academy.claim': `Alle Lektionen geschafft und alle Fragen richtig. Hol dir dein Diplom auf ${config.siteName}.`,
  'academy.claimReady': 'Dein Diplom ist fertig',
  'academy.claimLine': `Alle Lektionen geschafft und alle Fragen richtig. Trag auf ${config.siteName} deinen Namen ein, und das Diplom gehört dir.`,
  'academy.claimButton': 'Mein Diplom holen',
  'academy.diplomaOn': 'Diplom, {date}',
  'academy.viewDiploma': 'Diplom ansehen',
  'academy.certificate': 'Zertifikat',
  'academy.certPath': '{n} Kurse und eine Abschlussprüfung, etwa {minutes} Min.',
  'academy.examNext':
    'Die Diplome der Kurse hast du. Jetzt kommt die Abschlussprüfung: {n} Fragen, etwa {minutes} Min.',
  'academy.examButton': 'Abschlussprüfung machen',
  'academy.examPassed': `Du hast die Abschlussprüfung bestanden. Trag auf ${config.siteName} deinen Namen ein, und das Zertifikat gehört dir.`,
  'academy.certButton': 'Mein Zertifikat holen',
  'academy.certificateOn': 'Zertifikat, {date}',
  'academy.certified': 'Zertifikat erhalten',
  'academy.viewCertificate': 'Zertifikat ansehen',
  'academy.linkedIn': 'Zu LinkedIn hinzufügen',
  'academy.finished': 'Alles erledigt',
  'academy.finishedTitle': 'Du hast alle Kurse geschafft',
}
