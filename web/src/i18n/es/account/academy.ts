/*
 * Spanish texts for the course overview, from the first lesson to the diploma of a course, and
 * then through the final exam to the certificate. The names in ${…} are filled in once, when the
 * module loads, while those in plain braces stay in the text until it is translated with its
 * variables.
 */
import { config } from '../../../config.ts'
import type { academy as academyEn } from '../../en/account/academy.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Keep the placeholders exactly as they are, since the caller passes values under these names:
 * 'academy.lessonsDone' with n 3 and total 8 reads "3 de 8 lecciones hechas". {n} counts different
 * things from key to key: minutes, lessons, steps, courses or exam questions. 'academy.claim' says
 * in one text what 'academy.claimReady' and 'academy.claimLine' split into a heading and a line,
 * so change them together.
 */
export const academy: LanguagePackTexts<typeof academyEn> = {
  'academy.title': 'Academy',
  'academy.intro': `Cursos gratis en ${config.siteName}. Inicia sesión allí con {email} y aquí verás tu progreso, tus diplomas y tu certificado. Las lecciones que ya has hecho en la app se marcan solas.`,
  'academy.unavailable': `Ahora mismo no podemos cargar los cursos. Abre Mi Academy en ${config.siteName}.`,
  'academy.open': 'Abrir Mi Academy',
  'academy.nextStep': 'Tu siguiente paso',
  'academy.startHere': 'Empieza por aquí',
  'academy.startButton': 'Empezar a aprender',
  'academy.continue': 'Sigue donde lo dejaste',
  'academy.continueButton': 'Seguir aprendiendo',
  'academy.next': 'Siguiente: {lesson}',
  'academy.minutes': 'unos {n} min',
  'academy.minutesLeft': 'quedan unos {n} min',
  'academy.lessonsDone': '{n} de {total} lecciones hechas',
  'academy.stepsDone': '{n} de {total} pasos hechos',
  'academy.claim': `Has hecho todas las lecciones y has acertado todas las preguntas. Recoge tu diploma en ${config.siteName}.`,
  'academy.claimReady': 'Tu diploma está listo',
  'academy.claimLine': `Has hecho todas las lecciones y has acertado todas las preguntas. Escribe tu nombre en ${config.siteName} y el diploma es tuyo.`,
  'academy.claimButton': 'Recoger mi diploma',
  'academy.diplomaOn': 'Diploma, {date}',
  'academy.viewDiploma': 'Ver diploma',
  'academy.certificate': 'Certificado',
  'academy.certPath': '{n} cursos y un examen final, unos {minutes} min',
  'academy.examNext':
    'Ya tienes los diplomas de los cursos. Ahora toca el examen final: {n} preguntas, unos {minutes} min.',
  'academy.examButton': 'Hacer el examen final',
  'academy.examPassed': `Has aprobado el examen final. Escribe tu nombre en ${config.siteName} y el certificado es tuyo.`,
  'academy.certButton': 'Recoger mi certificado',
  'academy.certificateOn': 'Certificado, {date}',
  'academy.certified': 'Certificado conseguido',
  'academy.viewCertificate': 'Ver certificado',
  'academy.linkedIn': 'Añadir a LinkedIn',
  'academy.finished': 'Todo al día',
  'academy.finishedTitle': 'Has terminado todos los cursos',
}
