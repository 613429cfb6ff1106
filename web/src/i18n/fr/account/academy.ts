/*
 * French wording for the course overview inside the app: progress, the next lesson, diplomas, the
 * final exam and the certificate. The courses themselves are on the public site, so several texts
 * send the user there by name. That name comes from config and is built into the strings once,
 * when the module loads.
 */
import { config } from '../../../config.ts'
import type { academy as academyEn } from '../../en/account/academy.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Two kinds of insertion meet here. In 'academy.intro', ${config.siteName} is resolved by the
 * backticks, while {email} has no dollar sign and stays in the string as a placeholder. Counts
 * follow a colon, so "Leçons terminées : 1 sur 12" reads correctly for one as well as many. What
 * {n} counts depends on the key: courses in 'certPath', questions in 'examNext', minutes or
 * finished items elsewhere.
 */
export const academy: LanguagePackTexts<typeof academyEn> = {
  'academy.title': 'Academy',
  'academy.intro': `Des cours gratuits sur ${config.siteName}. Connectez-vous-y avec {email}, et vos progrès, vos diplômes et votre certificat s’afficheront ici. Les leçons que vous avez déjà faites dans l’application se cochent toutes seules.`,
  'academy.unavailable': `Impossible de charger les cours pour le moment. Ouvrez plutôt Mon Academy sur ${config.siteName}.`,
  'academy.open': 'Ouvrir Mon Academy',
  'academy.nextStep': 'Votre prochaine étape',
  'academy.startHere': 'Commencez ici',
  'academy.startButton': 'Commencer les cours',
  'academy.continue': 'Reprenez où vous en étiez',
  'academy.continueButton': 'Continuer les cours',
  'academy.next': 'À suivre : {lesson}',
  'academy.minutes': 'environ {n} min',
  'academy.minutesLeft': 'encore {n} min environ',
  'academy.lessonsDone': 'Leçons terminées : {n} sur {total}',
  'academy.stepsDone': 'Étapes terminées : {n} sur {total}',
  'academy.claim': `Toutes les leçons sont terminées et toutes vos réponses sont justes. Obtenez votre diplôme sur ${config.siteName}.`,
  'academy.claimReady': 'Votre diplôme est prêt',
  'academy.claimLine': `Toutes les leçons sont terminées et toutes vos réponses sont justes. Saisissez votre nom sur ${config.siteName}, et le diplôme est à vous.`,
  'academy.claimButton': 'Obtenir mon diplôme',
  'academy.diplomaOn': 'Diplôme, {date}',
  'academy.viewDiploma': 'Voir le diplôme',
  'academy.certificate': 'Certificat',
  'academy.certPath': '{n} cours et un examen final, environ {minutes} min',
  'academy.examNext':
    'Vous avez les diplômes de tous les cours. Il reste l’examen final : {n} questions, environ {minutes} min.',
  'academy.examButton': 'Passer l’examen final',
  'academy.examPassed': `Vous avez réussi l’examen final. Saisissez votre nom sur ${config.siteName}, et le certificat est à vous.`,
  'academy.certButton': 'Obtenir mon certificat',
  'academy.certificateOn': 'Certificat, {date}',
  'academy.certified': 'Certificat obtenu',
  'academy.viewCertificate': 'Voir le certificat',
  'academy.linkedIn': 'Ajouter à LinkedIn',
  'academy.finished': 'Vous êtes à jour',
  'academy.finishedTitle': 'Vous avez terminé tous les cours',
}
